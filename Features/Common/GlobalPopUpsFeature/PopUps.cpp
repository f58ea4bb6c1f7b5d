#include "Features/Common/GlobalPopUpsFeature/PopUps.h"

#include "Platform/NetworkClock.h"

static constexpr double secondsForRequests = 20;

static int loadingHolds = 0;
static double overlayRaisedAt = 0, overlayFadesUntil = 0;

void Say(const Words& words, const PopUpLook& look)
{
    core.Create<ShowGlobalPopUp>(words.Persian, words.English, words.Arabic, look.Seconds, look.Color);
}

void SayPlusIsNeeded()
{
    Say({"برای این کار به اشتراک پلاس نیاز دارید", "You need a Plus subscription for this", "تحتاج إلى اشتراك لهذا"}, {.Seconds = 4});
}

void SayNotLoggedIn()
{
    Say({"به سرور های بازی متصل نیستید، لطفا بازی را دوباره باز کنید", "Could not connect to the backend server, please restart the game.",
            "تعذر الاتصال بخادم الواجهة الخلفية، يرجى إعادة تشغيل اللعبة."},
        {.Seconds = 4});
}

void SayComingSoon()
{
    Say({"بزودی!!!", "coming soon!!!", "قريبا!!!"});
}

LoadingHold::LoadingHold() : LoadingHold(Copy{})
{
    core.Set<GlobalLoading>();
}

LoadingHold::LoadingHold(Copy)
{
    const auto isAlreadyLoading = loadingHolds > 0;
    ++loadingHolds;
    if (isAlreadyLoading)
        return;
    // To the player, an overlay that returns before the last one has faded is the same wait. Its deadline stays.
    const auto isNewWait = NetworkClock::Now() >= overlayFadesUntil;
    if (isNewWait)
        overlayRaisedAt = NetworkClock::Now();
    NetworkClock::RefuseRequestsAfter(overlayRaisedAt + secondsForRequests);
}

LoadingHold::~LoadingHold()
{
    --loadingHolds;
    const auto isStillLoading = loadingHolds > 0;
    if (isStillLoading)
        return;
    core.Set<GlobalLoading>(false);
    overlayFadesUntil = NetworkClock::Now() + FadeTime;
    constexpr auto noDeadline = std::nullopt;
    NetworkClock::RefuseRequestsAfter(noDeadline);
}

Routine LoadingHold::BlockSecondTap()
{
    constexpr float doubleTapTime = 0.3f;
    const LoadingHold hold;
    co_await Seconds(doubleTapTime);
}
