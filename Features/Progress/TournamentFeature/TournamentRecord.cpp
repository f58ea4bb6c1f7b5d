#include "Features/Progress/TournamentFeature/TournamentRecord.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace TournamentRecord {

namespace {

using BackendUserDataService::Data;

constexpr auto termsKey = "TournamentData";
constexpr auto runKey = "CurrentTournamentData";
constexpr auto begunKey = "TournamentGameInProgress";
constexpr auto newRun = "0.0-0.0-0.0-0.0-0.0";

auto Read()
{
    return Ask<Data, QString>([](auto succeed, auto fail) { BackendUserDataService::GetUserData({}, succeed, fail); });
}

auto Store(const QString& run)
{
    return Ask<Done, QString>([&](auto succeed, auto fail) { BackendUserDataService::UpdateUserData({{runKey, run}}, succeed, fail); });
}

auto Remove(const QString& key)
{
    return Ask<Done, QString>([&](auto succeed, auto fail) { BackendUserDataService::RemoveUserData({key}, succeed, fail); });
}

void BeginLoading()
{
    core.Set<TournamentLoading>(false);
    core.Set<TournamentLoading>();
}

} // namespace

Routine LoadTerms()
{
    BeginLoading();
    const auto title
        = co_await Ask<Data, QString>([](auto succeed, auto fail) { BackendTitleService::GetTitleData({termsKey}, succeed, fail); });
    if (title && title->contains(termsKey)) {
        core.Create<TournamentTitleDataLoadSuccessful>(title->value(termsKey));
        core.Create<CheckPlayfabForTournamentData>();
    } else {
        core.Set<TournamentLoading>(false);
        core.Create<TournamentTitleDataLoadFailed>(title ? QString("NoData") : title.Error);
    }
}

Routine Load()
{
    core.Set<TournamentLoading>();
    const auto stored = co_await Read();
    core.Set<TournamentLoading>(false);
    if (!stored)
        core.Create<TournamentUserDataLoadFailed>(stored.Error);
    else if (stored->contains(runKey))
        core.Create<TournamentUserDataLoadSuccessful>(stored->value(runKey));
    else
        core.Set<NoTournamentRunning>();
}

Routine Begin()
{
    BeginLoading();
    const auto written = co_await Store(newRun);
    core.Set<TournamentLoading>(false);
    if (written) {
        core.Create<TournamentUserDataLoadSuccessful>(newRun);
        core.Create<NewTournamentStarted>();
    } else {
        core.Create<TournamentUserDataLoadFailed>(written.Error);
    }
}

Routine Clear()
{
    core.Set<TournamentLoading>();
    const auto removed = co_await Remove(runKey);
    core.Set<TournamentLoading>(false);
    if (!removed)
        co_return Say({"ارسال اطلاعات با مشکل روبرو شد، لطفا دوباره تلاش کنید!",
            "There was a problem sending information, please try again!", "كانت هناك مشكلة في إرسال المعلومات ، يرجى المحاولة مرة أخرى!"});
    core.Set<NoTournamentRunning>();
    core.Create<ResetTournament>();
}

void MarkAsBegun(int stage)
{
    BackendUserDataService::UpdateUserData({{begunKey, QString::number(stage)}});
}

Routine LoseInterruptedStage()
{
    const auto stored = co_await Read();
    const auto stage = stored ? WholeNumber(stored->value(begunKey)) : std::nullopt;
    // A login can also come in the middle of the game.
    if (!stage || core.Has<TournamentGameInProgress>())
        co_return;
    // One back end may not have heard yet how the stage ended.
    if (stored->value(runKey).split('-').value(*stage) == "0.0")
        Write({*stage, 0, 20});
    else
        BackendUserDataService::UpdateUserData({}, {begunKey});
}

void Write(UpdateMyTournamentDataOnPlayfab result)
{
    // The end of the stage and its result are one change.
    auto entries = BackendUserDataService::Stored(runKey).split('-', Qt::SkipEmptyParts);
    if (result.gameId < 0 || result.gameId >= entries.size())
        return BackendUserDataService::UpdateUserData({}, {begunKey});
    entries[result.gameId] = QString("%1.%2").arg(result.myScore).arg(result.opScore);
    BackendUserDataService::UpdateUserData({{runKey, entries.join('-')}}, {begunKey});
}

} // namespace TournamentRecord
