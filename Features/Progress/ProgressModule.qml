import QtQuick
import Game

/// Ratings, leaderboards, levels, rewards, achievements and the battle pass.
Item {
    anchors.fill: parent

    Leaderboards { anchors.fill: parent }
    SeasonRating {}
    ExperienceResult {}
    WeeklyRewards {}
    Boost { id: boost }
    Bonuses { boost: boost }
    Tournament {}
    BattlePass {}

    DailyChallenge {}
    DailyReward {}
    LootBoxes {}
    Festivals {}

    Collection {}
    Statistics {}
    Achievements {}
}
