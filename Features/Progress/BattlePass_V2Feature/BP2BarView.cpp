/*
 * Keeps the level and points on the bar apart from the player's real `BP2Level` and `BP2Progress`,
 * and decides when the bar catches up. The first progress after a `BP2` is added goes straight to
 * the bar. Later gains are animated at once if the panel is up, and otherwise wait for
 * `ShowLevelUiWithDelay`. Both paths end in `FillBarToProgressWithin`, which copies the real
 * values into the shown ones.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2BarView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"

void BP2BarView::Start()
{
    Listen<Added<BP2>>(core, [this] { _awaitsRestoredProgress = true; });
    Listen<Added<BP2Progress>>(core, [this] { OnBP2Progress(); });
}

void BP2BarView::OnBP2Progress()
{
    constexpr float secondsToFill = 1, delayOfGains = 0.3f;
    // Read before the flag is cleared, so that just one change counts as restored and the next one
    // as a gain.
    const auto isRestoredProgress = _awaitsRestoredProgress;
    _awaitsRestoredProgress = false;
    if (isRestoredProgress)
        FillBarToProgressWithin(secondsToFill);
    else if (_isPanelUp)
        _showingGains = AnimateGains(delayOfGains);
}

static void PlayJingleOf(BP2Event event)
{
    static const QMap<BP2Event, void (AudioService::*)()> jingles{
        {BP2Event::GOT, &AudioService::PlayGotBpPanelSound},
        {BP2Event::Christmas, &AudioService::PlayChristmasBpPanelSound},
        {BP2Event::Chinese, &AudioService::PlayChineseBpPanelSound},
        {BP2Event::Nowruz, &AudioService::PlayNowruzBpPanelSound},
        {BP2Event::ChildrensWeek, &AudioService::PlayChildrensWeekBpPanelSound},
        {BP2Event::Summer, &AudioService::PlaySummerBpPanelSound},
    };
    // For an event without a jingle, `value` returns a null pointer, and nothing is played.
    if (const auto play = jingles.value(event))
        (AudioService::instance().*play)();
}

void BP2BarView::ShowLevelUiWithDelay(float seconds)
{
    _greeting = Greet(seconds);
    _showingGains = AnimateGains(seconds);
}

Routine BP2BarView::Greet(float delay)
{
    co_await Seconds(delay);
    PlayJingleOf(BP2Service::RunningEvent());
    BP2Service::ReportClick("BPPanel");
}

Routine BP2BarView::AnimateGains(float delay)
{
    co_await Seconds(delay);
    if (!BP2Store::IsRestored())
        co_return;
    // Compares with what the bar last showed, not with the previous gain. Going from level 3 to 5
    // therefore fills the bar to the end once, empties it and fills it to the new points.
    const auto hasNewLevel = _shownLevel != ValueOf<BP2Level>();
    const auto hasNewProgress = _shownProgress != ValueOf<BP2Progress>();
    constexpr float secondsToFill = 2, noTime = 0;
    if (!hasNewLevel)
        co_return FillBarToProgressWithin(hasNewProgress ? secondsToFill : noTime);

    constexpr float full = 1, empty = 0, secondsToLevelUp = 1, secondsToFillNewLevel = 1;
    _progressText.clear();
    emit changed();
    emit fillBar(full, secondsToLevelUp);
    AudioService::instance().PlaySound(AudioService::Clip::Bp_LevelUp);
    co_await Seconds(secondsToLevelUp);
    // Takes no time, so the player doesn't see the bar run backwards.
    emit fillBar(empty, noTime);
    FillBarToProgressWithin(secondsToFillNewLevel);
    emit levelGained();
}

void BP2BarView::FillBarToProgressWithin(float seconds)
{
    if (!BP2Store::IsRestored())
        return;
    _shownLevel = ValueOf<BP2Level>();
    // The player can still gain points at the highest level, so the points can exceed the maximum of the bar.
    _shownProgress = std::min(ValueOf<BP2Progress>(), BP2Service::LevelCap);
    _progressText = QString("%1/%2").arg(_shownProgress).arg(BP2Service::LevelCap);
    emit changed();
    // Without the cast, the integer division would give 0 for everything below the cap.
    emit fillBar(static_cast<float>(_shownProgress) / BP2Service::LevelCap, seconds);
}
