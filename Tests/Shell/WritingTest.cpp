/*
 * Types text through an on-screen keyboard and checks what reaches the game, from a finger on a
 * field to the stored name, gems or friend. The fixture adds a touch device and the keyboard to
 * the online scene, so a test can mix mouse taps with touches in the same window. Every test walks
 * through the windows in order, and each step relies on the screen that the earlier ones left
 * open.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Tests/Harness/OnlineScene.h"
#include "Tests/Harness/ScreenKeyboard.h"

#include <QClipboard>
#include <QtTest/qtesttouch.h>

namespace {

class Writing : public OnlineScene {
protected:
    /// Taps an item with a finger instead of the mouse.
    void Touch(const QString& name)
    {
        // A missing item ends only this method, since a failed ASSERT returns from the current
        // function. The test goes on with its next line.
        const auto* item = stage.Find(name);
        ASSERT_TRUE(item) << name.toStdString();
        const auto place = item->mapToScene({item->width() / 2, item->height() / 2}).toPoint();
        // Each temporary sequence sends its event when it is destroyed at the end of the
        // statement, so the press and the release arrive separately.
        QTest::touchEvent(&stage.Window, screen.get()).press(0, place);
        stage.RunFor(0.05f);
        QTest::touchEvent(&stage.Window, screen.get()).release(0, place);
        stage.RunFor(1);
    }

    const std::unique_ptr<QPointingDevice> screen{QTest::createTouchDevice()};
    ScreenKeyboard keyboard;
};

TEST_F(Writing, AWordThatTheKeyboardHasNotCommittedCounts)
{
    core.Replace<Gem>(50);
    Tap("My profile");
    Tap("Rename");
    keyboard.Type("Sara Rad");
    Touch("Use this name");
    EXPECT_EQ(core.Get<MyName>().Value, "Sara Rad");
    Tap("Close");

    core.Replace<Backend>().Replace<TitleData>(QHash<QString, QString>{{"GiftCodes", "spring_G_5"}});
    // Reading the gems here keeps the check independent of what the renaming did to the 50 gems
    // set at the start.
    const auto gems = core.Get<Gem>().Value;
    Tap("Settings");
    Tap("Enter the code");
    keyboard.Choose("spring");
    Tap("Claim");
    EXPECT_EQ(core.Get<Gem>().Value, gems + 5);
    Tap("Close");

    const auto omid = server.PlayFab().FindOrCreatePlayer("device-of-Omid");
    Tap("Friends");
    Touch("Friend's id");
    keyboard.Type(omid);
    Touch("Add");
    stage.RunFor(4);
    EXPECT_EQ(core.Count<OnlineFriend>(), 1u);
}

TEST_F(Writing, ASingleLineFieldAcceptsNoLineBreaks)
{
    Tap("My profile");
    Tap("Rename");
    keyboard.Type("Sara Rad");
    keyboard.PressEnter();
    stage.RunFor(1);
    EXPECT_EQ(core.Get<MyName>().Value, "Sara Rad");

    Tap("Rename");
    auto* field = stage.Window.activeFocusItem();
    // The field is known only as a QQuickItem, so its paste method is called by name.
    const auto paste = [field](const QString& text) {
        QGuiApplication::clipboard()->setText(text);
        QMetaObject::invokeMethod(field, "paste");
        return field->property("text");
    };
    EXPECT_EQ(paste("Omid\nRad\n"), "Omid Rad");

    // The part of pasted or typed text that doesn't fit is removed, and undoing doesn't restore it.
    field->setProperty("cursorPosition", 4);
    // The result has 5 + 16 + 4 = 25 characters. Pasting at position 4 of the 8 old characters
    // turns the line break into a space, and only 16 of the 30 letters still fit.
    const QString full = "Omid " + QString(16, 'x') + " Rad";
    EXPECT_EQ(paste('\n' + QString(30, 'x')), full);
    field->setProperty("cursorPosition", 0);
    QKeyEvent letter(QEvent::KeyPress, Qt::Key_A, {}, "a");
    QCoreApplication::sendEvent(field, &letter);
    QMetaObject::invokeMethod(field, "undo");
    EXPECT_EQ(field->property("text"), full);
}

TEST_F(Writing, TheKeyboardOpensOnlyForATextFieldAndDoesNotCoverIt)
{
    Tap("Chat room");
    Tap("Ask for permission to chat");
    ASSERT_TRUE(stage.Window.activeFocusItem()->property("preeditText").isValid()) << "a real keyboard writes at once";
    // The second window takes the activation away and gives it back, so the text field regains the
    // focus without a touch. That must not open the keyboard.
    QWindow other;
    other.show();
    stage.RunFor(0.1f);
    ASSERT_FALSE(stage.Window.isActive());
    stage.Window.requestActivate();
    stage.RunFor(0.1f);
    ASSERT_TRUE(stage.Window.isActive());
    EXPECT_EQ(keyboard.Openings(), 0);
    Touch("Message");
    EXPECT_TRUE(keyboard.IsShown());
    keyboard.Type("Hello");
    keyboard.PressEnter();
    EXPECT_EQ(stage.Find("Message")->property("text"), "");

    Tap("Friends");
    EXPECT_FALSE(keyboard.IsShown());
    Tap("Group");
    Touch("Group's name");
    keyboard.Type("Foxes");
    core.Replace<Gem>(50);
    Touch("Create group");
    stage.RunFor(4);
    ASSERT_TRUE(stage.Find("Message"));
    EXPECT_FALSE(keyboard.IsShown());

    Tap("My friends");
    server.PlayFab().SetPlayer(server.PlayFab().FindOrCreatePlayer("device-of-Omid"), "DisplayName", "Omid");
    BackendService::AddFriend(
        {server.PlayFab().FindOrCreatePlayer("device-of-Omid")}, [](const auto&) { core.Create<UpdateFriendList>(); });
    stage.RunFor(2);
    Tap("Options for Omid");
    Tap("Chat with Omid");
    EXPECT_TRUE(keyboard.IsShown());
    const auto* field = stage.Find("Message");
    EXPECT_EQ(keyboard.Field(), field->mapRectToScene({0, 0, field->width(), field->height()}));
}

} // namespace
