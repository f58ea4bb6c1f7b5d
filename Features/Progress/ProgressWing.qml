import QtQuick
import Game

/// Ratings, levels, rewards, achievements and the battle pass.
Item {
    anchors.fill: parent

    SeasonRating {}
    ExperienceResult {}
    WeeklyRewards {}
    Bonuses { boost: boost }
    Boost { id: boost }
    Tournament {}

    Collection {}
}
