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
constexpr auto begunKey = "TournamentGameInProgress";
constexpr auto newRun = "0.0-0.0-0.0-0.0-0.0";
constexpr auto notPlayed = "0.0";

/// "fee-prize+prize+…". The prizes that were loaded first stay.
bool TakeTerms(const QString& text)
{
    Fields terms(text);
    const auto fee = terms.Number(0);
    if (!terms.AreValid())
        return false;
    core.Replace<TournamentFee>(fee);
    Fields prizes(terms.Text(1), '+');
    for (auto id = static_cast<int>(core.Count<TournamentGamePrize>()); id < TournamentService::Stages; ++id)
        if (const auto prize = prizes.Number(id); prizes.AreValid())
            core.Create<TournamentGamePrize>(id, prize);
    return true;
}

/// The results of all stages; none if no run is going on. A record that was cut short lacks the last ones, which are still to be
/// played.
QStringList EntriesOf(const QString& record)
{
    auto entries = record.split('-', Qt::SkipEmptyParts);
    while (!entries.isEmpty() && entries.size() < TournamentService::Stages)
        entries << notPlayed;
    return entries;
}

/// Reads the run up to the first result that can't be read.
void TakeRun(const QString& record)
{
    const auto entries = EntriesOf(record);
    std::vector<TournamentResult> results;
    std::optional<int> lost;
    for (int id = 0; id < TournamentService::Stages; ++id) {
        Fields scores(entries.value(id), '.');
        const TournamentResult result{scores.Number(0), scores.Number(1)};
        if (!scores.AreValid())
            break;
        results.push_back(result);
        if (result.IsLost())
            lost = id;
    }
    core.Replace<TournamentRun>(results);
    if (lost && (TournamentService::NextStage() < TournamentService::Stages || lost == TournamentService::Stages - 1))
        AnalyticsService::SendCustomEvent(QString("Tournament_Lost_Stage: %1").arg(*lost));
}

/// Ends a call: with the run that is there now, or with a failure.
void Finish(const std::optional<QString>& record)
{
    core.Set<TournamentLoading>(false);
    record ? TakeRun(*record) : void(core.Create<TournamentLoadFailed>());
}

} // namespace

Routine Load()
{
    core.Destroy<TournamentRun>();
    core.Set<TournamentLoading>();
    // Both at once, as an answer may take long.
    const auto askForTitle
        = Ask<Data, QString>([](auto succeed, auto fail) { BackendTitleService::GetTitleData({termsKey}, succeed, fail); });
    const auto askForStored = Ask<Data, QString>([](auto succeed, auto fail) { BackendUserDataService::GetUserData({}, succeed, fail); });
    const auto title = co_await askForTitle;
    if (!title || !TakeTerms(title->value(termsKey)))
        co_return Finish({});
    const auto stored = co_await askForStored;
    Finish(stored ? std::optional(stored->value(runKey)) : std::nullopt);
}

Routine Begin()
{
    core.Set<TournamentLoading>();
    const auto written = co_await Ask<Done, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::UpdateUserData({{runKey, newRun}}, succeed, fail); });
    Finish(written ? std::optional<QString>(newRun) : std::nullopt);
}

Routine Clear()
{
    core.Set<TournamentLoading>();
    const auto removed
        = co_await Ask<Done, QString>([](auto succeed, auto fail) { BackendUserDataService::RemoveUserData({runKey}, succeed, fail); });
    if (removed)
        co_return Finish("");
    core.Set<TournamentLoading>(false);
    Say({"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!", "There was a problem sending information, please try again!",
        "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"});
}

void MarkAsBegun()
{
    BackendUserDataService::UpdateUserData({{begunKey, QString::number(core.Get<TournamentGameInProgress>().id)}});
}

void LoseInterruptedStage()
{
    const auto stage = WholeNumber(BackendUserDataService::Stored(begunKey));
    // A login in the middle of a stage doesn't interrupt it.
    if (!stage || core.Has<TournamentGameInProgress>())
        return;
    // Older versions took the mark away by a call of its own, which one back end may have missed.
    if (EntriesOf(BackendUserDataService::Stored(runKey)).value(*stage) == notPlayed)
        Write(*stage, {0, 20});
    else
        BackendUserDataService::UpdateUserData({}, {begunKey});
}

void Write(int stage, TournamentResult result)
{
    // The result is written and the mark removed in one change, so that no back end can have only one of them.
    auto entries = EntriesOf(BackendUserDataService::Stored(runKey));
    if (stage < 0 || stage >= entries.size())
        return BackendUserDataService::UpdateUserData({}, {begunKey});
    entries[stage] = QString("%1.%2").arg(result.Mine).arg(result.Theirs);
    BackendUserDataService::UpdateUserData({{runKey, entries.join('-')}}, {begunKey});
}

} // namespace TournamentRecord
