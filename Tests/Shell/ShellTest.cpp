/*
 * Tests what surrounds the card game: the passcode, the test tools, and the real scene with its
 * loading screen, introduction, windows, languages and touch input. The passcode and the tools run
 * in a bare World, where handlers are called directly. The Shell tests load the whole scene in a
 * Stage, go to the menu, find items by their names and let simulated time pass before they look at
 * the result. The components in core and game are shared by the whole process, so the Shell
 * fixture clears them after each test.
 */
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Engine/SceneLoad.h"
#include "Engine/Tween.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/LanguageFeature/LanguageService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"
#include "Features/Shell/PanelsPasswordFeature/PanelPasswordsView.h"
#include "Features/Shell/TestTools/TestOperations.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Shell/TipsFeature/TipView.h"
#include "Tests/Harness/Props.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"
#include "Tests/Harness/World.h"

#include <QAccessible>
#include <QThread>
#include <QtTest/qtesttouch.h>

namespace {

// The passcode

class Passcode : public World {
protected:
    Passcode() { Begin(); }

    // Builds a new keypad whose panel is its child. HideOnStart has to be set before the first
    // step, in which the panel may already start.
    void Begin()
    {
        keypad = new PanelPasswordsView;
        keypad->PasswordsPanel = new MyCustomPanel(keypad);
        keypad->PasswordsPanel->HideOnStart = true;
        Step(2);
    }

    // Acts like closing and reopening the game: the preferences remain, and keypad then points to
    // a new view, so a pointer taken before must not be used afterwards.
    void OpenAgain()
    {
        Restart();
        Begin();
    }

    void Type(const QString& digits)
    {
        for (const auto digit : digits)
            keypad->OnPasscodeKeysClicked(digit.digitValue());
        Step();
    }

    // Takes the whole way through the settings: open, type, set and confirm. A passcode that is
    // too short leaves the panels unlocked.
    void Choose(const QString& digits)
    {
        keypad->OnOpenFromSettingsClicked();
        Type(digits);
        keypad->OnSetThisPasswordClicked();
        keypad->OnAreYouSureYesClicked();
        Step(2);
    }

    bool OpensChat(const QString& digits)
    {
        // Compares the number of requests before and after, so one that is already there doesn't
        // count.
        const auto before = core.Count<OnPublicChatRoomPanelClicked>();
        core.Create<ShowPasswordPanel>(PasscodeGuards::ChatRoom);
        Step();
        // Doesn't use Type, because that ends with a step, after which the request could already
        // have gone. It is counted first, and the step follows.
        for (const auto digit : digits)
            keypad->OnPasscodeKeysClicked(digit.digitValue());
        const auto opens = core.Count<OnPublicChatRoomPanelClicked>() > before;
        Step();
        return opens;
    }

    PanelPasswordsView* keypad;
};

TEST_F(Passcode, LocksAndUnlocksTheChat)
{
    Choose("123");
    EXPECT_FALSE(core.Is<LockedPanels>());
    // The fifth digit is ignored, so the passcode is 1234, as the attempts below show.
    Choose("12345");
    EXPECT_TRUE(core.Is<LockedPanels>());
    const auto stored = Preferences::Text("CurrentPanelPassword");
    // The digits may appear in the stored digest by chance, but not as a separate part.
    EXPECT_FALSE(stored.isEmpty() || stored.split('-').contains("1234"));

    OpenAgain();
    EXPECT_TRUE(core.Is<LockedPanels>());
    EXPECT_FALSE(OpensChat("4321"));
    EXPECT_TRUE(OpensChat("1234"));
    // The right passcode also sets the number of wrong tries, one so far, back to 0.
    EXPECT_EQ(Preferences::Int("PasswordTries"), 0);

    // The player removes the passcode, and then chooses the same digits again.
    keypad->OnOpenFromSettingsClicked();
    Type("1234");
    EXPECT_FALSE(core.Is<LockedPanels>());
    Choose("1234");
    // The same digits must give a different stored text, so equal passcodes can't be recognised by
    // comparing what is stored.
    EXPECT_NE(Preferences::Text("CurrentPanelPassword"), stored);
}

TEST_F(Passcode, IsLockedUntilAnAdministratorResetsIt)
{
    Choose("1234");
    // Four wrong tries before the restart and one after it make five. From then on even the right
    // passcode is refused, so the count must survive a restart.
    for (int i = 0; i < 4; ++i)
        EXPECT_FALSE(OpensChat("0000"));
    OpenAgain();
    EXPECT_FALSE(OpensChat("0000"));
    OpenAgain();
    EXPECT_FALSE(OpensChat("1234"));

    TestServer server;
    // The reset arrives as user data of the player. It has to be written back as done, and at
    // first both ways of writing fail.
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"ResetPanelPasswords", "1"}});
    server.Fail("/Client/UpdateUserData", Local::Failure::Error());
    server.Fail("/v2/storage", Local::Failure::Error());
    const auto load = [&] { OpenAgain(); };
    load();
    RunFor(1);
    // While the reset can't be confirmed to the server the lock stays, but the loading overlay
    // must not stay with it.
    EXPECT_TRUE(core.Is<LockedPanels>());
    EXPECT_FALSE(core.Is<GlobalLoading>());
    server.StopFailing();
    load();
    RunFor(1);
    EXPECT_FALSE(core.Is<LockedPanels>() || core.Is<GlobalLoading>());

    // The reset has been used up by now. A new passcode must survive the next load, or the same
    // reset would remove it again.
    load();
    RunFor(1);
    Choose("1234");
    load();
    RunFor(1);
    EXPECT_TRUE(OpensChat("1234"));
}

// Test tools

class Tools : public World, public testing::WithParamInterface<bool> { };

// Runs once with debug mode and once without. Each tool must have its effect in the first case and
// none in the second.
TEST_P(Tools, WorkInDebugModeOnly)
{
    const auto isDebugMode = GetParam();
    GameController::instance().IsDebugMode = isDebugMode;
    core.Replace<CurrentLanguage>(GameLanguage::English);
    Step();
    // Gives DelPrefs something to delete. It comes last, after the tools whose effects are
    // components.
    Preferences::Set("Kept", 1);
    TestOperations::TestIncreaseCredit();
    TestOperations::TestIncreaseGem();
    TestOperations::TestGamePoints();
    TestOperations::TestCreatePlayerDisconnected();
    TestOperations::OnTestLanguage();
    TestOperations::DelPrefs();
    // The flag turns into a number in these comparisons: one request in debug mode, none
    // otherwise.
    EXPECT_EQ(core.Count<IncreaseCredit>(), isDebugMode);
    EXPECT_EQ(core.Count<IncreaseGem>(), isDebugMode);
    // The points belong to the match, so they are looked for in game and not in core.
    EXPECT_EQ(game.Count<GamePointsReceived>(), isDebugMode);
    EXPECT_EQ(core.Has<PlayerDisconnected>(), isDebugMode);
    EXPECT_EQ(core.Get<CurrentLanguage>().Language, isDebugMode ? GameLanguage::Farsi : GameLanguage::English);
    EXPECT_EQ(Preferences::Has("Kept"), !isDebugMode);
}

INSTANTIATE_TEST_SUITE_P(, Tools, testing::Bool(), [](const auto& info) { return info.param ? "DebugMode" : "ReleaseMode"; });

// The real scene

class Shell : public testing::Test {
protected:
    Shell()
    {
        // The preferences must be open before the stage is built, because the scene depends on
        // them from its start.
        Preferences::Open({});
        stage = std::make_unique<Stage>();
    }
    ~Shell() override
    {
        // The stage goes first, so that no item of the scene still uses the routines, tweens and
        // components that are cleared after it.
        stage.reset();
        Routine::StopAll();
        Tween::StopAll();
        core.Clear();
        game.Clear();
    }

    std::unique_ptr<Stage> stage;
};

TEST_F(Shell, TheLoadingScreenHidesTheUnfinishedScene)
{
    // The corner of the loading screen is green. An open window would darken it.
    const auto isGreen = [&] { return stage->Picture().pixelColor(4, 4).green() > 45; };
    // Looks at the picture after every single frame until nothing loads any more. A do loop makes
    // sure that at least one frame is checked.
    do {
        QCoreApplication::processEvents();
        stage->Window.Step(stage->FrameLength);
        ASSERT_TRUE(isGreen());
    } while (SceneLoad::IsAnyRunning());
}

TEST_F(Shell, TheLoadingScreenBlocksTapsAndTheMenuFadesIn)
{
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("Continue without internet"); }, 60));
    const auto* bars = MenuClass::instance().HeaderAndFoooterMenuParent;
    auto* button = stage->Find("Continue without internet");
    // All three taps come without a frame between them. The second repeats the first, and the
    // third aims at a menu button that the loading screen still covers.
    stage->Tap(button);
    stage->Tap(button);
    stage->Tap(bars->findChild<QQuickItem*>("Play"));

    auto shown = 0.0;
    // Checks in every frame that the menu never becomes fainter, remembers the opacity for the
    // next frame, and is done at full opacity.
    const auto isThere = [&] {
        EXPECT_GE(bars->opacity(), shown);
        return (shown = bars->opacity()) == 1;
    };
    EXPECT_LT(bars->opacity(), 0.1);
    EXPECT_TRUE(stage->RunUntil(isThere, 10));
    // If the early tap on "Play" had counted, a match would be running now instead of the menu.
    EXPECT_TRUE(core.Is<OnMainMenu>() && MenuClass::instance().IsAtHome());
    EXPECT_EQ(Preferences::Text("Lang"), "English");
}

TEST_F(Shell, AsksWhetherToCloseTheGameOnlyAtTheMenu)
{
    const auto isAsked = [&] { return stage->Find("Close the game?") != nullptr; };
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("Continue without internet"); }, 60));
    // The loading screen is still up, so the key must not bring the question.
    stage->PressBackKey();
    EXPECT_FALSE(isAsked());
    ASSERT_TRUE(stage->GoToMenu());
    stage->PressBackKey();
    EXPECT_TRUE(isAsked());
    // A match that starts while the question is open must take it away.
    Players::StartGame(TypeOfGame::Charbarg);
    stage->RunFor(1);
    EXPECT_FALSE(isAsked());
}

TEST_F(Shell, IntroducesNewcomersOnce)
{
    stage->FinishLoading();
    // The default of -1 tells a missing step from step 0, which must already be stored when the
    // loading ends.
    EXPECT_EQ(Preferences::Int("FirstTimeStep", -1), 0);
    const auto place = [&](const char* name) { return stage->Find(name)->mapToScene({0, 0}); };
    // The button has to stay in the same place on all three pages, so that a player can tap
    // through them without moving the finger.
    const auto ofNext = place("Next");
    for (const auto* panel : {"first-welcome", "first-taking", "first-special"}) {
        EXPECT_TRUE(stage->Find(panel)) << panel;
        EXPECT_EQ(place("Next"), ofNext) << panel;
        stage->Tap("Next");
        stage->RunFor(1);
    }
    EXPECT_TRUE(stage->Tap("Let's play"));
    stage->RunFor(1);
    // Announces the end of the menu animation once more. The introduction is over at step 5, so
    // this must not bring up another page.
    core.Set<MenuAnimationFinished>();
    stage->RunFor(1);
    EXPECT_FALSE(stage->Find("first-points"));
    EXPECT_EQ(Preferences::Int("FirstTimeStep"), 5);
}

TEST_F(Shell, IntroducesNewcomersBeforeTheyCanPlay)
{
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("Continue without internet"); }, 60));
    stage->Tap("Continue without internet");
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("Play"); }, 10));
    const auto isWelcomed = [&] { return stage->Find("first-welcome") != nullptr; };
    // Tries to tap "Play" in each frame until the welcome appears or the tap fails. This looks for
    // a gap between the arrival of the menu and the introduction.
    EXPECT_TRUE(stage->RunUntil([&] { return isWelcomed() || !stage->Tap("Play"); }, 3));
    stage->RunFor(1);
    EXPECT_TRUE(isWelcomed());
    EXPECT_TRUE(core.Is<OnMainMenu>());
}

TEST_F(Shell, ResumesAnInterruptedIntroduction)
{
    // Step 0 belongs to the welcome, so step 1 must continue with the second page. Showing the
    // page must not advance the step.
    Preferences::Set("FirstTimeStep", 1);
    stage->FinishLoading();
    EXPECT_TRUE(stage->Find("first-taking"));
    EXPECT_EQ(Preferences::Int("FirstTimeStep"), 1);
}

TEST_F(Shell, SettingsCanBeChangedByTouch)
{
    stage->GoToMenu();
    stage->Tap("Settings");
    stage->RunFor(1);
    stage->Tap("Sound");
    EXPECT_FALSE(core.Is<SettingSound>());
    stage->Tap("Music");
    EXPECT_FALSE(core.Is<SettingMusic>());
    stage->Tap("Cassino");
    EXPECT_EQ(core.Get<GameType>().value, TypeOfGame::Cassino);
    // Arabic is written from right to left, but the button that was just tapped must not jump
    // away. Fewer than 10 pixels, horizontal and vertical shift added, are allowed.
    const auto place = stage->Find("العربية")->mapToScene({0, 0});
    stage->Tap("العربية");
    stage->RunFor(1);
    EXPECT_EQ(core.Get<CurrentLanguage>().Language, GameLanguage::Arabic);
    EXPECT_LT((stage->Find("العربية")->mapToScene({0, 0}) - place).manhattanLength(), 10);
}

TEST_F(Shell, WorksWithAScreenReader)
{
    stage->GoToMenu();
    core.Replace<CurrentLanguage>(GameLanguage::Farsi);
    stage->RunFor(0.1f);
    QQuickItem* item = nullptr;
    // Finds the item by name and climbs to the nearest ancestor that a screen reader can reach.
    // That ancestor stays in item for the caller, or null if there is none, until the next call.
    const auto meet = [&](const char* name) {
        item = stage->Find(name);
        while (item && !QAccessible::queryAccessibleInterface(item))
            item = item->parentItem();
        return QAccessible::queryAccessibleInterface(item);
    };
    // Does what a screen reader does: it performs the first action of the widget without any
    // touch, so what covers the item can't intercept it.
    const auto press = [&](QAccessibleInterface* widget) {
        auto* actions = widget->actionInterface();
        actions->doAction(actions->actionNames().first());
        stage->RunFor(1);
    };
    const std::tuple<const char*, QString, const char*> ways[] = {
        {"Collection", "کلکسیون", "collection"},
        {"Settings", "تنظیمات", "settings"},
        {"Rules", "قوانین بازی", "rules"},
    };
    for (const auto& [name, heard, window] : ways) {
        SCOPED_TRACE(name);
        auto* button = meet(name);
        ASSERT_TRUE(button);
        EXPECT_EQ(button->text(QAccessible::Name), heard);
        // Item is still the button here, since the window is met later. A disabled button must
        // ignore the action just as it ignores a tap.
        item->setEnabled(false);
        press(button);
        EXPECT_FALSE(stage->Find(window));
        item->setEnabled(true);
        press(button);
        ASSERT_TRUE(stage->Find(window));
        EXPECT_EQ(meet(window)->text(QAccessible::Name), heard);
    }
    // The three windows have stayed open on top of each other, and the rules cover the settings.
    // The switch must ignore the action until "Close" has removed the rules.
    press(meet("Sound"));
    EXPECT_TRUE(core.Is<SettingSound>()) << "through the rules that cover it";
    press(meet("Close"));
    press(meet("Sound"));
    EXPECT_FALSE(core.Is<SettingSound>());
}

TEST_F(Shell, RespondsToEveryQuickTapAndFlick)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    // With 0 steps the finger lifts in the same frame in which it came down, which is the quickest
    // tap possible. Each step otherwise moves it 20 pixels up.
    const auto swipe = [&](QPoint place, int steps) {
        QTest::touchEvent(&stage->Window, screen.get()).press(0, place);
        for (int step = 0; step < steps; ++step) {
            stage->RunFor(1 / 60.f);
            // Qt computes the speed of a swipe from the real time between its moves.
            QThread::msleep(16);
            QTest::touchEvent(&stage->Window, screen.get()).move(0, place -= {0, 20});
        }
        QTest::touchEvent(&stage->Window, screen.get()).release(0, place);
        stage->RunFor(0.15f);
    };
    const auto placeOf = [&](const char* name) { return stage->Find(name)->mapToScene({20, 20}).toPoint(); };
    stage->GoToMenu();
    for (const auto* name : {"Settings", "Lock chat and friends"}) {
        stage->Tap(name);
        stage->RunFor(1);
    }
    // The digit must arrive twice: neither tap may be lost for being short or for following the
    // other closely.
    swipe(placeOf("key-4"), 0);
    swipe(placeOf("key-4"), 0);
    EXPECT_EQ(PanelPasswordsView::instance().Input, "44");

    // The first two taps close the keypad and then the settings, which leads back to the menu.
    for (const auto* name : {"Close", "Close", "Collection"}) {
        stage->Tap(name);
        stage->RunFor(1);
    }
    const auto start = placeOf("item-1006");
    // The list is two levels above its item, so this depends on how the collection is nested.
    const auto* list = stage->Find("item-1006")->parentItem()->parentItem();
    // Only 0.15 seconds separate the flicks, so the later ones may meet a list in motion. Each
    // must still move it on by more than 10 of the 120 pixels that the finger travels.
    for (int flick = 0; flick < 3; ++flick) {
        const auto before = list->property("contentY").toReal();
        swipe(start, 6);
        EXPECT_GT(list->property("contentY").toReal(), before + 10) << flick;
    }
}

TEST_F(Shell, AHeldBackKeyAsksOnceAndNeverClosesTheGame)
{
    stage->GoToMenu();
    // The second round sends the automatic repeat of a held key. The question must still be open
    // after it, so the repeat must not count as an answer.
    for (const auto isRepeated : {false, true}) {
        QKeyEvent press(QEvent::KeyPress, Qt::Key_Back, {}, {}, isRepeated);
        QCoreApplication::sendEvent(&stage->Window, &press);
        EXPECT_TRUE(press.isAccepted()) << "a phone would close the game";
        stage->RunFor(1);
        EXPECT_TRUE(stage->Find("Stay"));
    }
}

TEST_F(Shell, AFingerThatStopsAListPressesNothingAndCanScroll)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&stage->Window, screen.get()); };
    stage->GoToMenu();
    stage->Tap("Settings");
    stage->RunFor(1);
    auto* list = stage->Find("Music");
    while (!list->inherits("QQuickFlickable"))
        list = list->parentItem();
    // Sets the list in motion without a finger. After 0.1 seconds it is still rolling when the
    // next touch arrives.
    const auto run = [&] {
        QMetaObject::invokeMethod(list, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, -600));
        stage->RunFor(0.1f);
    };

    run();
    // This tap merely stops the list, so the switch under it must keep its state.
    stage->Tap("Music");
    EXPECT_TRUE(core.Is<SettingMusic>());
    stage->Tap("Music");
    EXPECT_FALSE(core.Is<SettingMusic>()) << "the next tap counts";

    run();
    auto place = stage->Find("Music")->mapToScene({20, 20}).toPoint();
    touch().press(0, place);
    // Taken after the press, which has stopped the list. The scrolling measured below therefore
    // comes from the finger, which moves 120 pixels, and not from the flick.
    const auto stoppedAt = list->property("contentY").toReal();
    for (int step = 0; step < 6; ++step) {
        stage->RunFor(1 / 60.f);
        QThread::msleep(16);
        touch().move(0, place -= {0, 20});
    }
    touch().release(0, place);
    EXPECT_GT(list->property("contentY").toReal(), stoppedAt + 50);
    // The switch is still off from the tap before, so the drag that began on it has not flipped
    // it.
    EXPECT_FALSE(core.Is<SettingMusic>());
}

TEST_F(Shell, AListClosedDuringADragAcceptsTheNextTap)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&stage->Window, screen.get()); };
    stage->GoToMenu();
    stage->Tap("Settings");
    stage->RunFor(1);
    auto place = stage->Find("Music")->mapToScene({20, 20}).toPoint();
    touch().press(0, place);
    for (int step = 0; step < 6; ++step) {
        stage->RunFor(1 / 60.f);
        QThread::msleep(16);
        touch().move(0, place -= {0, 20});
    }
    // The window disappears under the finger, which then lifts where there is no list any more.
    // Opened again, the list must not still wait for that finger.
    Windows::CloseAll();
    stage->RunFor(0.1f);
    touch().release(0, place);
    stage->RunFor(1);

    stage->Tap("Settings");
    stage->RunFor(1);
    stage->Tap("Music");
    EXPECT_FALSE(core.Is<SettingMusic>());
}

TEST_F(Shell, AnOpeningWindowIgnoresTapsBesideIt)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    stage->GoToMenu();
    // No time passes between the opening and the tap, so the window is still on its way in when
    // the touch beside it arrives.
    Windows::Open("leave-game");
    QTest::touchEvent(&stage->Window, screen.get()).press(0, {60, 60});
    QTest::touchEvent(&stage->Window, screen.get()).release(0, {60, 60});
    stage->RunFor(1);
    EXPECT_TRUE(stage->Find("leave-game"));
}

TEST_F(Shell, ARestingThumbDoesNotBlockOtherFingers)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&stage->Window, screen.get()); };
    stage->GoToMenu();
    const QPoint edge(8, 1200), sheet(300, 300);
    // The rows build on each other: the rules open over the settings, and the two taps on "Close"
    // lead back to the settings and then to the menu, where "Play" is found again. For these two
    // the thumb rests on the window itself instead of at the edge of the screen.
    for (const auto& [thumb, button, opened] :
        {std::tuple(edge, "Settings", "settings"), {edge, "Rules", "rules"}, {sheet, "Close", "settings"}, {sheet, "Close", "Play"},
            {edge, "Collection", "collection"}, {edge, "Titles", "What is a title?"}}) {
        const auto place = stage->Find(button)->mapToScene({20, 20}).toPoint();
        touch().press(0, thumb);
        // The thumb stays down during the whole tap of the other finger and is reported at an
        // unchanged place. It lifts a second later, which must not undo what the tap opened.
        touch().move(0, thumb).press(1, place);
        touch().move(0, thumb).release(1, place);
        stage->RunFor(1);
        touch().release(0, thumb);
        stage->RunFor(1);
        ASSERT_TRUE(stage->Find(opened)) << button;
    }
}

TEST_F(Shell, ADoubleTapOpensTheChannelOnce)
{
    Browser browser;
    stage->GoToMenu();
    core.Replace<Backend>().Replace<TitleData>(QHash<QString, QString>{{"Socials", "Telegram>https://example.org/channel"}});
    stage->Tap("Settings");
    stage->RunFor(2);
    // Both taps fall into the same frame, so the second can't rely on anything that the first
    // changes later.
    for (int tap = 0; tap < 2; ++tap)
        stage->Tap("Telegram");
    EXPECT_EQ(browser.Opened, QStringList{"https://example.org/channel"});
}

TEST_F(Shell, TextsWithoutATranslationAreShownUnchanged)
{
    stage->GoToMenu();
    core.Replace<CurrentLanguage>(GameLanguage::Farsi);
    LanguageService::OnComingSoonLangsClicked();
    stage->RunFor(1);
    const auto* popUp = qobject_cast<TextWidget*>(stage->Find("Coming VERY Soon!"));
    ASSERT_TRUE(popUp);
    EXPECT_EQ(popUp->DrawnText(), "Coming VERY Soon!");
    EXPECT_EQ(popUp->LineSpacing, -20) << "as the scene has it";

    core.Replace<CurrentLanguage>(GameLanguage::Arabic);
    // The texts are in the order Farsi, English, Arabic. The Arabic one equals the English, which
    // means that it has no translation, and it must be drawn as it is.
    Say({"الماس کافی نیست: 3", "not enough gems: 3", "not enough gems: 3"});
    stage->RunFor(1);
    // The pointer from the first pop-up is still used, because the same label shows the second
    // message.
    EXPECT_EQ(popUp->DrawnText(), "not enough gems: 3");
    core.Replace<CurrentLanguage>(GameLanguage::Farsi);
    stage->RunFor(0.1f);
    // Changing to Farsi while the pop-up is open must update it, as this message does have a Farsi
    // text.
    EXPECT_TRUE(popUp->IsRightToLeft);
}

TEST_F(Shell, WindowsDuringAMatchBlockTheCardsButKeepTheStatus)
{
    stage->GoToMenu();
    stage->Tap("Play");
    stage->RunFor(3);
    for (const auto* window : {"profile", "settings", "rules"})
        Windows::Open(window);
    stage->RunFor(1);
    // Closes the windows in a different order from the opening. The cards stay blocked while at
    // least one is left, and are free after the third.
    for (const auto* window : {"rules", "profile", "settings"}) {
        EXPECT_TRUE(core.Is<BlockObjectInteraction>());
        Windows::Close(window);
        stage->RunFor(1);
        // Closing a window must not report that the player is back in the menu, since the match
        // goes on.
        EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, GamePagesToBrows::InOfflineGame);
    }
    EXPECT_FALSE(core.Is<BlockObjectInteraction>());
}

TEST_F(Shell, LetsALabelIgnoreTheDirectionOfItsLanguage)
{
    stage->GoToMenu();
    auto* label = qobject_cast<TextWidget*>(stage->Find("Play the computer"));
    for (const auto ignores : {false, true}) {
        LanguageChangerMono::FindIn(label)->IgnoreRTL = ignores;
        // In the second round Farsi replaces Farsi. The label must be updated even so, or it would
        // keep the direction of the first round.
        core.Replace<CurrentLanguage>(GameLanguage::Farsi);
        stage->RunFor(0.1f);
        EXPECT_EQ(label->IsRightToLeft, !ignores);
    }
}

TEST_F(Shell, ShowsTheRulesOfTheChosenGame)
{
    stage->GoToMenu();
    stage->Tap("Settings");
    stage->RunFor(1);
    stage->Tap("Ridad");
    stage->RunFor(1);
    EXPECT_TRUE(stage->Find("ridad-warning"));
    // The warning about Ridad covers the settings and has to go before another game can be chosen.
    stage->Tap("Close");
    stage->RunFor(1);
    stage->Tap("Cassino");
    stage->Tap("Rules");
    stage->RunFor(1);
    // This text belongs to Cassino, so the rules follow the latest choice and not the one before.
    EXPECT_TRUE(stage->Find("Build now, take later"));
}

TEST_F(Shell, ExplainsTheGamesThatTheIntroductionLeftOut)
{
    stage->GoToMenu();
    // Makes Ridad the game that this build introduces, so the other two are left for the settings
    // to explain.
    GameController::instance()._BuildType = GameController::BuildType::Ridad;
    core.Replace<GameType>(TypeOfGame::Ridad);
    // Chooses the games one after the other in the settings, closes these and reports whether the
    // lesson appears. It closes everything at the end, so the next call starts at the menu, but
    // what the player has seen so far remains.
    const auto isExplained = [&](const QString& lesson, const QStringList& chosen) {
        stage->Tap("Settings");
        stage->RunFor(1);
        for (const auto& game : chosen) {
            stage->Tap(game);
            stage->RunFor(1);
        }
        Windows::Close("settings");
        stage->RunFor(2);
        const auto isSeen = stage->Find(lesson) != nullptr;
        Windows::CloseAll();
        stage->RunFor(1);
        return isSeen;
    };
    // The order of these four calls matters. The first passes over Charbarg and ends at Cassino,
    // so just Cassino is explained. The second explains Charbarg, which is why the third must not
    // do so again.
    EXPECT_TRUE(isExplained("Cassino: add it up", {"Charbarg", "Cassino"}));
    EXPECT_TRUE(isExplained("Charbarg: make 11", {"Charbarg"})) << "he has passed it, but not seen its rules";
    EXPECT_FALSE(isExplained("Charbarg: make 11", {"Cassino", "Charbarg"})) << "he knows it by now";
    EXPECT_FALSE(isExplained("ridad-warning", {"Ridad"})) << "he was introduced to it";
}

TEST_F(Shell, UsesEnglishIfTheStoredLanguageIsUnknown)
{
    // The stage of the fixture has already started with its own language. It has to go, so that
    // the unknown one is stored before a new stage starts.
    stage.reset();
    core.Clear();
    Preferences::Set("Lang", "Klingon");
    stage = std::make_unique<Stage>();
    EXPECT_TRUE(stage->RunUntil([&] { return stage->Find("Checking the internet connection..."); }, 60));
    stage->GoToMenu();
    const auto* label = qobject_cast<TextWidget*>(stage->Find("Play the computer"));
    ASSERT_TRUE(label);
    EXPECT_EQ(label->Text, "Play the computer");
    // English is used without being stored, so the unknown value remains as it was.
    EXPECT_EQ(Preferences::Text("Lang"), "Klingon");
    // A text that is looked up later must also fall back to English, not just the ones set at the
    // start.
    LanguageService::OnComingSoonLangsClicked();
    stage->RunFor(1);
    EXPECT_TRUE(stage->Find("Coming VERY Soon!"));
}

TEST(Tips, AreShownAtTheFirstSearch)
{
    const FreshDevice device;
    TestServer server;
    // The tip must be on the server before the stage starts and fetches its data, so this test
    // doesn't use the Shell fixture, which builds its stage first.
    server.TitleSetup.Set("Tips", "…");
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    core.Replace<CurrentLanguage>(GameLanguage::Farsi);
    for (const auto* button : {"Play online", "table-1", "Find an opponent"}) {
        ASSERT_TRUE(stage.Tap(button)) << button;
        stage.RunFor(1);
    }
    auto tips = ItemsInside<TipView>(stage.Window.contentItem());
    // The scene contains several places for a tip, hidden ones included. Exactly one may be
    // visible during the search.
    erase_if(tips, [](const TipView* tip) { return !tip->isVisible(); });
    ASSERT_EQ(tips.size(), 1);
    // The word in front is translated into Farsi, while the tip itself is shown as the server sent
    // it.
    EXPECT_EQ(tips.front()->property("text").toString(), "نکته: …");
}

TEST_F(Shell, ShowsThePointsOfEachCapture)
{
    stage->GoToMenu();
    stage->Tap("Play");
    stage->RunFor(3);
    // Both captures arrive in the same frame, which is the case in which their numbers could cover
    // each other.
    game.Create<GamePointsReceived>(3);
    game.Create<GamePointsReceived>(12);
    // Both numbers have to be found at the same moment. Otherwise the pointers below could be
    // null, and comparing their places would mean nothing.
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("+3") && stage->Find("+12"); }, 3));
    const auto* three = stage->Find("+3");
    const auto* twelve = stage->Find("+12");
    EXPECT_FALSE(three->mapRectToScene(three->boundingRect()).intersects(twelve->mapRectToScene(twelve->boundingRect())));
    EXPECT_TRUE(stage->RunUntil([&] { return !stage->Find("+3") && !stage->Find("+12"); }, 3));
}

} // namespace
