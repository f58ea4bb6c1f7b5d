/*
 * Loads the selected leaderboard and keeps the player's seasonal rank between sessions. Replacing
 * `OnLeaderboardClicked` starts `LoadPage`, which publishes the result as
 * `CurrentLeaderboardBrowsingPage` for the views. The rank is first read from the preferences,
 * then requested when a `BackendId` is added, and saved whenever `MyPositionOnServer` is set.
 */
#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"

static constexpr int rowsPerPage = 10;
static constexpr auto positionKey = "MyMmrPosOnServer";

std::optional<int> OwnRank(const PlayFab::GetLeaderboardAroundPlayerResult& around)
{
    const auto mine = BackendStatisticService::OwnEntry(around);
    const auto rank = mine ? BackendStatisticService::RankOf(*mine) : 0;
    // Valid ranks start at 1. A missing entry counts as 0 and so gives no rank.
    return rank > 0 ? std::optional(rank) : std::nullopt;
}

static QString StatisticOf(LeaderboardBrowsingPage page)
{
    // Indexed by the enum's value, so the order must match `LeaderboardBrowsingPage`:
    // `WeeklyMMR_V3` has the value 3 and gets `names[3]`. A new page needs its name at the same
    // position, or the index would pick a wrong name or run past the end.
    constexpr const char* names[] = {"GiftsGiven", "Online_GameWon", "CurrentLevel", "WeeklyMMR_V3", "MMRS5", "TotalChatRoomMiniGameWon"};
    return names[static_cast<int>(page)];
}

static Routine LoadPage(LeaderboardBrowsingPage page)
{
    const auto name = StatisticOf(page);
    // Sends both requests before waiting for a response, because each can take a long time.
    const auto pendingOthers = Ask<PlayFab::GetLeaderboardResult, QString>(
        [&](auto succeed, auto fail) { BackendStatisticService::GetLeaderboard({name, 0, rowsPerPage}, succeed, fail); });
    const auto pendingMine = Ask<PlayFab::GetLeaderboardResult, QString>([&](auto succeed, auto fail) {
        BackendStatisticService::GetLeaderboardAroundPlayer({name, BackendService::LocalId(), rowsPerPage}, succeed, fail);
    });
    const auto others = co_await pendingOthers;
    const auto mine = co_await pendingMine;
    // The player may have selected another page during the wait. This load then ends without a
    // message and leaves `LeaderboardLoading` alone, because that now belongs to the later
    // selection.
    const auto isStillWanted = core.Get<OnLeaderboardClicked>().Page == page;
    if (!isStillWanted)
        co_return;
    core.Set<LeaderboardLoading>(false);
    // Both parts are needed. If either request fails, the previously loaded leaderboard stays in
    // place and the player sees the message.
    if (others && mine)
        core.Replace<CurrentLeaderboardBrowsingPage>(page, *others, *mine);
    else
        Say({"بارگذاری جدول رده بندی با خطا مواجه شد! لطفا دوباره تلاش کنید",
            "There was an error loading the leaderboard! Please try again.", "حدث خطأ أثناء تحميل لوحة الصدارة! حاول مرة اخرى."});
}

static void CreateCurrentLeaderboardBrowsingPageWithOnLeaderboardClickedSystem(CoreEntity click)
{
    const auto canLoad = core.Is<InternetAvailable>() && BackendService::IsLoggedIn();
    // Set in both cases: if this selection can't be loaded, the loading state of an earlier one
    // must end, since that load will no longer clear it after a change of page.
    core.Set<LeaderboardLoading>(canLoad);
    if (canLoad)
        LoadPage(click.Get<OnLeaderboardClicked>().Page).Detach();
    else
        core.Set<NoInternet>();
}

static void LoadMyPositionOnServerSystem()
{
    // Makes the last known rank available before any back end answers. With nothing stored, the
    // component isn't created, so no false rank appears.
    if (Preferences::Has(positionKey))
        core.Replace<MyPositionOnServer>(Preferences::Int(positionKey));
}

static void SaveMyPositionSystem(CoreEntity entity)
{
    Preferences::Set(positionKey, entity.Get<MyPositionOnServer>().pos);
}

static void CreateMyPositionOnServerWithPlayfabAuthenticateSystem()
{
    const auto* board = BackendService::CurrentBackend() == MyCurrentBackend::Nakama ? "MMRS5_V3" : "MMRS5";
    const auto applyRank = [](const auto& around) {
        // An answer without a rank keeps the rank from the preferences instead of overwriting it.
        if (const auto rank = OwnRank(around))
            core.Replace<MyPositionOnServer>(*rank);
    };
    BackendStatisticService::GetLeaderboardAroundPlayer({board, BackendService::LocalId(), rowsPerPage}, applyRank);
}

/// Loads leaderboards, and stores the player's rank in the season.
struct PlayfabLeaderboardFeature : Feature {
    PlayfabLeaderboardFeature() : Feature("PlayfabLeaderboardFeature")
    {
        React<Added<OnLeaderboardClicked>, CreateCurrentLeaderboardBrowsingPageWithOnLeaderboardClickedSystem>();
        AtStart<LoadMyPositionOnServerSystem>();
        React<Added<MyPositionOnServer>, SaveMyPositionSystem>();
        React<Added<BackendId>, CreateMyPositionOnServerWithPlayfabAuthenticateSystem>();
    }
};

static const AllFeature::Registration<PlayfabLeaderboardFeature> registration;
