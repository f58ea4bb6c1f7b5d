#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <QUrl>

/// Images and names of items that players can equip. If an id is unknown, for example from a newer version of the application, a default
/// item is used.
namespace Looks {

/// The ids of a player's avatar, title and border. Accounts and leaderboard entries contain them as "avatar|title|border".
struct WornIds {
    static WornIds FromAvatarUrl(const QString& avatarUrl);

    int Avatar = -1;
    int Title = -1;
    int Border = 0;
};

QUrl AvatarImage(int id);
Words TitleName(int id);
QUrl CardBackImage(int id);
/// Returns the image of a border. Border 0 is the border of `league`.
QUrl BorderImage(int id, const QString& league = "Bronze");
/// Returns the image of a border. Border 0 is the border of the player's own league.
QUrl BorderImageInMyLeague(int id);
QUrl MyBorder();

} // namespace Looks
