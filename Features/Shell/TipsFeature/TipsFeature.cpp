#include "Features/Shell/TipsFeature/TipsFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Shell/TipsFeature/Components.h"

static const AllFeature::Place<TipsFeature> place;

static void CreateTipsWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    if (data.contains("Tips"))
        core.Replace<Tips>(data["Tips"]);
}

static void CreateShowTipWithTipsSystem()
{
    core.Create<ShowTip>();
}

TipsFeature::TipsFeature() : Feature("TipsFeature")
{
    React<Added<TitleData>, CreateTipsWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    React<Added<Tips>, CreateShowTipWithTipsSystem>();
}
