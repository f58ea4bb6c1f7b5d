#pragma once

#include "Features/Profile/BadgesFeature/Components.h"

#include <QColor>
#include <QList>

/// The icons and colours that a sender's badges add to their name in a chat room. The comments below use these terms:
///
/// - A name style is the number that belongs to a player's badge `SpecialPerson`. Styles from 14 upwards are called personal. Their
///   colours come from the back end.
/// - A legend is a player with the badge `WeeklyTop3`, `Season1Legend` or `SeasonsLegend`.
///
/// The colour for legends replaces the colour of the player's name style. In the public room, it doesn't replace the colours of name
/// styles from 100 upwards.
struct NameDecoration {
    struct Icon {
        BadgeType Type;
        /// For `SeasonsLegend`, the number of seasons in which the sender became a legend. For `ChatroomMaster`, the sender's level in the
        /// chat room. Empty for other badges.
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
    /// Like `InPublicRoom`, with three differences:
    ///
    /// - The badge `GiftedPlus1000Times` adds no icon or colour.
    /// - The colour for legends also replaces the colours of name styles from 100 upwards.
    /// - A personal name style adds its icon even if the back end provides no colour for it.
    ///
    /// Legends and name styles are explained at `NameDecoration`.
    static NameDecoration InGroupRoom(const QString& badges);

    /// Returns the name colour for a key. The title data can replace the default colours. The keys are:
    ///
    /// - "g1", "g10", "g50" and "g100" for gifts
    /// - "p1" and "p3" for Plus
    /// - "m" for administrators
    /// - "cm" for room moderators
    /// - "t" for legends
    /// - "s" and "s4" to "s13" for `SpecialPerson`
    static QColor ColorOf(const QString& key);
    /// Returns the back end's colour for a name style from 14 upwards, or an invalid colour if there is none.
    static QColor PersonalColorOf(int style);

    /// Animates the name, and adds a glow and an outline. The outline has the name's current colour.
    void SetGlow();
};
