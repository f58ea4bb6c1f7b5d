/*
 * Sends the collected rating changes to both back ends and announces the outcome through
 * components on `core`. An upload moves the pending sums into the backlog and then asks each back
 * end to take what it is due, while a marker component keeps a second upload from starting. A
 * login starts another attempt if that back end's backlog still has changes. A separate routine on
 * PlayFab copies the season's rating to its second name.
 */
#include "Features/Progress/MMRFeature/RatingUpload.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/Translation.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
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

// Resets the sum as it reads it, so that the next upload doesn't send the same change again.
// Changes made during an upload start a new sum from 0.
template <class Sum>
static int Take()
{
    const auto sum = ValueOf<Sum>();
    core.Replace<Sum>(0);
    return sum;
}

static Routine UploadRatings()
{
    core.Set<RatingUploadInFlight>();
    core.Create<UploadingDataToServerStarted>();
    // Taken once and used under both names, because a second `Take` would return 0.
    const auto season = Take<MMRForSendToPlayfab>();
    const Statistics changes{{"MMRS5", season}, {"MMRS5_V3", season}, {"WeeklyMMR_V3", Take<WeeklyMMRForSendToPlayfab>()}};
    // The pending sums are already 0 here, so the backlog is what a later attempt relies on if
    // these uploads fail.
    Backlog::AddChanges(changes);

    std::vector<Ask<Done, QString>> uploads;
    const auto send = [&](MyCurrentBackend backend, const QStringList& names) {
        uploads.emplace_back([&](auto succeed, auto fail) { BackendStatisticService::AddBacklog(backend, names, succeed, fail).Detach(); });
    };
    send(MyCurrentBackend::Playfab, changes.keys());
    // Each of Nakama's boards takes or refuses by itself.
    for (const auto& name : changes.keys())
        send(MyCurrentBackend::Nakama, {name});
    auto isTaken = false;
    // One accepted upload is enough to report success, but the loop still waits for the others, so
    // the marker stays until all of them have answered.
    for (auto& upload : uploads)
        if (co_await upload)
            isTaken = true;

    // Cleared before the outcome is announced, so that the next upload is possible from then on.
    core.Set<RatingUploadInFlight>(false);
    if (isTaken) {
        core.Create<UploadingDataToServerFinished>();
    } else {
        core.Create<UploadingDataToServerFailed>();
        SayUploadFailed("بارگذاری اطلاعات هفتگی نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
    }
}

void SendMmrStatisticsSystem()
{
    core.Remove<SendDataToPlayFab>();
    // Asks for a later upload instead of starting a second one. The pending sums stay untouched
    // here, and also when nobody is logged in.
    if (core.Is<RatingUploadInFlight>())
        RatedMatch::UploadIn(1);
    else if (BackendService::IsLoggedIn())
        UploadRatings().Detach();
    else if (core.Has<Backend>())
        SayUploadFailed("بارگذاری اطلاعات  موفق نبود. لطفا از کیفیت اینترنت خود اطمینان حاصل کنید.");
}

void SendMissedRatingsSystem(CoreEntity login)
{
    if (!login.Is<Backend>() && !Backlog::Changes(BackendService::BackendOf(login)).isEmpty())
        RatedMatch::UploadIn(1);
}

static auto ReadPlayFabStatistics()
{
    return Ask<Statistics, PlayFabError>([](auto succeed, auto fail) {
        const auto failed = [fail](const PlayFabError& error) {
            DebugService::Log("Error fetching statistics: " + error.ErrorMessage);
            fail(error);
        };
        PlayFabClientAPI::GetPlayerStatistics(
            {}, [succeed](const auto& answer) { succeed(Translation::MapOf(answer.Statistics)); }, failed);
    });
}

static Routine CopySeasonRating()
{
    const auto stored = co_await ReadPlayFabStatistics();
    if (!stored)
        co_return;
    DebugService::Log(stored->contains("MMRS5_V3") ? "داریم" : "نداریم");
    if (stored->contains("MMRS5_V3") || !stored->contains("MMRS5"))
        co_return;
    // The copied rating comes from this second read, so the name is checked once more before its
    // value is used. A player with only "MMRS5" at 1200 gets "MMRS5_V3" at 1200; one who already
    // has "MMRS5_V3" keeps it unchanged.
    const auto latest = co_await ReadPlayFabStatistics();
    if (!latest)
        co_return;
    if (!latest->contains("MMRS5"))
        co_return DebugService::Log("MMRS5 موجود نیست!");

    const auto rating = latest->value("MMRS5");
    const Statistics copy{{"MMRS5_V3", rating}};
    const auto written
        = co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(copy, succeed, fail); });
    DebugService::Log(
        written ? QString("MMRS5 (%1) در MMRS5_V3 کپی شد!").arg(rating) : QString("Error updating MMRS5_V3: " + written.Error));
}

void CopySeasonRatingWhenAuthenticateSystem()
{
    // Started on Nakama, the write would reach its board through both clients, and the board adds up.
    if (!BackendService::StartedOnNakama())
        CopySeasonRating().Detach();
}
