#include "Scenes/Application.h"

#include "Engine/AudioDevice.h"
#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Engine/SceneLoad.h"
#include "Engine/Tween.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/LanguageFeature/LanguageFeature.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/BackKey.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCardView.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Platform/Http.h"
#include "Scenes/KestromSceneManager.h"

#include <algorithm>
#include <malloc.h>
#include <QCommandLineParser>
#include <QDeadlineTimer>
#include <QDir>
#include <QFont>
#include <QIcon>
#include <QImageReader>
#include <QLockFile>
#include <QQmlComponent>
#include <QRegularExpression>
#include <QResource>
#include <QStandardPaths>

namespace {

QString NameOf(GameController::BuildType game)
{
    constexpr const char* names[] = {"Charbarg", "Ridad", "Cassino"};
    return names[static_cast<int>(game)];
}

QPixmap EmblemOf(GameController::BuildType game)
{
    constexpr const char* names[] = {"logo", "logo-ridad", "logo-cassino"};
    QImageReader emblem(QString(":/Assets/Scenery/%1.svg").arg(names[static_cast<int>(game)]));
    emblem.setScaledSize({128, 128});
    return QPixmap::fromImageReader(&emblem);
}

void LoadResources()
{
    const auto file = QCoreApplication::applicationDirPath() + "/resources.rcc";
    if (!QResource::registerResource(file))
        qFatal("%s can't be read.", qPrintable(file));
}

/// Qt takes a compiled QML file for good although what it builds on has changed, and crashes. So each build has its own.
void ChooseQmlCache()
{
    const auto madeAt = [](const QString& file) {
        return QString::number(QFileInfo(QCoreApplication::applicationDirPath() + '/' + file).lastModified().toMSecsSinceEpoch());
    };
    const auto build = madeAt("resources.rcc") + '-' + madeAt("libgame.so");
    const QDir caches(QStandardPaths::writableLocation(QStandardPaths::CacheLocation) + "/qml");
    for (const auto& other : caches.entryList(QDir::Dirs | QDir::NoDotAndDotDot))
        if (other != build)
            QDir(caches.filePath(other)).removeRecursively();
    qputenv("QML_DISK_CACHE_PATH", QFile::encodeName(caches.filePath(build)));
}

QString PreferencesFile()
{
    const auto name = Device::Profile.isEmpty() ? QString("preferences.json") : "preferences-" + Device::Profile + ".json";
    return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + '/' + name;
}

[[noreturn]] void Refuse(const QString& why)
{
    std::fprintf(stderr, "%s\n", qPrintable(why));
    std::exit(2);
}

/// Lets only one game use the preferences of a profile, as two would undo each other's changes. A lock that a killed game has left
/// doesn't count.
void LockProfile()
{
    static QLockFile lock(PreferencesFile() + ".lock");
    lock.setStaleLockTime(0);
    QDir().mkpath(QFileInfo(PreferencesFile()).path());
    if (!lock.tryLock() && lock.error() == QLockFile::LockFailedError)
        Refuse("This game is already open for this player. Another player on this machine begins with --profile NAME.");
}

/// Whether somebody waits for the player online. A pause would give up the match or the search.
bool IsAwaitedOnline()
{
    const auto* search = PhotonMatchmakingView::Exists() ? PhotonMatchmakingView::instance().SearchPanel : nullptr;
    return GameModes::IsInOnlineMatch() || core.Has<OpponentWanted>() || VelloranMirror::InRoom() || (search && search->IsUp());
}

/// Pays the reward of a video that the player has watched to its end, if he closes the game instead of the video. The reward comes
/// within a second of game time, which passes here.
void TakeReward()
{
    if (!NewAdvertisementMono::Exists() || !NewAdvertisementMono::instance().IsVideoUp())
        return;
    AdCardView::Close();
    for (int frame = 0; frame < 60; ++frame)
        Frame::Step(1 / 60.f);
}

} // namespace

Application::Application(int& argc, char** argv, GameController::BuildType game) : QGuiApplication(argc, argv)
{
    // Everything runs on one thread.
    qputenv("QSG_RENDER_LOOP", "basic");
    // The bindings are short: compiling them in the middle of a frame costs more than it saves.
    qputenv("QV4_FORCE_INTERPRETER", "1");
    // Memory of large pictures goes back to the system as soon as they are gone.
    mallopt(M_MMAP_THRESHOLD, 128 * 1024);
    GameController::BuiltFor = game;
    Device::Game = game == GameController::BuildType::Charbarg ? QString() : NameOf(game);
    setApplicationName(NameOf(game));
    setApplicationVersion("1.0");
    QLocale::setDefault(QLocale::c());
    // Without this, Qt searches long for a font with emoji, and may find one in which they are grey.
    QFont::insertSubstitution(EnglishFontAsset, EmojiFontAsset);
    QFont::insertSubstitutions(FarsiFontAsset, {EnglishFontAsset, EmojiFontAsset});
    LoadResources();
    ChooseQmlCache();
    Configuration::Open();
    DebugService::InstallLogFilter();

    connect(this, &QGuiApplication::aboutToQuit, this, [] {
        TakeReward();
        SceneObject::PauseAll(true);
        Preferences::Save();
    });
}

void Application::SetUpForPlayer()
{
    QCommandLineParser line;
    const QCommandLineOption profile("profile", "Another player on this machine, with preferences and an account of their own.", "NAME");
    const QCommandLineOption set("set", "A value in place of that in configuration.ini.", "SECTION/KEY=VALUE");
    line.addHelpOption();
    line.addOptions({profile, set});
    line.process(*this);

    Device::Profile = line.value(profile);
    if (Device::Profile.contains(QRegularExpression("[^\\w-]")))
        Refuse("The name of a profile is made of letters, digits, - and _.");
    Configuration::Open(QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation) + "/FishingCards/configuration.ini");
    for (const auto& setting : line.values(set))
        if (!Configuration::Set(setting.section('=', 0, 0), setting.section('=', 1)))
            Refuse("There is no setting " + setting.section('=', 0, 0) + ".");
    LockProfile();
    Preferences::Open(PreferencesFile());
    AudioDevice::Open();
}

void Application::UseNoDisplay()
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
}

Application::~Application()
{
    Routine::StopAll();
    Tween::StopAll();
    AudioDevice::Close();
    Http::StopAll();
}

GameWindow::GameWindow()
{
    setTitle((QGuiApplication::applicationName() + ' ' + Device::Profile).trimmed());
    setColor(Qt::black);
    setMinimumSize({360, 640});
    resize(540, 960);
    _engine.addImportPath("qrc:/");
    _engine.setIncubationController(&_incubation);
    qGuiApp->installEventFilter(this);
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &GameWindow::PauseWhileAway);
    LanguageFeature::LoadLanguage();

    QQmlComponent loading(&_engine, QUrl("qrc:/Game/Loading.qml"));
    auto* scene = qobject_cast<QQuickItem*>(loading.create());
    if (!scene)
        qFatal("%s", qPrintable(loading.errorString()));
    scene->setParentItem(contentItem());
    scene->setParent(contentItem());
}

GameWindow::~GameWindow()
{
    // Scenes go before their engine.
    qDeleteAll(contentItem()->childItems());
}

void GameWindow::Run()
{
    _pacer.emplace([this](float seconds) { Step(seconds); });
    show();
    // The icon is drawn after the first picture, which doesn't have to wait for it.
    connect(
        this, &QQuickWindow::frameSwapped, this, [this] { setIcon(EmblemOf(GameController::BuiltFor)); }, Qt::SingleShotConnection);
}

bool GameWindow::event(QEvent* event)
{
    if (!event->isPointerEvent())
        return QQuickWindow::event(event);
    auto& touch = static_cast<QPointerEvent&>(*event);
    DropStrayTap(touch);
    const auto isTaken = QQuickWindow::event(event);
    LeaveToStoppedList(touch);
    return isTaken;
}

/// Qt offers the second of two quick touches as a double tap too, and drops it if that is refused, as it is by all but text fields.
bool GameWindow::eventFilter(QObject* target, QEvent* event)
{
    const auto* item = event->type() == QEvent::MouseButtonDblClick ? qobject_cast<QQuickItem*>(target) : nullptr;
    if (!item || item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod))
        return false;
    event->accept();
    return true;
}

/// Drops the second tap of a double tap if it would meet something else than the first one has met, such as a window that has just
/// opened.
void GameWindow::DropStrayTap(QPointerEvent& event)
{
    constexpr double longestPause = 0.4;
    constexpr double reach = 12;
    for (const auto& point : event.points()) {
        const QPointer<QObject> met = event.exclusiveGrabber(point);
        // A finger that scrolls a list, or stops it, taps nothing.
        if (point.state() != QEventPoint::Released || !met || met->inherits("QQuickFlickable"))
            continue;
        const auto isSecond = Clock::Now() < _lastTap.Time + longestPause && QLineF(_lastTap.Place, point.position()).length() < reach;
        if (isSecond && met != _lastTap.Met)
            event.setExclusiveGrabber(point, nullptr);
        else
            _lastTap = {Clock::Now(), point.position(), met};
    }
}

/// A finger that stops a running list presses nothing in it, and may scroll on.
void GameWindow::LeaveToStoppedList(QPointerEvent& event)
{
    for (const auto& point : event.points())
        for (auto* item = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point)); item; item = item->parentItem())
            if (point.state() == QEventPoint::Pressed && item->inherits("QQuickFlickable") && item->property("moving").toBool())
                event.setExclusiveGrabber(point, item);
}

void GameWindow::keyPressEvent(QKeyEvent* event)
{
    const auto isBackKey = event->key() == Qt::Key_Back || event->key() == Qt::Key_Escape;
    if (!isBackKey || event->isAutoRepeat())
        QQuickWindow::keyPressEvent(event);
    else if (!KestromSceneManager::Exists())
        BackKey::Press(contentItem());
}

void GameWindow::Step(float seconds)
{
    const QDeadlineTimer lightFrame(1, Qt::PreciseTimer);
    if (seconds > FramePacer::LongestStall) {
        Clock::Miss(std::exchange(seconds, 0));
        // The process stood still, and the game doesn't know. It has to be paused before it hears what others have done meanwhile.
        // Only a search goes on.
        if (_hasBegun && !_isPaused && !core.Is<OpponentWanted>())
            Pause(true), Pause(false);
    }
    Frame::Step(seconds, &_engine);
    // The game's first frame is followed by a notice that it runs, like every pause.
    if (!_hasBegun && GameController::Exists() && !SceneLoad::IsAnyRunning()) {
        _hasBegun = true;
        SceneObject::PauseAll(false);
        _fonts = PrepareFonts();
    }
    PauseWhileAway();
    _animations.advance();
    _garbage.Step(!Windows::IsMenuFree(), !lightFrame.hasExpired());
}

/// Pauses the game while the player is away. A desktop never suspends a program, so there a minimised window counts, unless
/// somebody waits for the player online.
void GameWindow::PauseWhileAway()
{
    const auto state = QGuiApplication::applicationState();
    const auto isSuspended = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
    const auto isPutAway = windowStates().testFlag(Qt::WindowMinimized) && _hasBegun && (_isPaused || !IsAwaitedOnline());
    const auto isAway = isSuspended || isPutAway;
    if (std::exchange(_isPaused, isAway) != isAway)
        Pause(isAway);
}

void GameWindow::Pause(bool isPaused)
{
    AudioDevice::Pause(isPaused);
    SceneObject::PauseAll(isPaused);
    Preferences::Save();
}
