/*
 * Creates message requests, and counts the holds that keep the loading overlay visible. The holds
 * share one counter: going from 0 to 1 starts the time limit for requests, and going back to 0
 * hides the overlay and lifts the limit.
 */
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"

#include "Platform/NetworkClock.h"

static int loadingHolds = 0;
static double loadingStartedAt = 0, overlayVisibleUntil = 0;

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

/// Makes new HTTP requests fail once the loading overlay has been visible for 20 s. The 20 s aren't restarted if the overlay appears again
/// while it is still fading out, because the player sees a single, longer overlay.
static void LimitLoadingTime()
{
    constexpr double maxSecondsToStartRequests = 20;
    // For example, if the last hold ended at 100.0 s, the overlay fades until 100.2 s. A new hold
    // at 100.1 s keeps the old start time, but one at 100.3 s gets a full 20 s.
    const auto isLastOverlayStillVisible = NetworkClock::Now() < overlayVisibleUntil;
    if (!isLastOverlayStillVisible)
        loadingStartedAt = NetworkClock::Now();
    NetworkClock::RefuseRequestsAfter(loadingStartedAt + maxSecondsToStartRequests);
}

static void EndLoadingTimeLimit()
{
    NetworkClock::RefuseRequestsAfter(std::nullopt);
}

LoadingHold::LoadingHold() : LoadingHold(Copy{})
{
    core.Set<GlobalLoading>();
}

// Copies use this constructor directly. They only raise the count, because the hold they are
// copied from already shows the overlay.
LoadingHold::LoadingHold(Copy)
{
    const auto isFirstHold = loadingHolds == 0;
    ++loadingHolds;
    if (isFirstHold)
        LimitLoadingTime();
}

LoadingHold::~LoadingHold()
{
    --loadingHolds;
    const auto isStillLoading = loadingHolds > 0;
    if (isStillLoading)
        return;
    core.Set<GlobalLoading>(false);
    overlayVisibleUntil = NetworkClock::Now() + FadeTime;
    EndLoadingTimeLimit();
}

Routine LoadingHold::BlockSecondTap()
{
    constexpr float doubleTapTime = 0.3f;
    // This local variable lives in the coroutine's frame, so the hold lasts until the wait is over
    // or the routine is destroyed.
    const LoadingHold hold;
    co_await Seconds(doubleTapTime);
}
