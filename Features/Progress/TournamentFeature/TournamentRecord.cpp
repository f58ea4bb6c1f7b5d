#include "Features/Progress/TournamentFeature/TournamentRecord.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

/// One for each result that is not in the record yet.
struct TournamentResultOnItsWay {
    using Kind = Core<>;
};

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
    // Else the stage that was just played would be offered again.
    while (core.Count<TournamentResultOnItsWay>() > 0)
        co_await NextFrame();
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
    if (stage && !core.Has<TournamentGameInProgress>())
        core.Create<UpdateMyTournamentDataOnPlayfab>(*stage, 0, 20);
}

Routine Write(UpdateMyTournamentDataOnPlayfab result)
{
    const auto onItsWay = core.Create<TournamentResultOnItsWay>();
    core.Set<TournamentLoading>();
    for (auto isRetry = false;; isRetry = true) {
        if (isRetry)
            co_await Seconds(2);
        if (!co_await Remove(begunKey))
            continue;
        const auto stored = co_await Read();
        if (!stored)
            continue;
        auto entries = stored->value(runKey).split('-', Qt::SkipEmptyParts);
        if (result.gameId < 0 || result.gameId >= entries.size())
            break;
        entries[result.gameId] = QString("%1.%2").arg(result.myScore).arg(result.opScore);
        if (co_await Store(entries.join('-')))
            break;
    }
    onItsWay.Destroy();
    core.Set<TournamentLoading>(false);
}

} // namespace TournamentRecord
