#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <QUrl>

/// What a player looks like. Ids may come from strangers: an unknown one gives what everybody starts with.
namespace Looks {

/// What an account or a board says of it: "avatar|title|border".
struct WornIds {
    static WornIds FromAvatarUrl(const QString& avatarUrl);

    int Avatar = -1;
    int Title = -1;
    int Border = 0;
};

QUrl AvatarImage(int id);
Words TitleName(int id);
QUrl CardBackImage(int id);
/// Border 0 is that of the league, by its name.
QUrl BorderImage(int id, const QString& league = "Bronze");
/// The same with the player's own league.
QUrl BorderImageInMyLeague(int id);
QUrl MyBorder();

} // namespace Looks
