/*
 * Shows the robot's state and its remarks about automatic captures. `Start` subscribes to the
 * events. Each reported outcome goes through `Say`, which sets face, motion and sound at once and
 * leaves the speech bubble to the routine `ShowBubble`. That routine is kept in `_speech`, so that
 * a later remark or a new hand's banner can interrupt it.
 */
#include "Features/Table/AutoCollectFeature/AutoCollectView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

using Clip = AudioService::Clip;

/// The robot's animation, face and sound for each remark, and how long the speech bubble is shown. Indexed by `Remark`.
static constexpr struct {
    AutoCollectView::Motion Motion;
    const char* Face;
    // Empty for a remark without a sound, whose `Volume` is then unused.
    std::optional<Clip> Sound;
    float Volume;
    float Seconds;
} remarkStyles[] = {
    {AutoCollectView::Collect, "happened", Clip::Collector_TwoOption, 1, 2},
    {AutoCollectView::Ask, "two-options", Clip::Collector_Collected, 1, 3},
    {AutoCollectView::Idle, "no-option", {}, 0, 2},
    {AutoCollectView::Ask, "who-am-i", Clip::Collector_WhoAmI, 0.5f, 6},
};

void AutoCollectView::Start()
{
    Listen<Added<AutoCollectMode>, Removed<AutoCollectMode>>(core, [this] { ShowOrHide(); });
    Listen<Added<AutoCollectSfx>, Removed<AutoCollectSfx>>(core, [this] { emit changed(); });
    Listen<Added<AutoCollectHappened>>(core, [this] { Say(Happened); });
    Listen<Added<MoreThanOneOptionAvailableForAutoCollect>>(core, [this] { Say(MoreThanOneOption); });
    Listen<Added<NoWayForAutoCollect>>(core, [this] { Say(NoOption); });
    Listen<Added<Turn>>(game, [this] { OnTurn(); });
    Listen<Added<CurrentRoundHand>>(game, [this] { StopSpeakingForBanner(); });
}

bool AutoCollectView::IsActive() const
{
    return core.Is<AutoCollectMode>();
}

bool AutoCollectView::IsSoundOn() const
{
    return core.Is<AutoCollectSfx>();
}

void AutoCollectView::ShowOrHide()
{
    if (IsActive())
        IconPanel->OpenPanel();
    else
        IconPanel->ClosePanel();
    emit changed();
}

void AutoCollectView::OnTurn()
{
    // `_motion` is `None` only until the first turn or remark, so a first turn with no remark
    // before it leaves the face unchanged.
    const auto hasMovedBefore = _motion != None;
    _motion = Idle;
    if (hasMovedBefore)
        _face = Seats::IsLocalInTurn() ? "loading" : "normal";
    emit changed();
}

/// Closes the speech bubble when the banner of a new hand appears. The robot's introduction stays open, because the player has asked for
/// it.
void AutoCollectView::StopSpeakingForBanner()
{
    // A remark that is still waiting for the banner has no open bubble, so it isn't cancelled
    // here.
    if (!Bubble->IsUp() || _remark == WhoAmI)
        return;
    _speech.Stop();
    Bubble->ClosePanel();
}

void AutoCollectView::Say(Remark remark)
{
    const auto& [motion, face, sound, volume, seconds] = remarkStyles[remark];
    // With the sound off, a successful capture keeps the previous face, but the motion and the
    // bubble still follow.
    const auto isSilentSuccess = remark == Happened && !IsSoundOn();
    _motion = motion;
    if (!isSilentSuccess)
        _face = face;
    if (sound && IsSoundOn())
        AudioService::instance().PlaySound(*sound, volume);
    emit changed();
    // The interrupted routine no longer reaches its own `ClosePanel`, and the new one may first
    // wait for the banner, so the old bubble must be closed here.
    if (Bubble->IsUp())
        Bubble->ClosePanel();
    _speech = ShowBubble(remark, seconds);
}

Routine AutoCollectView::ShowBubble(Remark remark, float seconds)
{
    const auto isAboutTurn = remark != WhoAmI;
    if (isAboutTurn) {
        co_await Until([this] { return !Banner || !Banner->IsUp(); });
        const auto isTurnOver = !Seats::IsLocalInTurn();
        if (isTurnOver)
            co_return;
    }
    // Set only now, not in `Say`, so that `_remark` keeps describing the open bubble, which
    // `StopSpeakingForBanner` relies on.
    _remark = remark;
    emit changed();
    Bubble->OpenPanel();
    co_await Seconds(seconds);
    Bubble->ClosePanel();
}
