#pragma once

#include "Features/Common/LanguageFeature/Words.h"

#include <QUrl>

/// What a player looks like. Ids may come from strangers: an unknown one gives what everybody starts with.
namespace Looks {

/// What an account or a board says of it: "avatar|title|border".
struct Worn {
    static Worn Read(const QString& avatarUrl);

    int Avatar = -1;
    int Title = -1;
    int Border = 0;
};

QUrl AvatarOf(int id);
Words TitleOf(int id);
QUrl CardBackOf(int id);
/// Border 0 is that of the league, by its name.
QUrl BorderOf(int id, const QString& league = "Bronze");
/// The same with the player's own league.
QUrl OwnBorderOf(int id);
QUrl MyBorder();

} // namespace Looks
