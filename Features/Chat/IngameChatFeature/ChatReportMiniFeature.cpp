/*
 * Lets players report an opponent's chat, counts the reports and bans the reported player in
 * steps. A report is counted by the reported player's own game: the reporter sends
 * `ReportYourSelfForChat`, the receiver raises its "ChatReport" statistic, and
 * `ChatReportSuccessful` goes back as confirmation. When `PlayerStatistics` arrives, that number
 * is checked against `banLadder`, and `BanOncePerAccount` applies the matching step. Each added
 * `ForceMute` then goes through `CountMuteIfNew`, and a banned player's game tells the opponent
 * about the ban.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/IngameChatFeature/IngameChatFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"

#include <QDateTime>

namespace {

constexpr auto reportedOpponentKey = "OpponentChatReport";
constexpr auto reportsKey = "GotReportedForChat";
/// The user data key for the highest `BanStep` applied to the account. The value is the number of reports that triggers this step.
constexpr auto reachedStepKey = "ChatMuteStep";

/// A ban from the chat, and the number of reports that triggers it. Each ban is triggered at most once per account.
struct BanStep {
    // The lowest number of reports for this step. It also identifies the step in the user data, so
    // changing it affects accounts that have already reached the step.
    int Reports;
    // The ban's length, counted from `VlDateTime::Now()`.
    int DaysOfBan;
    /// The ban's minimum length in days. If the stored ban seems to be over earlier, its end date or the device's clock has probably been
    /// tampered with, so the player is banned again. See `ForceMute::FreedomTime`.
    int DaysUntilEndIsCredible;
    // The device's own mark that this step is done, which saves reloading the user data each time
    // the statistics arrive.
    const char* AppliedKey;
    Words Reason;
};

// Must stay sorted from most to fewest reports, because the first match is taken. With 8 reports,
// the step for 7 is found and the one for 4 is passed over.
const BanStep banLadder[] = {
    {12, 1000, 365, "ChatMute4",
        {"مزاحمت برای بقیه بازیکنان. برای همیشه از چت محروم شدید", "Disturbing other players. You are permanently banned from chat",
            "إزعاج اللاعبين الآخرين. أنت ممنوع بشكل دائم من الدردشة"}},
    {9, 30, 30, "ChatMute3",
        {"مزاحمت برای بقیه بازیکنان. اخطار نهایی", "Disturbing other players. Last warning", "إزعاج اللاعبين الآخرين. التحذير الأخير"}},
    {7, 7, 7, "ChatMute2",
        {"مزاحمت برای بقیه بازیکنان. اخطار شماره 2", "Disturbing other players Warning #2", "إزعاج اللاعبين الآخرين - تحذير رقم 2"}},
    {4, 3, 3, "ChatMute1",
        {"مزاحمت برای بقیه بازیکنان. اخطار شماره 1", "Disturbing other players Warning #1", "إزعاج اللاعبين الآخرين - تحذير رقم 1"}},
};

// The device and the account can differ, for example after a reinstall. With 0 on the device and 5
// in the account, the result is 5, so a count doesn't start again from zero. Until the statistics
// are loaded, only the device's number is used.
int HigherCountOfDeviceAndAccount(const QString& key, const QString& statistic)
{
    const auto* statistics = core.Holder<Backend>().Find<PlayerStatistics>();
    return std::max(Preferences::Int(key), statistics ? statistics->value.value(statistic) : 0);
}

void CreateChatReportAvailableWithChatReceivedSystem()
{
    if (!core.Has<OpponentMetaData>())
        return;
    // The reported opponent's id is stored on the device, so further messages from the same
    // opponent don't bring the report option back, even after a restart.
    const auto isReported = Preferences::Has(reportedOpponentKey) && Preferences::Text(reportedOpponentKey) == Opponent::BackendId();
    if (!isReported)
        core.Set<ChatReportAvailable>();
}

void RemoveChatReportAvailableWithOnReportChatClickedSystem()
{
    core.Set<ChatReportAvailable>(false);
    Preferences::Set(reportedOpponentKey, Opponent::BackendId());
}

// Forgets the reported opponent, so the same person can be reported again in a later game.
void RemoveChatReportAvailableWithOnMainMenuSystem()
{
    core.Set<ChatReportAvailable>(false);
    Preferences::Delete(reportedOpponentKey);
}

void SendReportYourselfMessageWithOnReportChatClickedSystem()
{
    core.Create<SendOnlineMessage>(OpCodes::ReportYourSelfForChat, "ReportedForChat");
}

// Both marks apply to one game. Clearing them here allows one counted report per game, and only
// after the player has written something in that game.
void BeginCountingReportsWithNewGameSystem()
{
    core.Set<HasWrittenToOpponent>(false);
    core.Set<ChatReportCounted>(false);
}

void CreateHasWrittenToOpponentSystem()
{
    core.Set<HasWrittenToOpponent>();
}

// Runs in the reported player's game. Reports are ignored if the opponent isn't a person, if this
// player hasn't written anything, or if a report was already counted in this game.
void ReportYourselfForChatWithOnlineMessageReceivedAndSendReportSuccessfulSystem()
{
    const auto canBeReported = Opponent::IsPerson() && core.Is<HasWrittenToOpponent>();
    if (!canBeReported || core.Is<ChatReportCounted>())
        return;
    // Set before anything is sent, so a second report message in the same game is ignored while
    // the statistic is still on its way.
    core.Set<ChatReportCounted>();
    const auto reports = HigherCountOfDeviceAndAccount(reportsKey, "ChatReport") + 1;
    // Stored before sending, so the report isn't lost if the statistic doesn't reach the account:
    // the next report counts on from this number.
    Preferences::Set(reportsKey, reports);
    // The reporter's game reacts to this message in `CreateChatReportSuccessfulSystem`. It is
    // passed on as a callback rather than sent right here.
    const auto confirmReport = [] { core.Create<SendOnlineMessage>(OpCodes::ChatReportSuccessful, ""); };
    BackendStatisticService::SendStatistic({{"ChatReport", reports}}, confirmReport);
}

void CreateChatReportSuccessfulSystem()
{
    core.Create<OpponentReportedForChatSuccessfuly>();
}

void CreateOpponentForceMuteSystem()
{
    core.Set<OpponentForceMuted>();
}

void RemoveOpponentForceMuteSystem()
{
    core.Set<OpponentForceMuted>(false);
}

void SendForceMuteMessageToOpponentSystem()
{
    // Runs when the opponent's data arrive, so a ban that begins later in the game isn't announced
    // by this system.
    if (Opponent::IsPerson() && ChatBan::IsActive())
        core.Create<SendOnlineMessage>(OpCodes::ForceMute, "");
}

// Reloads the user data first, because another device may already have applied this step.
Routine BanOncePerAccount(const BanStep& step)
{
    const auto data = co_await ChatBan::RefreshStoredUserData();
    // Leaves `AppliedKey` unset after a failure, so the step is tried again the next time the
    // statistics arrive.
    if (!data)
        co_return DebugService::Log("GetUserData failed: " + data.Error);
    // An account without a stored step counts as 0, so every step is new to it. If the account has
    // reached 7, the step for 9 is new but the one for 4 isn't.
    const auto isNewToAccount = BackendUserDataService::Stored(reachedStepKey).toInt() < step.Reports;
    if (isNewToAccount) {
        // The end follows `VlDateTime`, while the earliest credible end is based on
        // `PlayfabTimeService` and stored as seconds since 1970. For the step at 12 reports they
        // lie 1000 and 365 days ahead.
        const auto endByGameClock = VlDateTime::Now().AddDays(step.DaysOfBan);
        const auto earliestCredibleEnd = PlayfabTimeService::UtcNow().addDays(step.DaysUntilEndIsCredible).toSecsSinceEpoch();
        ChatBan::ImposeUnlessStoredOneIsLonger({.ExpirationTime = endByGameClock,
            .Reason = step.Reason.InCurrentLanguage(),
            .FreedomTime = static_cast<int>(earliestCredibleEnd)});
        // The step is recorded even if a longer stored ban was applied instead, so it won't be
        // imposed after that ban ends.
        BackendUserDataService::UpdateUserData({{reachedStepKey, QString::number(step.Reports)}});
    }
    // Also set if the account had already reached the step, so this device doesn't ask again.
    Preferences::Set(step.AppliedKey, 1);
}

void AutoMuteChatWithChatReportSystem(CoreEntity backend)
{
    const auto reports = backend.Get<PlayerStatistics>().value.value("ChatReport");
    const auto* step = std::ranges::find_if(banLadder, [&](const BanStep& step) { return reports >= step.Reports; });
    // Only the highest matching step is considered. If it has been applied, the lower ones aren't
    // tried.
    if (step != std::end(banLadder) && !Preferences::Has(step->AppliedKey))
        BanOncePerAccount(*step).Detach();
}

/// Increases the statistic "MuteTimes" if the ban is new and has more than two days left. This function also runs after a restart, when an
/// old ban is applied again. To recognise the old ban, it stores the ban's reason and `FreedomTime`.
void CountMuteIfNew()
{
    constexpr int maxDaysNotCounted = 2;
    // `DaysLeft` is 0 for a ban that is over, so expired bans stop here as well.
    if (ChatBan::DaysLeft() <= maxDaysNotCounted)
        return;
    const auto& ban = core.Get<ForceMute>();
    // If no end was stored, the ban's own end is the default, and the reason alone decides whether
    // the ban was counted.
    const auto lastCountedEnd = Preferences::Int("MuteFreedomTime", ban.FreedomTime);
    const auto isCounted = Preferences::Text("MuteReason") == ban.Reason && lastCountedEnd == ban.FreedomTime;
    // Stored before the early return, so a missing end is filled in even for a ban that was
    // already counted.
    Preferences::Set("MuteReason", ban.Reason);
    Preferences::Set("MuteFreedomTime", ban.FreedomTime);
    if (isCounted)
        return;
    const auto times = HigherCountOfDeviceAndAccount("MuteTimes", "MuteTimes") + 1;
    Preferences::Set("MuteTimes", times);
    BackendStatisticService::SendStatistic({{"MuteTimes", times}});
}

void CountMuteTimesWithForceMuteSystem()
{
    // Counting too early could use the device's number alone. On a new device that would send 1,
    // although the account may already have 4.
    const auto isAccountsCountKnown = [] { return core.Holder<Backend>().Has<PlayerStatistics>(); };
    GameController::DoActionWithDelay(isAccountsCountKnown, CountMuteIfNew);
}

} // namespace

ChatReportMiniFeature::ChatReportMiniFeature() : Feature("ChatReportMiniFeature")
{
    using Received = Added<OnlineMessageReceived>;

    // The filter leaves out the player's own lines, so only a message from the opponent can make a
    // report available.
    React<Added<IngameChatMessage>, CreateChatReportAvailableWithChatReceivedSystem>(IsReceivedLine);
    React<Added<OnReportPlayerForChatClicked>, RemoveChatReportAvailableWithOnReportChatClickedSystem>();
    React<Added<OnMainMenu>, RemoveChatReportAvailableWithOnMainMenuSystem>();
    React<Added<OnReportPlayerForChatClicked>, SendReportYourselfMessageWithOnReportChatClickedSystem>();
    React<Added<MatchMakingFinalCountdownTimer>, BeginCountingReportsWithNewGameSystem>();
    React<Added<OnSendIngameChatMessageClicked>, CreateHasWrittenToOpponentSystem>();
    React<Received, ReportYourselfForChatWithOnlineMessageReceivedAndSendReportSuccessfulSystem>(HasOpCode<OpCodes::ReportYourSelfForChat>);
    React<Received, CreateChatReportSuccessfulSystem>(HasOpCode<OpCodes::ChatReportSuccessful>);
    React<Received, CreateOpponentForceMuteSystem>(HasOpCode<OpCodes::ForceMute>);
    React<Added<OnMainMenu>, RemoveOpponentForceMuteSystem>();
    React<Added<OpponentMetaData>, SendForceMuteMessageToOpponentSystem>();
    // The ladder is checked when the statistics are added, not at the moment a report is counted.
    React<Added<PlayerStatistics>, AutoMuteChatWithChatReportSystem>(Holding<PlayerStatistics, Backend>);
    React<Added<ForceMute>, CountMuteTimesWithForceMuteSystem>();
}
