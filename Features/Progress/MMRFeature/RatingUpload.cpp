#include "Features/Progress/MMRFeature/RatingUpload.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

using BackendStatisticService::Statistics;

struct RatingUploadInFlight {
    using Kind = Core<Unique>;
};

static void SayUploadFailed(const QString& persian)
{
    Say({persian, "Failed to load information. Please ensure the quality of your internet.",
            "فشل تحميل المعلومات . يرجى التأكد من جودة الإنترنت الخاص بك."},
        5);
}

template <class Sum>
static int Waiting()
{
    const auto* sum = core.Find<Sum>();
    return sum ? sum->value : 0;
}

static Routine UploadRatings()
{
    core.Set<RatingUploadInFlight>();
    core.Create<UploadingDataToServerStarted>();
    const auto season = Waiting<MMRForSendToPlayfab>();
    const auto week = Waiting<WeeklyMMRForSendToPlayfab>();
    const Statistics changes{{"MMRS5", season}, {"MMRS5_V3", season}, {"WeeklyMMR_V3", week}};
    auto dueToPlayFab = Backlog::Changes(MyCurrentBackend::Playfab), dueToNakama = Backlog::Changes(MyCurrentBackend::Nakama);
    for (const auto& name : changes.keys()) {
        dueToPlayFab[name] += changes[name];
        dueToNakama[name] += changes[name];
    }

    Ask<Done, QString> playFab([&](auto succeed, auto fail) { BackendStatisticService::AddOnPlayFab(dueToPlayFab, succeed, fail); });
    // Each of Nakama's boards takes or refuses by itself.
    std::vector<std::pair<QString, Ask<Done, QString>>> boards;
    for (const auto& name : changes.keys())
        boards.emplace_back(name, [&](auto succeed, auto fail) {
            BackendStatisticService::AddOnNakama({{name, dueToNakama[name]}}, succeed, fail);
        });
    if (co_await playFab) {
        dueToPlayFab.clear();
        // At once: Nakama may keep silent until the application ends.
        Backlog::SetChanges(MyCurrentBackend::Playfab, {});
    }
    for (auto& [name, board] : boards)
        if (co_await board)
            dueToNakama.remove(name);

    core.Set<RatingUploadInFlight>(false);
    if (dueToPlayFab.size() == changes.size() && dueToNakama.size() == changes.size()) {
        core.Create<UploadingDataToServerFailed>();
        co_return SayUploadFailed("بارگذاری اطلاعات هفتگی نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
    }
    Backlog::SetChanges(MyCurrentBackend::Playfab, dueToPlayFab);
    Backlog::SetChanges(MyCurrentBackend::Nakama, dueToNakama);
    RatedMatch::AddTo<MMRForSendToPlayfab>(-season);
    RatedMatch::AddTo<WeeklyMMRForSendToPlayfab>(-week);
    core.Create<UploadingDataToServerFinished>();
}

void SendMmrStatisticsSystem()
{
    core.Remove<SendDataToPlayFab>();
    if (core.Is<RatingUploadInFlight>())
        RatedMatch::UploadIn(1);
    else if (core.Holder<Backend>().Has<BackendAuthenticate>())
        UploadRatings().Detach();
    else if (core.Has<Backend>())
        SayUploadFailed("بارگذاری اطلاعات  موفق نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
}

void SendMissedRatingsSystem(CoreEntity login)
{
    if (!login.Is<Backend>() && !Backlog::Changes(BackendService::BackendOf(login)).isEmpty())
        RatedMatch::UploadIn(1);
}

static Routine CopySeasonRating()
{
    const auto stored = co_await Ask<PlayFab::GetPlayerStatisticsResult, PlayFabError>(
        [](auto succeed, auto fail) { PlayFabClientAPI::GetPlayerStatistics({}, succeed, fail); });
    if (!stored)
        co_return DebugService::Log("Error fetching statistics: " + stored.Error.ErrorMessage);
    Statistics values;
    for (const auto& statistic : stored->Statistics)
        values[statistic.StatisticName] = statistic.Value;
    if (values.contains("MMRS5_V3") || !values.contains("MMRS5"))
        co_return;

    const Statistics copy{{"MMRS5_V3", values["MMRS5"]}};
    const auto written
        = co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(copy, succeed, fail); });
    DebugService::Log(
        written ? QString("MMRS5 (%1) در MMRS5_V3 کپی شد!").arg(values["MMRS5"]) : QString("Error updating MMRS5_V3: " + written.Error));
}

void CopySeasonRatingWhenAuthenticateSystem()
{
    // Started on Nakama, the write would reach its board through both clients, and the board adds up.
    if (!BackendService::StartedOnNakama())
        CopySeasonRating().Detach();
}
