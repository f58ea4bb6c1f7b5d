#include "Engine/Configuration.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/YearWindows.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static constexpr int winExperience = 2;

static void CreateBP2WithTestBpSystem()
{
    BP2Service::StartTestEvent(BP2Service::EventNamed(Configuration::Text("Debug/TestBp")), 1);
}

static bool IsEventOpen()
{
    const auto* event = core.Find<BP2>();
    return event && YearWindows::IsOpen(event->StartDay, event->EndDay, VlDateTime::Now().DayOfYear());
}

static void StartEventOfToday()
{
    const auto* title = core.Holder<Backend>().Find<TitleData>();
    if (!title || IsEventOpen())
        return;
    const auto event = BP2Service::EventOn(VlDateTime::Now().DayOfYear(), title->value.value("BP2"));
    if (event.eventName == BP2Event::None)
        core.Destroy<BP2>();
    else
        core.Replace<BP2>(event);
}

/// Chooses today's event once the date is known, normally from the server. A wrong date could select another event, whose records would
/// overwrite those of the correct event.
static void CreateBP2WhenPlayfabTitleDataSystem()
{
    PlayfabTimeService::WhenClockIsSet(StartEventOfToday);
}

/// Updates the event and its daily quests if the date changes while the application is running. Otherwise, the player could still buy the
/// pass of a past event.
static void StartNewEventOrDaySystem()
{
    if (!core.Is<OnMainMenu>() || !core.Has<BP2>())
        return;
    if (!IsEventOpen())
        return StartEventOfToday();
    const auto isNewDay = BP2Store::IsRestored() && core.Get<BP2Day>().Today != BP2Service::Today();
    if (!isNewDay)
        return;
    // Replacing `BP2Day` reloads the stored record, so recent changes such as a bought level must be saved first.
    BP2Store::SaveQuests();
    core.Replace<BP2Day>(BP2Service::Today());
}

template <class... Components>
static void DestroyHoldersOf()
{
    for (const auto& holders : {core.All<Components>()...})
        for (const auto holder : holders)
            holder.Destroy();
}

static void DestroyStateOfLastEventSystem()
{
    core.Holder<BP2>().Remove<BP2Type>();
    DestroyHoldersOf<BP2Day, BP2Quest, BP2Reward, BP2Level, BP2Progress, BP2Boost>();
}

static void CreateBP2DayWhenBP2Sysytem()
{
    core.Replace<BP2Day>(BP2Service::Today());
}

static void LoadBP2QuestWhenBP2DaySystem(CoreEntity day)
{
    DestroyHoldersOf<BP2Quest>();
    for (const auto& quest : BP2Service::QuestsOf(day.Get<BP2Day>().Today))
        core.Create<BP2Quest>(quest).Add<BP2QuestProgress>(0);
    core.Destroy<BP2DontSendToPlayfab>();
}

/// Loads the player's state as soon as both the event and the user data are available. Either can arrive first.
static void LoadBP2StateWhenUserDataSystem()
{
    if (core.Has<BP2Day>() && core.Holder<Backend>().Has<UserData>())
        BP2Store::Restore();
}

static void GivePass(const PurchasePreminmBattlePass& pass)
{
    core.Holder<BP2>().Replace<BP2Type>(BP2UnlockType::Premium);
    BP2Store::SaveClaims();
    BP2Service::AddExperience(pass.BattlePassXp);
    core.Create<IncreaseGem>(pass.Gem);
    AnalyticsService::LogEvent(pass.Type == PurchasePreminmBattlePassType::plus ? "BP2_Purchase_plus" : "BP2_Purchase_normal");
}

/// Gives the player the premium pass as soon as their levels and claims have been restored. A pass granted by an administrator can arrive
/// before that.
static void PurchasePreminmBattlePassSystem(CoreEntity purchase)
{
    const auto givePass = [pass = purchase.Get<PurchasePreminmBattlePass>()] { GivePass(pass); };
    if (BP2Store::IsRestored())
        givePass();
    else
        GameController::DoActionWithDelay(BP2Store::IsRestored, givePass);
}

static void RemoveBP2MatchExperienceWhenStartGameSystem()
{
    core.Destroy<BP2MatchExperience>();
}

static bool IsWinnerOfCountedGame(GameEntity seat)
{
    const auto areBothSeatsTaken = Seats::SeatOf(1) && Seats::SeatOf(2);
    return seat.Is<Winner>() && areBothSeatsTaken && GameModes::CurrentMode() && !GameModes::IsFriendsTable();
}

static void UpdateBP2QuestProgressWhenWinnerSystem()
{
    const auto isLocalSeatUnknown = Seats::LocalId() == 0;
    const auto localSeat = Seats::SeatOf(isLocalSeatUnknown ? 1 : Seats::LocalId());
    BP2Quests::AddProgress(BP2QuestType::OnlinePlay, 1);
    BP2Quests::CountRound(localSeat);
    if (!localSeat.Is<Winner>())
        return;
    BP2Quests::AddProgress(BP2QuestType::OnlineWin, 1);
    BP2Service::AddExperience(winExperience);
}

static void UpdateBP2QuestProgressWhenLevelUpRewardSystem(CoreEntity)
{
    BP2Quests::AddProgress(BP2QuestType::LevelUp, 1);
}

static void UpdateBP2ProgressWhenBP2QuestProgressSystem(CoreEntity quest)
{
    const auto isFinished = quest.Get<BP2QuestProgress>().value >= quest.Get<BP2Quest>().Cap;
    const auto isCredited = quest.Is<BP2RewardClaimed>();
    if (!core.Has<BP2Progress>() || isCredited || !isFinished)
        return;
    BP2Service::AddExperience(quest.Get<BP2Quest>().XP);
    quest.Set<BP2RewardClaimed>();
}

/// Converts points into one new level. If enough points remain for another level, they trigger the system again in the next frame.
static void UpdateBP2LevelWhenBP2ProgressSystem(CoreEntity progress)
{
    const auto level = core.Get<BP2Level>().value;
    const auto pointsLeftOver = progress.Get<BP2Progress>().value - BP2Service::LevelCap;
    if (level >= BP2Service::MaxLevel || pointsLeftOver < 0)
        return;
    progress.Replace<BP2Progress>(pointsLeftOver);
    core.Replace<BP2Level>(level + 1);
    AnalyticsService::LogEvent("BP2_LevelUp", {{"LevelUp", level + 1}});
}

static void CreateBP2ClaimedWhenBP2OnClaimRewardClickedSystem(const std::vector<CoreEntity>& rewards)
{
    AudioService::instance().PlaySound(AudioService::Clip::Bp_RewardClaimed);
    for (const auto reward : rewards) {
        reward.Set<BP2RewardClaimed>();
        BP2Rewards::Grant(reward.Get<BP2Reward>());
    }
    BP2Store::SaveClaims();
}

/// A season of daily quests and levels, with a free and a premium track of rewards.
struct BattlePass_V2Feature : Feature {
    BattlePass_V2Feature() : Feature("BattlePass_V2Feature")
    {
        AddCalendarSystems();
        AddRestoreAndPurchaseSystems();
        AddExperienceSystems();
        React<Added<BP2OnClaimRewardClicked>, CreateBP2ClaimedWhenBP2OnClaimRewardClickedSystem>(BP2Rewards::CanBeClaimed);
        React<Added<BP2QuestProgress, BP2Progress>, BP2Store::SaveQuests>();
    }

private:
    void AddCalendarSystems()
    {
        AtStart<CreateBP2WithTestBpSystem>();
        React<Added<TitleData>, CreateBP2WhenPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        EveryFrame<StartNewEventOrDaySystem>();
        React<Changed<BP2>, DestroyStateOfLastEventSystem>();
        React<Added<BP2>, CreateBP2DayWhenBP2Sysytem>();
        React<Added<BP2>, BP2Rewards::CreateRewards>();
        React<Added<BP2Day>, LoadBP2QuestWhenBP2DaySystem>();
    }

    void AddRestoreAndPurchaseSystems()
    {
        React<Added<BP2Day>, LoadBP2StateWhenUserDataSystem>();
        React<Added<UserData>, LoadBP2StateWhenUserDataSystem>(Holding<UserData, Backend>);
        React<Added<BP2>, BP2Store::RestoreBoost>();
        React<Added<BP2Level, Unlocked>, BP2Rewards::ReplaceRewardsAlreadyOwned>();
        React<Added<PurchasePreminmBattlePass>, PurchasePreminmBattlePassSystem>();
    }

    void AddExperienceSystems()
    {
        // Quests for gaining rating points are updated in `MMRFeature` and `WeeklyMMR_V2Feature`, after these features have added bonuses
        // such as the one for Plus members.
        React<Added<StartGame>, RemoveBP2MatchExperienceWhenStartGameSystem>();
        React<Added<Winner>, UpdateBP2QuestProgressWhenWinnerSystem>(IsWinnerOfCountedGame);
        React<Added<ExperienceUpdater>, BP2Quests::CountGainsSystem<ExperienceUpdater, BP2QuestType::XPCollect>>();
        React<Added<LevelUpReward>, UpdateBP2QuestProgressWhenLevelUpRewardSystem>();
        React<Added<BP2QuestProgress>, UpdateBP2ProgressWhenBP2QuestProgressSystem>();
        React<Added<BP2Progress>, UpdateBP2LevelWhenBP2ProgressSystem>();
    }
};

static const AllFeature::Registration<BattlePass_V2Feature> registration;
