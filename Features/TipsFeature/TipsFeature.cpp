/*
 * Passes tips from the backend's title data on in two steps: new title data replaces `Tips`, and
 * that in turn creates `ShowTip`.
 */
#include "Features/TipsFeature/TipsFeature.h"

#include "Features/AllFeature.h"
#include "Features/BackendFeature/Components.h"
#include "Features/TipsFeature/Components.h"

static const AllFeature::Place<TipsFeature> place;

static void CreateTipsWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    // Without this key, the previous tips stay and no `ShowTip` follows.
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
