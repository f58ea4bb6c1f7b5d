/*
 * Presents the daily challenge from the components in `core`, and tells the screen when they
 * change. A tap runs `OpenOnceKnown`, which gives a challenge that isn't loaded yet a few seconds
 * to arrive. On the main menu, `ShowCompletionsOnMenu` opens the window after a completion and
 * counts up the check marks. The two routines are kept in `_opening` and `_showing`.
 */
#include "Features/Progress/DailyChallengesFeature/DailyChallengeView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"

static constexpr auto windowName = "daily-challenge";

static bool IsChallengeKnown()
{
    return core.Has<CurrentDailyChallengeMode>();
}

static int CompletedToday()
{
    return ValueOf<CurrentDailyChallengeStep>();
}

void DailyChallengeView::Start()
{
    Listen<Added<CurrentDailyChallengeMode>, Added<CurrentDailyChallengeCap>, Added<PlusAccount>>(core, [this] { emit changed(); });
    Listen<Added<CurrentDailyChallengeStep>>(core, [this] { ShowCheckMarks(CompletedToday()); });
    Listen<Added<OnMainMenu>>(core, [this] { _showing = ShowCompletionsOnMenu(); });
    Listen<Added<ChallengeComplete>>(core, [this] {
        AudioService::instance().PlaySound(AudioService::Clip::AchEarned);
        emit completed();
    });
}

bool DailyChallengeView::OffersNext()
{
    const auto hasOpenChallenge = DailyChallenges::HasOpenChallenge();
    return core.Is<PlusAccount>() ? hasOpenChallenge : !hasOpenChallenge;
}

Words DailyChallengeView::Text()
{
    const auto* challenge = core.Find<CurrentDailyChallengeMode>();
    return challenge ? DailyChallenges::TextOf(challenge->CurrentMode) : Words{};
}

int DailyChallengeView::Cap()
{
    return ValueOf<CurrentDailyChallengeCap>();
}

int DailyChallengeView::Gems()
{
    return DailyChallenges::RewardGems;
}

void DailyChallengeView::OnChangeByVideoClicked()
{
    AdvertisementService::ShowDailyChallengeResetVideo();
}

void DailyChallengeView::Remind()
{
    Say(Text(), {.Seconds = 4});
}

Routine DailyChallengeView::OpenOnceKnown()
{
    constexpr int maxSeconds = 5;
    if (IsChallengeKnown())
        co_return Windows::Open(windowName);
    IsLoading = true;
    emit changed();
    // Looks once a second, up to five times, so the wait ends within about a second of the
    // challenge's arrival.
    for (int waited = 0; waited < maxSeconds && !IsChallengeKnown(); ++waited)
        co_await Seconds(1);
    IsLoading = false;
    emit changed();
    // The player may have moved on during the wait, so neither the window nor the message appears
    // unless the menu is still free.
    if (!Windows::IsMenuFree())
        co_return;
    if (IsChallengeKnown())
        Windows::Open(windowName);
    else
        Say({"چالش روزانه به اینترنت نیاز دارد.", "The daily challenge needs the internet.", "التحدي اليومي يحتاج إلى الإنترنت."});
}

Routine DailyChallengeView::ShowCompletionsOnMenu()
{
    ShowCheckMarks(CompletedToday());
    if (!core.Is<ShowDailyChallengeOnMenu>())
        co_return;
    co_await Seconds(0.5f);
    co_await Until(Windows::IsMenuFree);
    // Cleared only once the menu is free. Until then, the completion still counts as not shown.
    core.Set<ShowDailyChallengeOnMenu>(false);
    ShowCheckMarks(0);
    Windows::Open(windowName);
    co_await Seconds(1);
    // With two challenges completed today, the first mark appears one second after the window
    // opens, and the second half a second later. If the number changes in between, the listener in
    // `Start` sets all marks at once, which ends the loop.
    while (CheckMarks < CompletedToday()) {
        ShowCheckMarks(CheckMarks + 1);
        co_await Seconds(0.5f);
    }
}

void DailyChallengeView::ShowCheckMarks(int checkMarks)
{
    CheckMarks = checkMarks;
    emit changed();
}

void DailyChallengeView::TestRequest()
{
    // Requests the current mode, because a request for another one would be discarded. It
    // completes nothing if no challenge is open.
    if (const auto* challenge = core.Find<CurrentDailyChallengeMode>())
        core.Create<RequestChallenge>(challenge->CurrentMode);
}

void DailyChallengeView::TestComplete()
{
    // Skips the check for an open challenge that `TestRequest` goes through, so the reward is
    // given even when today's cap is reached.
    core.Create<ChallengeComplete>();
}

void DailyChallengeView::TestReset()
{
    core.Replace<CurrentDailyChallengeStep>(0);
}

void DailyChallengeView::TestShowOnMenu()
{
    Windows::Close(windowName);
    core.Set<ShowDailyChallengeOnMenu>();
    _showing = ShowCompletionsOnMenu();
}
