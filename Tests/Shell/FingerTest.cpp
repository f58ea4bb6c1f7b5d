/*
 * Drives the settings window with synthetic touch events and checks what taps, drags, flicks and a
 * second finger do to its list, a switch and its text field. The fixture opens the window and
 * finds the flickable that holds the rows; Drag and Swipe then mix touch events with simulated
 * time, so that the scene runs between the moves. A finger put down by Drag stays down, and the
 * test must itself continue or lift it. Positions are in scene coordinates, and a negative
 * distance moves the finger up, which raises contentY.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Tests/Harness/OnlineScene.h"
#include "Tests/Harness/ScreenKeyboard.h"
#include "Tests/Harness/Windows/SeasonedGame.h"

#include <QtTest/qtesttouch.h>

namespace {

/// A test fixture that touches the settings window, which is long and has switches and a text field.
class Finger : public OnlineScene {
protected:
    void SetUp() override
    {
        OnlineScene::SetUp();
        core.Replace<Backend>().Replace<TitleData>(QHash<QString, QString>{{"GiftCodes", "spring_G_5"}});
        Tap("Settings");
        settings = SeasonedGame::WindowCalled("settings");
        // Climbs from a row to the list around it. The loop has no other end, so "Sound" must lie
        // inside a flickable.
        for (list = stage.Find("Sound"); !list->inherits("QQuickFlickable");)
            list = list->parentItem();
    }

    static QPoint MiddleOf(const QQuickItem* item) { return item->mapToScene(item->boundingRect().center()).toPoint(); }

    /// Drags a finger vertically, without lifting it.
    void Drag(QPoint from, int down)
    {
        QTest::touchEvent(&stage.Window, screen.get()).press(0, from);
        for (int step = 1; step <= 10; ++step) {
            stage.RunFor(0.02f);
            // Multiplying before dividing keeps the rounding from adding up: for 45 pixels the
            // first move is 4, and the tenth is exactly 45.
            QTest::touchEvent(&stage.Window, screen.get()).move(0, from + QPoint(0, down * step / 10));
        }
        stage.RunFor(0.02f);
    }

    void Swipe(QPoint from, int down, float pause = 1)
    {
        // With a distance of 0 this is a tap: the finger goes down, rests for about 0.22 seconds
        // and lifts at the same point.
        Drag(from, down);
        QTest::touchEvent(&stage.Window, screen.get()).release(0, from + QPoint(0, down));
        stage.RunFor(pause);
    }

    double Scrolled() const { return list->property("contentY").toDouble(); }

    const std::unique_ptr<QPointingDevice> screen{QTest::createTouchDevice()};
    ScreenKeyboard keyboard;
    const MyCustomPanel* settings = nullptr;
    QQuickItem* list = nullptr;
};

TEST_F(Finger, ClosesAWindowByATapBesideIt)
{
    Swipe({20, 900}, -200);
    EXPECT_TRUE(settings->IsUp());
    // The finger ends where it began, so the distance between press and release is zero. The path
    // between them must still make it a drag.
    Drag({20, 900}, 200);
    QTest::touchEvent(&stage.Window, screen.get()).release(0, {20, 900});
    stage.RunFor(1);
    EXPECT_TRUE(settings->IsUp()) << "down and back";
    Swipe({20, 900}, 0);
    EXPECT_FALSE(settings->IsUp());
}

TEST_F(Finger, TapsNothingWhenItDragsAListBeyondItsEnd)
{
    const auto before = core.Is<SettingSound>();
    for (const auto down : {40, 60, 90}) {
        Swipe(MiddleOf(stage.Find("Sound")), down);
        EXPECT_EQ(core.Is<SettingSound>(), before) << down;
        EXPECT_EQ(Scrolled(), 0);
    }
    // The second that ends this drag lets the list settle, so the following touch is an ordinary
    // tap and must flip the switch.
    Swipe(MiddleOf(stage.Find("Sound")), 90);
    Swipe(MiddleOf(stage.Find("Sound")), 0);
    EXPECT_NE(core.Is<SettingSound>(), before) << "a tap after the list has sprung back";
}

TEST_F(Finger, OpensTheKeyboardByATapAnywhereInTheField)
{
    list->setProperty("contentY", 800);
    stage.RunFor(0.1f);
    const auto* field = stage.Find("Enter the code")->parentItem();
    Swipe(MiddleOf(field), -150);
    EXPECT_GT(Scrolled(), 800);
    EXPECT_FALSE(keyboard.IsShown());
    // Aims just inside the top left corner of the field, away from its text.
    Swipe(field->mapToScene({8, 8}).toPoint(), 0);
    EXPECT_TRUE(keyboard.IsShown());
}

TEST_F(Finger, OpensNoKeyboardWhenItStopsAList)
{
    // Start the scrolling directly, because its speed after a swipe depends on how busy the machine is.
    QMetaObject::invokeMethod(list, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, -3000));
    stage.RunFor(0.1f);
    // If the list had already stopped, the touch would be an ordinary tap in the field and would
    // prove nothing.
    ASSERT_TRUE(list->property("moving").toBool());
    Swipe(MiddleOf(stage.Find("Enter the code")->parentItem()), 0);
    EXPECT_FALSE(keyboard.IsShown());
}

TEST_F(Finger, KeepsScrollingWhileAnotherFingerTouches)
{
    const auto start = MiddleOf(stage.Find("Sound"));
    const QPoint besideTheSheet(20, 900);
    Drag(start, -200);
    const auto before = Scrolled();
    EXPECT_GT(before, 100);
    QTest::touchEvent(&stage.Window, screen.get()).stationary(0).press(1, besideTheSheet);
    stage.RunFor(1);
    // The first finger goes from 200 to 300 pixels above its start, so the list must follow by
    // exactly 100, although a second finger came down in between.
    QTest::touchEvent(&stage.Window, screen.get()).move(0, start - QPoint(0, 300)).stationary(1);
    stage.RunFor(0.1f);
    EXPECT_EQ(Scrolled(), before + 100);
}

TEST_F(Finger, HandsAListOverToTheNextFinger)
{
    const auto start = MiddleOf(stage.Find("Sound"));
    Drag(start, 200);
    EXPECT_LT(Scrolled(), 0);
    QTest::touchEvent(&stage.Window, screen.get()).stationary(0).press(1, start);
    stage.RunFor(0.05f);
    // From here on the second finger is alone. Its moves, 300 pixels in all, must pull the list
    // back from beyond its top and scroll it.
    QTest::touchEvent(&stage.Window, screen.get()).release(0, start + QPoint(0, 200)).stationary(1);
    for (int step = 1; step <= 10; ++step) {
        stage.RunFor(0.02f);
        QTest::touchEvent(&stage.Window, screen.get()).move(1, start - QPoint(0, 30 * step));
    }
    EXPECT_GT(Scrolled(), 100);
    QTest::touchEvent(&stage.Window, screen.get()).release(1, start - QPoint(0, 300));
    EXPECT_TRUE(stage.RunUntil([this] { return !list->property("moving").toBool(); }, 5));
}

} // namespace
