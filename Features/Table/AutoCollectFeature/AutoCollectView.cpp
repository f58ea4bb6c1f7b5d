#include "Features/Table/AutoCollectFeature/AutoCollectView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

using Clip = AudioService::Clip;

/// How the robot behaves with each remark, in their order.
static constexpr struct {
    AutoCollectView::Motion Motion;
    const char* Face;
    std::optional<Clip> Sound;
    float Volume;
    float Seconds;
} manners[] = {
    {AutoCollectView::Collect, "happened", Clip::Collector_TwoOption, 1, 2},
    {AutoCollectView::Ask, "two-options", Clip::Collector_Collected, 1, 3},
    {AutoCollectView::Idle, "no-option", {}, 0, 2},
    {AutoCollectView::Ask, "who-am-i", Clip::Collector_WhoAmI, 0.5f, 6},
};

void AutoCollectView::Start()
{
    Listen<Added<AutoCollectMode>, Removed<AutoCollectMode>>(core, [this] { FollowMode(); });
    Listen<Added<AutoCollectSfx>, Removed<AutoCollectSfx>>(core, [this] { emit changed(); });
    Listen<Added<AutoCollectHappened>>(core, [this] { Say(Happened); });
    Listen<Added<MoreThanOneOptionAvailableForAutoCollect>>(core, [this] { Say(MoreThanOneOption); });
    Listen<Added<NoWayForAutoCollect>>(core, [this] { Say(NoOption); });
    Listen<Added<Turn>>(game, [this] { OnTurn(); });
    Listen<Added<CurrentRoundHand>>(game, [this] { MakeWayForBanner(); });
}

bool AutoCollectView::IsIn() const
{
    return core.Is<AutoCollectMode>();
}

bool AutoCollectView::IsHeard() const
{
    return core.Is<AutoCollectSfx>();
}

void AutoCollectView::FollowMode()
{
    if (IsIn())
        IconPanel->OpenPanel();
    else
        IconPanel->ClosePanel();
    emit changed();
}

void AutoCollectView::OnTurn()
{
    if (std::exchange(_motion, Idle) != None)
        _face = Seats::IsLocalInTurn() ? "loading" : "normal";
    emit changed();
}

/// Whoever has asked the robot who it is may read on.
void AutoCollectView::MakeWayForBanner()
{
    if (!Bubble->IsUp() || _remark == WhoAmI)
        return;
    _speech.Stop();
    Bubble->ClosePanel();
}

void AutoCollectView::Say(Remark remark)
{
    const auto& [motion, face, sound, volume, seconds] = manners[remark];
    _motion = motion;
    if (remark != Happened || IsHeard())
        _face = face;
    if (sound && IsHeard())
        AudioService::instance().PlaySound(*sound, volume);
    emit changed();
    if (Bubble->IsUp())
        Bubble->ClosePanel();
    _speech = Speak(remark, seconds);
}

Routine AutoCollectView::Speak(Remark remark, float seconds)
{
    if (remark != WhoAmI) {
        co_await Until([this] { return !Banner || !Banner->IsUp(); });
        if (!Seats::IsLocalInTurn())
            co_return;
    }
    _remark = remark;
    emit changed();
    Bubble->OpenPanel();
    co_await Seconds(seconds);
    Bubble->ClosePanel();
}
