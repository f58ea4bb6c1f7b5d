/*
 * Checks that panels end fully open or closed whatever the animation, the timing or the
 * interruption, and that they share the dimming, the delays and the footer. The fixture `Panels`
 * fills `PanelsManager::instance()` with places and images of its own, and `ExpectOpen` and
 * `ExpectClosed` judge a panel together with the interaction block in `core`. Its tests set up a
 * panel, let one step pass, and only then open or close it and advance the time. The last test
 * drives the real scene through `Stage`, with a `Net` beneath the windows to catch stray taps.
 */
#include "Engine/ItemTree.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/World.h"

#include <QMouseEvent>

namespace {

using Way = MyCustomPanel::OpeningEnum;
using Side = MyCustomPanel::PanelMovingPatternEnum;

/// A test fixture with a screen of 100 × 100, and with the positions and the dimming that panels share.
class Panels : public World {
protected:
    Panels()
    {
        // The manager owns this item, which in turn owns what the helpers create inside it, so
        // nothing here is deleted by hand.
        screen = new QQuickItem(&PanelsManager::instance());
        auto& places = PanelsManager::instance();
        // In order: the centre, then the places to the left, above, to the right and below. A
        // panel that moves `FromRight` starts at the fourth, (100, 0).
        places.MovingPanels = {ItemAt(0, 0), ItemAt(-100, 0), ItemAt(0, -100), ItemAt(100, 0), ItemAt(0, 100)};
        // The loop takes the addresses of the two pointers because it replaces the pointers
        // themselves.
        for (auto* dimming : {&places.SharedBlackImage, &places.FadingBlackImage}) {
            *dimming = ItemAt(0, 0);
            (*dimming)->setOpacity(0);
        }
    }

    QQuickItem* ItemAt(double x, double y) const
    {
        auto* item = new QQuickItem(screen);
        item->setPosition({x, y});
        item->setSize({100, 100});
        return item;
    }

    MyCustomPanel* Panel(Way open = Way::Scale, Way close = Way::Scale) const
    {
        auto* panel = new MyCustomPanel(screen);
        panel->setSize({100, 100});
        panel->BlackImage = new QQuickItem(panel);
        panel->PanelOpenAnimation = open;
        panel->PanelCloseAnimation = close;
        panel->HideOnStart = true;
        // Both checks below also read `BlockObjectInteraction`, so the panel has to take part in
        // the blocking.
        panel->IsBlockingObjectInteraction = true;
        return panel;
    }

    static void ExpectOpen(const MyCustomPanel* panel)
    {
        EXPECT_TRUE(panel->IsOpen && panel->isVisible() && panel->isEnabled());
        EXPECT_EQ(panel->acceptedMouseButtons(), Qt::NoButton) << "what is inside gets the taps";
        EXPECT_EQ(panel->scale(), 1);
        EXPECT_EQ(panel->opacity(), 1);
        EXPECT_EQ(panel->position(), QPointF(0, 0));
        EXPECT_TRUE(core.Is<BlockObjectInteraction>());
    }

    static void ExpectClosed(const MyCustomPanel* panel)
    {
        EXPECT_FALSE(panel->IsOpen || panel->isVisible());
        EXPECT_FALSE(core.Is<BlockObjectInteraction>());
        EXPECT_EQ(PanelsManager::instance().SharedBlackImage->opacity(), 0);
    }

    QQuickItem* screen;
};

struct Ways {
    Way Open;
    Way Close;
    bool AlsoFades;
    bool SharesDimming;
};

// GoogleTest finds this function through the namespace of `Ways` and prints parameters with it, so
// the two have to stay together.
void PrintTo(const Ways& ways, std::ostream* out)
{
    const auto nameOf = [](Way way) { return QMetaEnum::fromType<Way>().valueToKey(static_cast<int>(way)); };
    *out << nameOf(ways.Open) << " in, " << nameOf(ways.Close) << " out" << (ways.AlsoFades ? ", also fades" : "")
         << (ways.SharesDimming ? ", shares dimming" : "");
}

class EveryPanel : public Panels, public testing::WithParamInterface<Ways> { };

TEST_P(EveryPanel, EndsInTheLastRequestedState)
{
    auto* panel = Panel(GetParam().Open, GetParam().Close);
    panel->PanelMovingPattern = Side::FromRight;
    panel->AlsoFades = GetParam().AlsoFades;
    panel->UsesSharedBlackImage = GetParam().SharesDimming;
    // `HideOnStart` must have taken effect by the end of this step.
    Step();
    ExpectClosed(panel);

    // The seconds between the calls. Only the first pause is long enough for the animations to end.
    for (const auto pause : {1.f, 0.1f, 0.2f, 0.3f}) {
        // With a pause of 0.1 s, the requests to open, close and open again come at 0, 0.1 and 0.2
        // s, so the last two interrupt an animation. The panel then gets 1 s to settle and must be
        // open. The second half mirrors this and must end closed.
        panel->OpenPanel();
        RunFor(pause);
        panel->ClosePanel();
        RunFor(pause);
        panel->OpenPanel();
        RunFor(1);
        ExpectOpen(panel);
        panel->ClosePanel();
        RunFor(pause);
        panel->OpenPanel();
        RunFor(pause);
        panel->ClosePanel();
        RunFor(1);
        ExpectClosed(panel);
    }
}

// The last two rows mix the ways: a panel that faded out, for example, must come back with full
// opacity although it opens by scaling. `Way::Animation` has no row, since such a panel waits for
// `OnOpeningAnimationFinished`, which this test does not call.
INSTANTIATE_TEST_SUITE_P(, EveryPanel,
    testing::Values(Ways{Way::Scale, Way::Scale, false, false}, Ways{Way::Scale, Way::Scale, true, true},
        Ways{Way::Fade, Way::Fade, false, false}, Ways{Way::Move, Way::Move, true, false}, Ways{Way::Move, Way::Move, false, true},
        Ways{Way::Scale, Way::Fade, false, true}, Ways{Way::Fade, Way::Scale, false, false}),
    NamedByParameter);

TEST_F(Panels, CrossTheScreen)
{
    auto* panel = Panel(Way::Move, Way::Move);
    panel->PanelMovingPattern = Side::FromRight;
    // Linear movement is even, so the panel is still right of the centre 0.1 s into the opening,
    // and already left of it 0.4 s into the closing.
    panel->PanelOpeningEases = panel->PanelClosingEases = QEasingCurve::Linear;
    Step();
    panel->OpenPanel();
    RunFor(0.1f);
    EXPECT_GT(panel->x(), 0);
    RunFor(1);
    EXPECT_EQ(panel->x(), 0);
    panel->ClosePanel();
    RunFor(0.4f);
    EXPECT_LT(panel->x(), 0);
    RunFor(1);
    // The panel left on the left side, but rests on the right again, where the next opening
    // starts.
    EXPECT_EQ(panel->x(), 100);
}

TEST_F(Panels, ShareOneDimmingBehindTheTopmostPanel)
{
    auto& places = PanelsManager::instance();
    for (int layer = 0; layer < 4; ++layer)
        places.Layers << ItemAt(0, 0);
    // Each panel opens beneath the previous one, except for the second panel.
    using enum MyCustomPanel::Layers;
    for (const auto layer : {Exits, Exits, Questions, Windows}) {
        auto* panel = Panel();
        panel->Layer = layer;
        panel->UsesSharedBlackImage = true;
        Step();
        panel->OpenPanel();
        RunFor(1);
    }
    // A copy, so that the indices below keep their meaning while panels close. They close from the
    // top down: the second panel lies above the first, and the other two lie beneath both.
    const auto opened = places.OpenPanels;
    for (const auto place : {1, 0, 2, 3}) {
        // Later siblings are drawn over earlier ones, so an index that is one less puts the image
        // directly behind the panel.
        const auto around = opened[place]->parentItem()->childItems();
        EXPECT_EQ(around.indexOf(places.SharedBlackImage) + 1, around.indexOf(opened[place])) << place;
        opened[place]->ClosePanel();
        RunFor(1);
    }
    EXPECT_EQ(places.SharedBlackImage->opacity(), 0);
}

TEST_F(Panels, ACustomAnimationFinishesTheOpening)
{
    auto* panel = Panel(Way::Animation, Way::Fade);
    Step();
    panel->OpenPanel();
    RunFor(1);
    EXPECT_FALSE(panel->IsOpen);
    panel->OnOpeningAnimationFinished();
    ExpectOpen(panel);
    panel->ClosePanel();
    RunFor(1);
    ExpectClosed(panel);
}

TEST_F(Panels, CanOpenAndCloseAfterADelay)
{
    auto* panel = Panel();
    Step();
    panel->OpenAfterDelay(2);
    RunFor(1.9f);
    EXPECT_TRUE(panel->isVisible());
    EXPECT_EQ(panel->scale(), 0);
    RunFor(1);
    ExpectOpen(panel);

    // Counted from here, the delayed closing is due at 2 s, `ClosePanel` comes at 1 s and
    // `OpenPanel` at 1.9 s. The check at 3.9 s would find the panel closed if the delayed request
    // were still pending.
    panel->CloseAfterDelay(2);
    RunFor(1);
    panel->ClosePanel();
    RunFor(0.9f);
    // Open the panel again before the delayed closing is due. `ClosePanel` has already closed the panel, so the delayed closing must not
    // close it again.
    panel->OpenPanel();
    RunFor(2);
    ExpectOpen(panel);
}

TEST_F(Panels, UnblockTheCardsAfterADelay)
{
    auto* panel = Panel();
    panel->TurnObjectInteractionWithDelay = true;
    Step();
    // Counted from the first opening, `ClosePanel` is called at 0.5 and 1.7 s, and the checks come
    // at 4.1 and 4.5 s. The block must therefore end between 2.4 and 2.8 s after the second call,
    // which leaves time for the animation before the delay. A delay left over from the first
    // closing would end 1.2 s earlier and fail the first check.
    for (int i = 0; i < 2; ++i) {
        panel->OpenPanel();
        RunFor(0.5f);
        panel->ClosePanel();
        RunFor(0.7f);
    }
    // Wait until the 2 s delay after the first closing has passed, but not the one after the second.
    RunFor(1.7f);
    EXPECT_TRUE(core.Is<BlockObjectInteraction>());
    RunFor(0.4f);
    EXPECT_FALSE(core.Is<BlockObjectInteraction>());
}

TEST_F(Panels, NameTheMissingRequirement)
{
    auto* panel = Panel();
    QStringList told;
    const auto listener
        = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { told += popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    Step();
    panel->OpenPanelAfterInternetCheck();
    panel->OpenPanelAfterPlusCheck();
    RunFor(1);
    EXPECT_EQ(told, QStringList({"You need internet for this.", "You need a Plus subscription for this"}));
    ExpectClosed(panel);

    core.Set<InternetAvailable>();
    // A call by name succeeds only if Qt's meta-object system knows the method, which a plain C++
    // call would not show.
    EXPECT_TRUE(QMetaObject::invokeMethod(panel, "OpenPanelAfterInternetCheck")) << "a scene may call it";
    RunFor(1);
    ExpectOpen(panel);
}

TEST_F(Panels, OnlyOneFooterPanelStaysOpen)
{
    auto& menu = MenuClass::instance();
    for (const auto* name : {"shop", "profile"}) {
        auto* panel = Panel();
        panel->setObjectName(name);
        menu.FooterPanels += panel;
    }
    Step();
    // The click names the panel that is about to open, so in the second round "shop" has to make
    // room for "profile".
    for (auto* panel : menu.FooterPanels) {
        menu.OnFooterPanelClicked(panel->objectName());
        panel->OpenPanel();
        RunFor(1);
    }
    EXPECT_FALSE(menu.FooterPanels[0]->IsOpen);
    EXPECT_TRUE(menu.FooterPanels[1]->IsOpen);
}

/// Returns the panel's visible close button, or null.
QQuickItem* CrossOf(const MyCustomPanel* panel)
{
    for (auto* item : ItemsInside<QQuickItem>(panel))
        if (item->objectName() == "Close" && item->isVisible())
            return item;
    return nullptr;
}

/// An item between the menu and the windows, which counts the taps that the windows let through.
struct Net : QQuickItem {
    Net()
    {
        auto& windows = PanelsManager::instance();
        // `stackBefore` works only between siblings, so the parent has to be set first.
        setParentItem(windows.parentItem());
        stackBefore(&windows);
        setSize(windows.size());
        setAcceptedMouseButtons(Qt::LeftButton);
    }
    // The base class would ignore the event and let it travel on. Here it stays accepted, so the
    // press ends at this item.
    void mousePressEvent(QMouseEvent* /*event*/) override { ++Caught; }

    int Caught = 0;
};

/// Opens the windows of the real scene twice, and closes them first with the close button and then with a tap beside them, if possible. A
/// tap beside a window that is still opening must not close it, and taps on a closing window must not reach the menu.
TEST(Windows, OpenAndCloseAgainAndAgain)
{
    auto stage = std::make_unique<Stage>();
    ASSERT_TRUE(stage->GoToMenu());
    auto net = std::make_unique<Net>();
    auto* beside = PanelsManager::instance().UiPositions.last();
    for (auto* panel : Stage::ClosedWindows()) {
        SCOPED_TRACE(panel->objectName().toStdString());
        for (const auto usesCross : {true, false}) {
            panel->OpenPanel();
            stage->RunFor(0.1f);
            stage->Tap(beside);
            stage->RunFor(0.5f);
            EXPECT_TRUE(panel->IsOpen && panel->isEnabled());
            EXPECT_EQ(panel->scale(), 1);
            EXPECT_EQ(panel->opacity(), 1);

            // Marks the centre of the open panel. The point is taken before the closing, during
            // which the panel may shrink or move away.
            QQuickItem middle(stage->Window.contentItem());
            middle.setPosition(panel->mapToScene(panel->boundingRect().center()));
            // Panels without `ClickBlackImageToClose` are closed by a call. Those in `Pages` are
            // closed by their button in both rounds, the others by the button first and by a tap
            // beside them in the second round.
            if (!panel->ClickBlackImageToClose)
                panel->ClosePanel();
            else
                stage->Tap(usesCross || panel->Layer == MyCustomPanel::Layers::Pages ? CrossOf(panel) : beside);
            // The count restarts after the closing tap, so it covers only the taps made while the
            // panel disappears. Panels in `Own` skip the loop.
            for (net->Caught = 0; panel->isVisible() && panel->Layer != MyCustomPanel::Layers::Own; stage->RunFor(0.05f))
                stage->Tap(&middle);
            EXPECT_EQ(net->Caught, 0);
            stage->RunFor(1);
            EXPECT_FALSE(panel->IsOpen || panel->isVisible());
        }
    }
    EXPECT_FALSE(PanelsManager::instance().SharedBlackImage->isVisible());
    // No fixture cleans up after this test. The net goes before the scene it sits in, and the
    // shared entities of `core` and `game` go last, so that they do not leak into the next test.
    net.reset();
    stage.reset();
    core.Clear();
    game.Clear();
}

} // namespace
