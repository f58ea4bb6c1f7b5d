#include "Features/Progress/TournamentFeature/TournamentRecord.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace TournamentRecord {

namespace {

using BackendUserDataService::Data;

constexpr auto termsKey = "TournamentData";
constexpr auto runKey = "CurrentTournamentData";
constexpr auto begunStageKey = "TournamentGameInProgress";
const QStringList begunStageKeyToRemove{begunStageKey};
constexpr auto newRun = "0.0-0.0-0.0-0.0-0.0";
constexpr auto noRun = "";
constexpr auto notPlayed = "0.0";

void CreateMissingPrizes(const QString& text)
{
    Fields prizes(text, '+');
    const auto loadedPrizes = static_cast<int>(core.Count<TournamentGamePrize>());
    for (int id = loadedPrizes; id < TournamentService::Stages; ++id) {
        const auto prize = prizes.Number(id);
        if (prizes.AreValid())
            core.Create<TournamentGamePrize>(id, prize);
    }
}

/// Sets the entry fee, and the prizes that haven't been loaded yet, from a string of the form "fee-prize+prize+…". Returns false if the
/// fee can't be read.
bool ApplyTermsIfValid(const QString& text)
{
    Fields terms(text);
    const auto fee = terms.Number(0);
    if (!terms.AreValid())
        return false;
    core.Replace<TournamentFee>(fee);
    CreateMissingPrizes(terms.Text(1));
    return true;
}

/// Returns the results of all stages, or an empty list if `record` is empty. If the end of `record` is missing, the missing stages count
/// as not played.
QStringList StageEntries(const QString& record)
{
    auto entries = record.split('-', Qt::SkipEmptyParts);
    while (!entries.isEmpty() && entries.size() < TournamentService::Stages)
        entries << notPlayed;
    return entries;
}

std::vector<TournamentResult> ParseResults(const QString& record)
{
    const auto entries = StageEntries(record);
    std::vector<TournamentResult> results;
    for (int id = 0; id < TournamentService::Stages; ++id) {
        Fields scores(entries.value(id), '.');
        const TournamentResult result{scores.Number(0), scores.Number(1)};
        if (!scores.AreValid())
            break;
        results.push_back(result);
    }
    return results;
}

void ReportLostStage(const std::vector<TournamentResult>& results)
{
    std::optional<int> lastLostStage;
    for (int stage = 0; stage < std::ssize(results); ++stage)
        if (results[stage].IsLost())
            lastLostStage = stage;
    const auto wasLossForgiven = TournamentService::IsFinalWon();
    if (lastLostStage && !wasLossForgiven)
        AnalyticsService::SendCustomEvent(QString("Tournament_Lost_Stage: %1").arg(*lastLostStage));
}

void ApplyRun(const QString& record)
{
    const auto results = ParseResults(record);
    core.Replace<TournamentRun>(results);
    ReportLostStage(results);
}

void FinishLoading(const std::optional<QString>& record)
{
    core.Set<TournamentLoading>(false);
    if (record)
        ApplyRun(*record);
    else
        core.Create<TournamentLoadFailed>();
}

} // namespace

Routine LoadRun()
{
    core.Destroy<TournamentRun>();
    core.Set<TournamentLoading>();
    // Send both requests before waiting for a response, because each can take a long time.
    const auto pendingTitleData
        = Ask<Data, QString>([](auto succeed, auto fail) { BackendTitleService::GetTitleData({termsKey}, succeed, fail); });
    const auto pendingUserData
        = Ask<Data, QString>([](auto succeed, auto fail) { BackendUserDataService::GetUserData({}, succeed, fail); });
    const auto titleData = co_await pendingTitleData;
    const auto haveTerms = titleData && ApplyTermsIfValid(titleData->value(termsKey));
    if (!haveTerms)
        co_return FinishLoading(std::nullopt);
    const auto userData = co_await pendingUserData;
    FinishLoading(userData ? std::optional(userData->value(runKey)) : std::nullopt);
}

Routine BeginRun()
{
    core.Set<TournamentLoading>();
    const auto written = co_await Ask<Done, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::UpdateUserData({{runKey, newRun}}, succeed, fail); });
    FinishLoading(written ? std::optional<QString>(newRun) : std::nullopt);
}

Routine ClearRun()
{
    core.Set<TournamentLoading>();
    const auto removed
        = co_await Ask<Done, QString>([](auto succeed, auto fail) { BackendUserDataService::RemoveUserData({runKey}, succeed, fail); });
    if (removed)
        co_return FinishLoading(noRun);
    core.Set<TournamentLoading>(false);
    Say({"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!", "There was a problem sending information, please try again!",
        "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"});
}

void MarkStageAsBegun()
{
    BackendUserDataService::UpdateUserData({{begunStageKey, QString::number(core.Get<TournamentGameInProgress>().id)}});
}

static void RemoveBegunStageMark()
{
    BackendUserDataService::UpdateUserData({}, begunStageKeyToRemove);
}

void LoseInterruptedStage()
{
    const auto stage = WholeNumber(BackendUserDataService::Stored(begunStageKey));
    // If the player logs in again during a stage, that stage continues.
    if (!stage || core.Has<TournamentGameInProgress>())
        return;
    // If the stage already has a result, keep the result and only remove `begunStageKey`. Older versions removed this key in a separate
    // request. If that request failed, the key may still be there.
    const auto storedResult = StageEntries(BackendUserDataService::Stored(runKey)).value(*stage);
    if (storedResult == notPlayed)
        WriteResult(*stage, {0, TournamentService::ForfeitScore});
    else
        RemoveBegunStageMark();
}

void WriteResult(int stage, TournamentResult result)
{
    // Writes the result and removes `begunStageKey` in one update, so that a back end normally receives both changes or neither.
    auto entries = StageEntries(BackendUserDataService::Stored(runKey));
    const auto isInRun = stage >= 0 && stage < entries.size();
    if (!isInRun)
        return RemoveBegunStageMark();
    entries[stage] = QString("%1.%2").arg(result.Mine).arg(result.Theirs);
    BackendUserDataService::UpdateUserData({{runKey, entries.join('-')}}, begunStageKeyToRemove);
}

} // namespace TournamentRecord
