import QtQuick
import Game

/// The views of the Progress module, such as the leaderboards, achievements and battle pass.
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
