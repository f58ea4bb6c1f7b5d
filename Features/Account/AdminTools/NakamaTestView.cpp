/*
 * Runs manual tests against the Nakama server and logs their results. Each button's function first
 * checks for debug mode, then either calls `Nakama_V2Service`, uses its client directly, or
 * creates entities in `core` for other systems to handle. Answers arrive in callbacks, except
 * while leaderboards are created: that is a coroutine, which waits for each answer before it sends
 * the next request. The only state kept here is the player's Nakama id for display and the running
 * coroutine.
 */
#include "Features/Account/AdminTools/NakamaTestView.h"

#include "Engine/Answer.h"
#include "Engine/Device.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/NakamaFeature/NakamaFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

#include <QLocale>

namespace {

// A group of statistics whose leaderboards share the same operator and reset schedule.
struct BoardKind {
    QString Operator;
    QString ResetSchedule;
    QStringList Statistics;
};

// With "set", a new score replaces the stored one, while "incr" adds to it. The schedule is a cron
// expression: "0 0 * * 1" resets the board at midnight at the start of each Monday, and an empty
// one means that the board is never reset.
const BoardKind boardKinds[] = {
    {"set", "",
        {"Credit", "CurrentLevel", "Gem", "Offline_GamePlayed", "Offline_GameWon", "Online_GamePlayed", "Online_GameWon", "ShopPurchase",
            "XP", "GiftsGiven", "ChatroomXp", "ChatroomLevel"}},
    {"incr", "", {"MMRS5", "MutedMark"}},
    {"incr", "0 0 * * 1", {"WeeklyMMR_V3"}},
};

bool AreTestsAllowed()
{
    return GameController::instance().IsDebugMode;
}

// Returns a callback that owns a copy of the prefix, so it can be called after the function that
// requested it has returned.
Callback<QString> LogFailure(const QString& prefix)
{
    return [prefix](const QString& message) { DebugService::LogError(prefix + message); };
}

QString CreationRequestFor(const QString& board, const BoardKind& kind)
{
    // The metadata repeats the order, operator and schedule, so a change to these settings must be
    // made in both objects.
    const Json metadata{{"Type", Json()}, {"SortOrder", "desc"}, {"Operator", kind.Operator}, {"ResetSchedule", kind.ResetSchedule},
        {"Authoritative", false}};
    const Json request{{"leaderboard_id", board}, {"sort_order", "desc"}, {"_operator", kind.Operator}, {"reset", kind.ResetSchedule},
        {"metadata", metadata}};
    return request.WriteText();
}

// Creates the boards one at a time and stops at the first failure. Boards created before that stay
// on the server, and the remaining ones aren't requested.
Routine CreateBoards()
{
    auto& nakama = Nakama_V2Service::instance();
    if (!nakama.Connected())
        co_return;
    for (const auto& kind : boardKinds)
        for (const auto& statistic : kind.Statistics) {
            // The game's name is put in front of the statistic: if it were "Game", the board for
            // "XP" would be "Game_XP".
            const auto request = CreationRequestFor(nakama.GameName + '_' + statistic, kind);
            // The lambda can capture by reference, because `request` and `nakama` live in the
            // coroutine's frame, which is kept while it is suspended.
            const auto answer = co_await Ask<QString, Nakama::ApiError>(
                [&](auto succeed, auto fail) { nakama.Client()->Rpc("create_leaderboard", request, succeed, fail); });
            if (!answer)
                co_return DebugService::LogError(answer.Error.Message);
            DebugService::Log(*answer);
        }
}

} // namespace

void NakamaTestView::Start()
{
    Listen<Added<NakamaId>>(core, [this](CoreEntity nakama) {
        _nakamaId = nakama.Get<NakamaId>().id;
        emit changed();
    });
}

void NakamaTestView::TestSendUserData()
{
    if (!AreTestsAllowed())
        return;
    // The wording of the date depends on the application's default locale, so the stored text can
    // differ between devices.
    const auto today = QLocale().toString(Device::Now().date(), QLocale::LongFormat);
    const auto logSuccess = [] { DebugService::Log("UserDataTestSetSuccess!"); };
    Nakama_V2Service::instance().SetUserData(
        {{"firstLogin", today}, {"name", "Sample"}, {"country", "iran"}}, "UserData", logSuccess, LogFailure("UserDataTestSetFailed: "));
}

void NakamaTestView::TestSendStatistics()
{
    if (!AreTestsAllowed())
        return;
    core.Create<MMRUpdater>(100);
    core.Create<WeeklyMMRUpdater>(2);
}

void NakamaTestView::TestPurchaseItem()
{
    if (!AreTestsAllowed())
        return;
    const auto storeInventory = [](const QList<PlayFab::ItemInstance>& items) {
        core.Holder<Backend>().Replace<BackendUserInventory>(MyCurrentBackend::Nakama, items);
    };
    // The purchase's answer isn't used to update the inventory. Instead, a successful purchase
    // triggers a second request for the whole inventory, which then replaces the stored one. If
    // that request fails, the stored inventory stays as it was.
    const auto updateInventory = [storeInventory] {
        DebugService::Log("Item bought successfully, updating user inventory...");
        Nakama_V2Service::instance().GetUserInventory(storeInventory, LogFailure("failed to get user inventory: "));
    };
    Nakama_V2Service::instance().PurchaseItem("1", 1, updateInventory, LogFailure("Item purchase failed: "));
}

void NakamaTestView::ShowInventory()
{
    if (AreTestsAllowed())
        LoadNakamaInventory();
}

void NakamaTestView::_SendUserStorage()
{
    // This function uses the client directly, so it checks the connection itself. Without one, it
    // returns before anything is logged.
    if (!AreTestsAllowed() || !Nakama_V2Service::instance().Connected())
        return;
    DebugService::Log("Try to send user storage data...");
    const Json sample{{"Avatar", "1-3-4-5-11-323-32"}, {"CardBack", "1-32-4-12-3"}, {"Plus", "2025-3-2"}};
    const auto logSuccess = [] { DebugService::Log("✅ User storage data sent successfully."); };
    const auto logFailure
        = [](const Nakama::ApiError& error) { DebugService::LogError("❌ Error sending user storage data: " + error.Message); };
    // In Nakama's permissions, read level 2 lets any user read the object, and write level 1 lets
    // its owner change it.
    constexpr int publicRead = 2, ownerWrite = 1;
    const Nakama::WriteStorageObject object{.Collection = "user_data_collection",
        .Key = "user_profile",
        .Value = sample.WriteText(),
        .PermissionRead = publicRead,
        .PermissionWrite = ownerWrite};
    Nakama_V2Service::instance().Client()->WriteStorageObjects({object}, logSuccess, logFailure);
}

void NakamaTestView::TestCreateLeadrboards()
{
    // The coroutine is kept in a member because it has to outlast this call. That is why this
    // function isn't static, unlike the other buttons' functions.
    if (AreTestsAllowed())
        _creatingBoards = CreateBoards();
}

void NakamaTestView::CreateRatingLeaderboards()
{
    if (!AreTestsAllowed())
        return;
    Nakama_V2Service::instance().CreatePermanentLeaderboard();
    Nakama_V2Service::instance().CreateWeeklyLeaderboard();
}
