#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <QColor>
#include <QList>

/// The icons and colours that a sender's badges add to their name in a chat room.
struct NameDecoration {
    struct Icon {
        BadgeType Type;
        /// A legend's number of seasons, or the sender's level in the chat room. Empty for other badges.
        QString ExtraBadgeData;
    };

    QList<Icon> Icons;
    QColor Color = QColor::fromRgbF(0.5f, 0.5f, 0.5f);
    // `Glow` and `Outline` are invalid colours if the name has no glow or outline.
    QColor Glow;
    QColor Outline;
    bool IsAnimated = false;
    bool IsBold = false;

    static NameDecoration InPublicRoom(const QString& badges);
    /// Like `InPublicRoom`, with three differences: the highest gift tier adds no icon or colour, a legend's colour always replaces a
    /// special person's, and a personal style has the icon even if the title data don't list it.
    static NameDecoration InGroupRoom(const QString& badges);

    /// Returns the colour for a key of the title data: "g1", "g10", "g50" and "g100" for gifts, "p1" and "p3" for Plus, "m" for
    /// administrators, "cm" for room moderators, "t" for legends, "s" and "s4" to "s13" for special persons.
    static QColor ColorOf(const QString& key);
    /// Returns the personal colour for a special person's style, from 14 upwards. The colour is invalid if the title data don't list the
    /// style.
    static QColor PersonalColorOf(int style);

    /// Adds a glow, and an outline in the name's current colour.
    void SetGlow();
};
