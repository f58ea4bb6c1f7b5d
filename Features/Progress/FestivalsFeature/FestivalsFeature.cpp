#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Festivals.h"
#include "Features/Common/SharedServices/YearWindows.h"

/// Sets today's festival. If `windows` contains several festivals for today, the last one counts. Unknown names are ignored.
static void SetTodaysFestival(const QString& windows)
{
    auto today = FestivalMode::None;
    for (const auto& window : YearWindows::OpenOn(VlDateTime::Now().DayOfYear(), windows)) {
        const auto festival = FestivalNamed(window.Name);
        if (festival != FestivalMode::None)
            today = festival;
        else
            DebugService::LogError("There is no such festival: " + window.Name);
    }
    const auto* current = core.Find<CurrentFestival>();
    const auto hasChanged = !current || current->Mode != today;
    if (hasChanged)
        core.Replace<CurrentFestival>(today);
}

/// Reads the festivals from the title data (the back end's settings). If the key "Festivals" is missing, keeps the current festival,
/// because it may come from the other back end. Does nothing while a festival is being tested.
static void ReadFestivalsSystem()
{
    const auto windows = BackendTitleService::Setting("Festivals");
    const auto isTryingOneOut = GameController::instance().FakeEvent != FestivalMode::None;
    if (windows && !isTryingOneOut)
        PlayfabTimeService::WhenClockIsSet([windows] { SetTodaysFestival(*windows); });
}

static void TryFestivalOutSystem()
{
    const auto tried = GameController::instance().FakeEvent;
    if (tried != FestivalMode::None)
        GameController::DoActionWithDelay(1.5f, [tried] { core.Replace<CurrentFestival>(tried); });
}

struct FestivalsFeature : Feature {
    FestivalsFeature() : Feature("FestivalsFeature")
    {
        React<Added<TitleData>, ReadFestivalsSystem>(Holding<TitleData, Backend>);
        AtStart<TryFestivalOutSystem>();
    }
};

static const AllFeature::Registration<FestivalsFeature> registration;
