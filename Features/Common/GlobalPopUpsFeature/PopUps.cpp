#include "Features/Common/GlobalPopUpsFeature/PopUps.h"

static int loadingHolds = 0;

void Say(const Words& words, float seconds, const QColor& color)
{
    core.Create<ShowGlobalPopUp>(words.Persian, words.English, words.Arabic, seconds, color);
}

void SayPlusIsNeeded()
{
    Say({"برای این کار به اشتراک پلاس نیاز دارید", "You need a Plus subscription for this", "تحتاج إلى اشتراك لهذا"}, 4);
}

LoadingHold::LoadingHold() : LoadingHold(Copy{})
{
    core.Set<GlobalLoading>();
}

LoadingHold::LoadingHold(Copy)
{
    ++loadingHolds;
}

LoadingHold::~LoadingHold()
{
    if (--loadingHolds == 0)
        core.Set<GlobalLoading>(false);
}
