#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <QUrl>

/// Images and names of the items that players have equipped. An unknown id gives a default item, because another player may have a newer
/// version of the application with more items.
namespace Looks {

/// The ids of a player's equipped items. Accounts and leaderboards store them as "avatar|title|border".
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
