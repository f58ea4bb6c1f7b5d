/*
 * Runs the game's window frame by frame for tests and touches it as a player would. Taps, the back
 * key and timed waits go through `RunFor`, which moves the test clock, the server, Qt's events and
 * the scene forward together. `Find` lays out the scene before it searches, so that taps aim at
 * current positions. Waiting for images takes real time and runs no frames. The destructor stops
 * what still uses the scene, and then the members are destroyed in reverse order, `Window` before
 * `LeftoverCleaner`.
 */
#include "Tests/Harness/Stage.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Engine/SceneLoad.h"
#include "Engine/Tween.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Tests/Harness/TestEnvironment.h"

#include <ctime>
#include <private/qquickdeliveryagent_p_p.h>
#include <private/qquickwindow_p.h>
#include <QDeadlineTimer>
#include <QImage>
#include <QMouseEvent>
#include <QPainter>
#include <QThread>

namespace {

// Checks the item and then each ancestor, so a faded or shrunken parent hides its children. The
// position isn't checked: an item scrolled out of view still counts, which lets `Tap` find it and
// scroll to it.
bool IsOnScreen(const QQuickItem* item)
{
    if (!item->isVisible() || item->width() <= 0 || item->scale() == 0)
        return false;
    return item->opacity() > 0.1 && (!item->parentItem() || IsOnScreen(item->parentItem()));
}

} // namespace

float Stage::ThreadMilliseconds()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<float>(static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6);
}

/// Lays out the scene and returns its items in tree order, except those inside a hidden item. Qt normally lays out rows and columns only
/// when it draws them.
static std::vector<QQuickItem*> PolishedItems(const QQuickItem* root)
{
    std::vector<QQuickItem*> items;
    const auto gather = [&](const auto& gather, const QQuickItem* parent) -> void {
        for (auto* item : parent->childItems()) {
            items.push_back(item);
            if (item->isVisible())
                gather(gather, item);
        }
    };
    gather(gather, root);
    // Layout can change the tree, so the items are gathered again afterwards. `std::exchange`
    // empties the list first, or else the second pass would add to the first one.
    for (auto* item : std::exchange(items, {}))
        item->ensurePolished();
    gather(gather, root);
    return items;
}

void FreshDevice::Wipe()
{
    Preferences::DeleteAll();
}

Stage::Stage(QSize size) : Window(size)
{
    SceneObject::StandInsAreAllowed = false;
    TestEnvironment::RedirectConfiguration();
    // Keep a clock that is already set, such as the one a `TestServer` has started, because
    // resetting it would set the device's time back.
    if (!Device::TestClock)
        TestEnvironment::ResetClock();
    QObject::connect(&Window.Engine(), &QQmlEngine::warnings, &Window, [](const QList<QQmlError>& warnings) {
        for (const auto& warning : warnings)
            Ecs::OnFault(warning.toString().toStdString());
    });
    Window.show();
}

Stage::~Stage()
{
    // Stop routines and tweens first, because they still use the scene.
    Routine::StopAll();
    Tween::StopAll();
    // From here on, warnings from the engine no longer reach `Ecs::OnFault` through this window,
    // even while the members are being destroyed.
    Window.Engine().disconnect(&Window);
}

Stage::Leftovers::~Leftovers()
{
    TestEnvironment::ClearGame();
}

/// Finishes loading scenes without letting game time pass, however long it takes.
void Stage::FinishLoadingScenes()
{
    for (; SceneLoad::IsAnyRunning(); QThread::msleep(1)) {
        QCoreApplication::processEvents();
        SceneLoad::StepAll(Window.Engine());
    }
}

void Stage::RunFor(float seconds)
{
    auto& window = *QQuickWindowPrivate::get(&Window);
    // Time is rounded up to whole frames: at 1/60 second each, 0.02 seconds take two frames, and 0
    // seconds take none.
    for (float passed = 0; passed < seconds; passed += FrameLength) {
        TestEnvironment::Step(FrameLength);
        QCoreApplication::processEvents();
        // Without a running event loop, Qt doesn't process all deferred deletions by itself.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        // Qt normally delivers touch moves, and lays out rows and lists, when it draws. Drawing depends on real time, so this loop does
        // both.
        window.deliveryAgentPrivate()->flushFrameSynchronousEvents(&Window);
        // Only `Window.Step` is measured, so loading and layout below don't count towards
        // `FrameTimes`.
        const auto before = ThreadMilliseconds();
        Window.Step(FrameLength);
        FrameTimes.push_back(ThreadMilliseconds() - before);
        // A scene load that began in this frame ends before the next one, so that loading takes no
        // game time.
        FinishLoadingScenes();
        window.polishItems();
    }
}

bool Stage::RunUntil(const std::function<bool()>& isTrue, float atMost)
{
    // The condition is checked before each frame and once more for the result, so it should have
    // no side effects.
    for (float passed = 0; passed < atMost && !isTrue(); passed += FrameLength)
        RunFor(FrameLength);
    return isTrue();
}

bool Stage::GoToMenu()
{
    const auto hasLoaded = FinishLoading();
    FinishIntroduction();
    return hasLoaded;
}

bool Stage::FinishLoading()
{
    RunFor(1);
    const auto hasId = [] { return core.Holder<Backend>().Has<BackendId>(); };
    RunUntil([&] { return hasId() || Find("Continue without internet"); }, 60);
    // Without an ID, this needs the button. If neither has appeared after the 60 seconds, the
    // result is false.
    const auto goesOn = hasId() || Tap("Continue without internet");
    RunFor(6);
    return goesOn;
}

void Stage::FinishIntroduction()
{
    // "Let's play" is sought only if "Next" is missing. The loop ends once neither can be found.
    while (Tap("Next") || Tap("Let's play"))
        RunFor(1);
}

QQuickItem* Stage::Find(const QString& name) const
{
    QQuickItem* uppermost = nullptr;
    for (auto* item : PolishedItems(Window.contentItem())) {
        const auto* languages = qobject_cast<LanguageChangerMono*>(item);
        const auto isNamed = item->objectName() == name || (languages && languages->MyEnglishString == name);
        // The English text belongs to a `LanguageChangerMono` inside the item that shows it, so
        // the parent is the item to return.
        auto* found = languages ? item->parentItem() : item;
        if (isNamed && IsOnScreen(found))
            uppermost = found;
    }
    return uppermost;
}

bool Stage::Tap(const QString& name)
{
    auto* item = Find(name);
    if (item)
        Tap(item);
    return item != nullptr;
}

/// Scrolls down to an item that is below the visible part of a list.
static void ScrollTo(const QQuickItem* item)
{
    for (auto* view = item->parentItem(); view; view = view->parentItem()) {
        // An item 100 high whose bottom is at 1000 in a view 800 high is 200 below the edge. That
        // is more than half its height, so its centre is hidden and the view scrolls by 200. This
        // is measured again for each ancestor, so nested lists work too.
        const auto below = item->mapToItem(view, {0, item->height()}).y() - view->height();
        if (view->inherits("QQuickFlickable") && below > item->height() / 2)
            view->setProperty("contentY", view->property("contentY").toReal() + below);
    }
}

void Stage::Tap(QQuickItem* item)
{
    ScrollTo(item);
    // The place is computed once, after scrolling. The release therefore hits the same spot and
    // doesn't need `item`, which the press may have moved or deleted.
    const auto place = item->mapToScene({item->width() / 2, item->height() / 2});
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const auto held = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(type, place, Window.mapToGlobal(place), Qt::LeftButton, held, Qt::NoModifier);
        QCoreApplication::sendEvent(&Window, &event);
        RunFor(FrameLength);
    }
}

bool Stage::TapTwice(const QString& name)
{
    const auto* item = Find(name);
    if (!item)
        return false;
    // This item has no size, so its centre is its position, and both taps land on the same spot.
    // Unlike `Tap`, this doesn't scroll to the named item first.
    QQuickItem spot(Window.contentItem());
    spot.setPosition(item->mapToScene({item->width() / 2, item->height() / 2}));
    for (int tap = 0; tap < 2; ++tap) {
        Tap(&spot);
        // With the two frames of `Tap`, the presses are ten frames apart, about 0.17 seconds at
        // the default frame length.
        RunFor(0.12f);
    }
    RunFor(1);
    return true;
}

void Stage::PressBackKey()
{
    QKeyEvent key(QEvent::KeyPress, Qt::Key_Back, {});
    QCoreApplication::sendEvent(&Window, &key);
    RunFor(1);
}

Players::Fingers Stage::Fingers()
{
    // The index is the value of `ChangeTurnMode`, so the order must match. The returned functions
    // keep `this` and must not outlive the stage.
    static constexpr const char* buttons[] = {"Leave it", "Collect", "Build"};
    return {
        .Tap = [this](GameEntity card) { Tap(InstantiateService::instance().ViewOf(card)); },
        .Press = [this](ChangeTurnMode button) { Tap(buttons[static_cast<int>(button)]); },
    };
}

QList<MyCustomPanel*> Stage::ClosedWindows()
{
    auto windows = PanelsManager::instance().ClosedPanels;
    // `windows` is a copy, so the manager's own list keeps its hidden panels.
    windows.removeIf([](const MyCustomPanel* panel) { return !panel->parentItem()->isVisible(); });
    return windows;
}

static bool IsImageLoaded(const QQuickItem* item)
{
    constexpr int loading = 2;
    if (!item->isVisible())
        return true;
    // Only the loading status counts. An image that failed to load has another status and doesn't
    // hold up the wait.
    const auto isLoading = item->inherits("QQuickImageBase") && item->property("status").toInt() == loading;
    return !isLoading && std::ranges::all_of(item->childItems(), IsImageLoaded);
}

void Stage::WaitForImages()
{
    for (const QDeadlineTimer patience(5000); !IsImageLoaded(Window.contentItem()) && !patience.hasExpired(); QThread::msleep(1))
        QCoreApplication::sendPostedEvents();
}

QImage Stage::Picture()
{
    // The returned list isn't needed. This call is for the layout, which no frame may have updated
    // yet.
    PolishedItems(Window.contentItem());
    WaitForImages();
    return Window.grabWindow();
}

QImage Stage::PictureInEveryLanguage(float seconds)
{
    const auto before = core.Get<CurrentLanguage>().Language;
    QImage all(Window.width() * 3, Window.height(), QImage::Format_RGB32);
    QPainter painter(&all);
    for (const auto language : {GameLanguage::Farsi, GameLanguage::English, GameLanguage::Arabic}) {
        core.Replace<CurrentLanguage>(language);
        RunFor(seconds);
        // The column comes from the language's enum value, not from the order of the loop, so the
        // values must be 0 to 2.
        painter.drawImage(Window.width() * static_cast<int>(language), 0, Picture());
    }
    core.Replace<CurrentLanguage>(before);
    return all;
}

void Stage::SavePicture(const QString& path)
{
    Picture().save(path);
}
