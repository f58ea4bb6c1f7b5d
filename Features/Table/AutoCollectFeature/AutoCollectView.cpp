#include "Features/Table/AutoCollectFeature/AutoCollectView.h"

#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"

static const QString idle = "robot_idle";
static const QString collecting = "robot_collect";
static const QString asking = "robot_2opt";

void AutoCollectView::Start()
{
    Listen<Added<AutoCollectMode>, Removed<AutoCollectMode>>(core, [this] { FollowMode(); });
    Listen<Added<AutoCollectHappened>>(core, [this] { OnAutoCollectHappened(); });
    Listen<Added<MoreThanOneOptionAvailableForAutoCollect>>(core, [this] { OnMoreThanOneOptionAvailableForAutoCollect(); });
    Listen<Added<NoWayForAutoCollect>>(core, [this] { OnNoWayForAutoCollect(); });
    Listen<Added<AutoCollectSfx>, Removed<AutoCollectSfx>>(core, [this] { FollowSfx(); });
    Listen<Added<Turn>>(game, [this] { OnTurn(); });
    ShowFace(NormalFace);
    InButton->setVisible(false);
    OutButton->setVisible(true);
}

void AutoCollectView::FollowMode()
{
    const auto isIn = core.Is<AutoCollectMode>();
    if (isIn)
        IconPanel->OpenPanel();
    else
        IconPanel->ClosePanel();
    InButton->setVisible(isIn);
    OutButton->setVisible(!isIn);
}

void AutoCollectView::FollowSfx()
{
    SfxOn->setVisible(core.Is<AutoCollectSfx>());
    SfxOff->setVisible(!core.Is<AutoCollectSfx>());
}

void AutoCollectView::OnAutoCollectHappened()
{
    Play(collecting);
    if (core.Is<AutoCollectSfx>())
        ShowFace(HappenedFace);
    PlaySound(AudioService::Clip::Collector_TwoOption, 1);
    Say(AutoCollectHappenedCustomPanel, 2);
}

void AutoCollectView::OnMoreThanOneOptionAvailableForAutoCollect()
{
    Play(asking);
    ShowFace(TwoOptFace);
    PlaySound(AudioService::Clip::Collector_Collected, 1);
    Say(MoreThanOneOptionForAutoCollectCustomPanel, 3);
}

void AutoCollectView::OnNoWayForAutoCollect()
{
    Play(idle);
    ShowFace(NoOptFace);
    Say(NoOptionForAutoCollectCustomPanel, 2);
}

void AutoCollectView::OnWhoAmIClicked()
{
    Play(asking);
    ShowFace(WhoAmIFace);
    PlaySound(AudioService::Clip::Collector_WhoAmI, 0.5f);
    Say(WhoAmIPanel, 6);
}

void AutoCollectView::OnTurn()
{
    const auto isFirst = animator->property("state").toString().isEmpty();
    Play(idle);
    if (!isFirst)
        ShowFace(Seats::IsLocalInTurn() ? LoadingFae : NormalFace);
}

void AutoCollectView::ShowFace(const QUrl& face)
{
    FaceImage->setProperty("source", face);
}

/// From the beginning, even if it plays already.
void AutoCollectView::Play(const QString& state)
{
    animator->setProperty("state", QString());
    animator->setProperty("state", state);
}

void AutoCollectView::PlaySound(AudioService::Clip clip, float volume)
{
    if (core.Is<AutoCollectSfx>())
        AudioService::instance().PlaySound(clip, volume);
}

void AutoCollectView::Say(MyCustomPanel* bubble, float seconds)
{
    if (_bubble && _bubble != bubble && _bubble->IsUp())
        _bubble->ClosePanel();
    _bubble = bubble;
    _speech = Speak(seconds);
}

Routine AutoCollectView::Speak(float seconds)
{
    if (_bubble != WhoAmIPanel) {
        co_await Until([this] { return !Banner || !Banner->IsUp(); });
        if (!Seats::IsLocalInTurn())
            co_return;
    }
    _bubble->OpenPanel();
    co_await Seconds(seconds);
    _bubble->ClosePanel();
}
