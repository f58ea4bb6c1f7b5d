/*
 * Keeps a copy of the battle pass state for QML and turns the player's taps into claims, windows
 * and analytics. Listeners only mark the copy as stale, and `Update` rebuilds it, so many changes
 * in one frame cost one rebuild. Claims go the other way: a tap marks the reward entity, the
 * feature's system grants it, and the resulting change makes this view stale again.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Presentation.h"
#include "Features/Progress/BattlePass_V2Feature/BP2PurchaseView.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"

// Runs when a count is set, not only when it grows. `%1` occurs twice, so quest 2 of day 5 is
// reported as "2_2-5".
static void ReportQuestIfDone(CoreEntity entity)
{
    const auto& quest = entity.Get<BP2Quest>();
    if (entity.Get<BP2QuestProgress>().value >= quest.Cap)
        BP2Service::ReportClick("BPQuestDone", QString("%1_%1-%2").arg(quest.Id).arg(quest.Day));
}

BP2View::BP2View(QQuickItem* parent) : SceneObject(parent)
{
    // Fills the properties before the first `Update`, so QML doesn't begin with empty values.
    ShowState();
}

void BP2View::Start()
{
    Listen<Added<BP2>, Added<BP2Type>, Added<BP2Level>, Added<BP2Progress>, Added<BP2QuestProgress>, Added<BP2Reward>,
        Added<BP2RewardClaimed>, Removed<BP2MatchExperience>, Removed<BP2>, Added<BP2Day>, Added<Moderator>>(core, [this] {
        _isStateStale = true;
        _areLevelsStale = true;
    });
    Listen<Added<BP2>, Removed<BP2>>(core, [] {
        // Closes battle pass windows that are still open from the previous season.
        for (const auto* window : {"battle-pass", "battle-pass-quests", "battle-pass-levels", BP2PurchaseView::WindowName})
            Windows::Close(window);
    });
    Listen<Added<BP2QuestProgress>>(core, ReportQuestIfDone);
}

void BP2View::Update()
{
    // Rebuilding the long list of rewards takes time, so wait until the player is on the menu or opens the battle pass.
    const auto canLevelsBeSeen = _isPanelUp || core.Is<OnMainMenu>();
    // The flag stays set while the levels are out of sight, so no change is lost, only shown
    // later.
    if (_areLevelsStale && canLevelsBeSeen) {
        _areLevelsStale = false;
        ShowLevels();
    }
    if (_isStateStale) {
        _isStateStale = false;
        ShowState();
    }
}

void BP2View::ShowState()
{
    const auto now = VlDateTime::Now();
    // The battle pass is hidden until the player's progress is known, which requires a connection.
    _isRunning = core.Has<BP2>() && BP2Store::IsRestored();
    _isPremium = BP2Service::PassHeld() == BP2UnlockType::Premium;
    // Shows a notice as long as at least one reward can be claimed.
    _hasNotice = bool(BP2Rewards::FirstClaimable());
    _season = BP2Presentation::DescribeEvent(BP2Service::RunningEvent());
    // The end day can only be read while an event exists, so the text is empty otherwise.
    _remainingTime = _isRunning ? BP2Presentation::DaysLeftText(core.Get<BP2>().EndDay, now.DayOfYear()) : Words{};
    _questTime = BP2Presentation::TimeToMidnight(now.Hour, now.Minute);
    ShowQuests();
    // Levels are converted back into points: level 4 with 15 points gives 4 * 25 + 15 = 115. The
    // product is computed in 64 bits so that it can't overflow an `int`.
    const auto totalExperience = qint64{ValueOf<BP2Level>()} * BP2Service::LevelCap + ValueOf<BP2Progress>();
    _match = {{"gained", ValueOf<BP2MatchExperience>()}, {"total", totalExperience}, {"cap", BP2Service::LevelCap},
        {"maxLevel", BP2Service::MaxLevel}};
    // All properties share this signal, so it is sent once, after the last of them has been set.
    emit changed();
}

void BP2View::ShowQuests()
{
    QList<QVariantMap> quests;
    for (const auto quest : core.All<BP2Quest>())
        quests << BP2Presentation::DescribeQuest(quest);
    // Counts from the finished rows, so the number always agrees with the list that QML shows.
    _openQuests = static_cast<int>(std::ranges::count_if(quests, [](const QVariantMap& quest) { return !quest["isDone"].toBool(); }));
    _quests.Show(quests);
}

static QVariantMap TileOf(CoreEntity reward)
{
    // The description depends on the reward alone. The player's own state is added here.
    auto tile = BP2Presentation::DescribeReward(reward.Get<BP2Reward>());
    tile["isClaimed"] = reward.Is<BP2RewardClaimed>();
    tile["canBeClaimed"] = BP2Rewards::CanBeClaimed(reward);
    return tile;
}

void BP2View::ShowLevels()
{
    const auto freeRewards = BP2Rewards::RewardsOn(BP2UnlockType::Free);
    const auto premiumRewards = BP2Rewards::RewardsOn(BP2UnlockType::Premium);
    const auto reachedLevel = ValueOf<BP2Level>();
    QList<QVariantMap> rows;
    // The index serves as the level for both tracks, which relies on `RewardsOn` sorting by level
    // and on the premium track being at least as long as the free one.
    for (int level = 0; level < std::ssize(freeRewards); ++level) {
        constexpr double middleOfRow = 0.5;
        // The line ends in the middle of the reached level's row. At level 3, row 2 gets 1.5,
        // clamped to 1, row 3 gets 0.5, and row 4 gets -0.5, clamped to 0.
        const auto filledShareOfLine = std::clamp(reachedLevel + middleOfRow - level, 0.0, 1.0);
        rows << QVariantMap{
            {"id", level}, {"free", TileOf(freeRewards[level])}, {"premium", TileOf(premiumRewards[level])}, {"line", filledShareOfLine}};
    }
    _levels.Show(rows);
}

int BP2View::LevelOfInterest()
{
    const auto reward = BP2Rewards::FirstClaimable();
    return reward ? reward.Get<BP2Reward>().AvailableAtLevel : ValueOf<BP2Level>();
}

bool BP2View::OnRewardClicked(int level, bool isPremium)
{
    const auto track = isPremium ? BP2UnlockType::Premium : BP2UnlockType::Free;
    const auto rewards = BP2Rewards::RewardsOn(track);
    // Also covers a track without rewards, where no level is valid.
    if (level < 0 || level >= std::ssize(rewards))
        return false;
    const auto reward = rewards[level];
    const auto levelAndTrack = QString::number(level) + '_' + BP2Service::NameOf(track);
    // A tap on a reward above the player's level is still reported, although it can't be claimed.
    if (!BP2Rewards::IsReached(reward))
        BP2Service::ReportClick("BPRewardCheck", levelAndTrack);
    if (!BP2Rewards::CanBeClaimed(reward))
        return false;
    // Only requests the claim. The feature's system reacts by setting `BP2RewardClaimed`, granting
    // the reward and saving, so true means that the request was made.
    reward.Set<BP2OnClaimRewardClicked>();
    BP2Service::ReportClick("BPRewardClaimed", levelAndTrack);
    return true;
}

void BP2View::OnQuestsPanelClicked()
{
    // Makes `Update` recompute how much time is left for today's quests, which the window shows.
    _isStateStale = true;
    Windows::Open("battle-pass-quests");
    AudioService::instance().PlaySound(AudioService::Clip::Bp_QuestPanelOpen);
    BP2Service::ReportClick("QuestsPanel");
}

void BP2View::OnPurchasePanelOpenClicked()
{
    Windows::Open(BP2PurchaseView::WindowName);
    // Schedules the same sound twice, 0.15 seconds apart.
    for (const auto delay : {0.4f, 0.55f})
        AudioService::instance().PlayeSoundAfterDelay(AudioService::Clip::Bp_PurchasePanelOpen, delay);
    BP2Service::ReportClick("PurchasePanel");
}

bool BP2View::MayCreateEvent()
{
    return core.Is<Moderator>();
}

void BP2View::CreateEvent()
{
    constexpr auto lastEvent = static_cast<int>(BP2Event::Summer);
    // Steps through the events up to `Summer` and then returns to the one after `None`.
    // `StartTestEvent` ignores the request outside debug mode.
    const auto nextEvent = static_cast<int>(BP2Service::RunningEvent()) % lastEvent + 1;
    BP2Service::StartTestEvent(static_cast<BP2Event>(nextEvent), 30);
}
