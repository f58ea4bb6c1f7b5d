#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/YearWindows.h"
#include "Features/Progress/FestivalsFeature/Components.h"

/// Of several, the last is in force.
static void ChooseFestival(const QString& windows)
{
    auto today = FestivalMode::None;
    for (const auto& festival : YearWindows::OpenOn(VlDateTime::Now().DayOfYear(), windows))
        today = FestivalNamed(festival.Name);
    if (const auto* current = core.Find<CurrentFestival>(); !current || current->Mode != today)
        core.Replace<CurrentFestival>(today);
}

/// The other back end may know of none, and the one that is tried out stays.
static void ReadFestivalsSystem()
{
    if (const auto windows = BackendTitleService::Setting("Festivals");
        windows && GameController::instance().FakeEvent == FestivalMode::None)
        PlayfabTimeService::WhenSet([windows] { ChooseFestival(*windows); });
}

/// Puts the festival of the day in force.
struct FestivalsFeature : Feature {
    FestivalsFeature() : Feature("FestivalsFeature") { React<Added<TitleData>, ReadFestivalsSystem>(Holding<TitleData, Backend>); }
};

static const AllFeature::Place<FestivalsFeature> place;
