/*
 * Turns the "Tips" entry of the title data into `Tips` on the core, and answers each added `Tips`
 * with a `ShowTip`, which makes `TipView` pick a tip.
 */
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Shell/TipsFeature/Components.h"

static void CreateTipsWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    // Without this entry, `Tips` stays as it was.
    if (data.contains("Tips"))
        core.Replace<Tips>(data["Tips"]);
}

static void CreateShowTipWithTipsSystem()
{
    core.Create<ShowTip>();
}

struct TipsFeature : Feature {
    TipsFeature() : Feature("TipsFeature")
    {
        React<Added<TitleData>, CreateTipsWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<Tips>, CreateShowTipWithTipsSystem>();
    }
};

static const AllFeature::Registration<TipsFeature> registration;
