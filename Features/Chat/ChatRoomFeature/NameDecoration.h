#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <QColor>
#include <QList>

/// What a sender's badge string does to the name of a row.
struct NameDecoration {
    struct Icon {
        BadgeType Type;
        /// The seasons of a legend, or the level in the room.
        QString ExtraBadgeData;
    };

    QList<Icon> Icons;
    QColor Color = QColor::fromRgbF(0.5f, 0.5f, 0.5f);
    // An invalid colour means that the name has none.
    QColor Glow;
    QColor Outline;
    bool IsAnimated = false;
    bool IsBold = false;

    static NameDecoration InPublicRoom(const QString& badges);
    /// The highest tier of gifts has no badge there, a legend's colour always wins, and every special person has the icon.
    static NameDecoration InGroupRoom(const QString& badges);

    /// By its key in the title data: "g1", "g10", "g50" and "g100" of gifts, "p1" and "p3" of Plus, "m" and "cm" of
    /// moderators, "t" of legends, "s" and "s4" to "s13" of special persons.
    static QColor ColorOf(const QString& key);
    /// The colour of a special person's style from 14 on. Not valid for a number that the title data don't list.
    static QColor PersonalColorOf(int style);

    /// With an outline in the colour that the name has now.
    void SetGlow();
};
