#pragma once

#include "Features/Progress/MMRFeature/Components.h"

#include <QStringList>
#include <QUrl>

/// The leagues by the names under which peers and servers know them.
namespace Leagues {

/// By `RankMode`.
inline const QStringList Names{"Bronze", "Silver", "Gold", "Diamond", "Master", "AllStars"};
/// What the computer has in place of a league.
inline const QString OfBot = "Bot";

inline QString NameOf(RankMode league)
{
    return Names.value(static_cast<int>(league));
}

/// The frame of an avatar; empty for an unknown name.
inline QUrl BorderOf(const QString& name)
{
    if (!Names.contains(name) && name != OfBot)
        return {};
    return QUrl("qrc:/Assets/Borders/league-" + name.toLower().replace("allstars", "all-stars") + ".svg");
}

} // namespace Leagues
