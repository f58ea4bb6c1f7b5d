#include "Scenes/GameWindow.h"

#include "Engine/Device.h"
#include "Engine/Drawings.h"
#include "Engine/Frame.h"
#include "Engine/SceneLoad.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/LanguageFeature/LanguageFeature.h"
#include "Features/Common/MyCustomScripts/BackKey.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Scenes/KestromSceneManager.h"

#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QIcon>
#include <QImageReader>
#include <QQmlComponent>
#include <QScreen>

static QPixmap IconOf(GameController::BuildType game)
{
    constexpr const char* names[] = {"logo", "logo-ridad", "logo-cassino"};
    QImageReader emblem(QString(":/Assets/Scenery/%1.svg").arg(names[static_cast<int>(game)]));
    emblem.setScaledSize({128, 128});
    return QPixmap::fromImageReader(&emblem);
}

/// Returns a window size that leaves room on the screen for the window's frame, panels and taskbars.
static QSize WindowSizeOn(const QScreen& screen)
{
    const auto height = std::clamp(screen.availableSize().height() * 9 / 10, 480, 960);
    return {height * 9 / 16, height};
}

/// Returns the scale at which SVG files are rendered, relative to the size that Qt requests. Qt doesn't know that the window scales the
/// scene down, so the requested size can be too large.
///
/// Images are normally rendered at 1.5 to 2 times their size on the screen. This keeps them smooth without a GPU. The cards in the
/// player's hand also need this detail, because their images are sized for the smaller cards on the table.
static double DrawingResolutionIn(const QQuickWindow& window)
{
    // The scene is 1080 points wide when the window opens.
    const auto sceneScale = window.width() / 1080.;
    const auto pixelsPerShownPixel = std::max(1.5, 2 / window.devicePixelRatio());
    return std::min(1., sceneScale * pixelsPerShownPixel);
}

GameWindow::GameWindow() : GameWindow(WindowSizeOn(*QGuiApplication::primaryScreen())) { }

GameWindow::GameWindow(QSize size)
{
    setTitle((QGuiApplication::applicationName() + ' ' + Device::Profile).trimmed());
    setColor(Qt::black);
    setMinimumSize({270, 480});
    resize(size);
    SetUpQml();
    qGuiApp->installEventFilter(this);
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &GameWindow::PauseWhileAway);
    LanguageFeature::LoadLanguage();
    ShowLoadingScene();
}

void GameWindow::SetUpQml()
{
    _engine.addImportPath("qrc:/");
    auto* drawings = new Drawings(screen()->devicePixelRatio(), DrawingResolutionIn(*this));
    _engine.addImageProvider(Drawings::Name, drawings);
    _engine.addUrlInterceptor(drawings);
    _engine.setIncubationController(&_incubation);
}

void GameWindow::ShowLoadingScene()
{
    QQmlComponent loading(&_engine, QUrl("qrc:/Game/Loading.qml"));
    auto* scene = qobject_cast<QQuickItem*>(loading.create());
    if (!scene)
        qFatal("%s", qPrintable(loading.errorString()));
    scene->setParentItem(contentItem());
    scene->setParent(contentItem());
}

GameWindow::~GameWindow()
{
    // Scenes must be deleted before their engine.
    qDeleteAll(contentItem()->childItems());
}

void GameWindow::Run()
{
    _pacer.emplace([this](float seconds) { Step(seconds); });
    show();
    // Set the icon after the first frame, because drawing the icon would delay that frame.
    connect(this, &QQuickWindow::frameSwapped, this, [this] { setIcon(IconOf(GameController::BuiltFor)); }, Qt::SingleShotConnection);
}

void GameWindow::keyPressEvent(QKeyEvent* event)
{
    const auto isBackKey = event->key() == Qt::Key_Back || event->key() == Qt::Key_Escape;
    if (!isBackKey)
        return QQuickWindow::keyPressEvent(event);
    // Ignores the repeated events of a key that is held down. The event is still accepted, because a phone would otherwise close the
    // application.
    const auto isGameLoading = KestromSceneManager::Exists();
    if (!event->isAutoRepeat() && !isGameLoading)
        BackKey::Press(contentItem());
}

void GameWindow::Step(float seconds)
{
    const QDeadlineTimer endOfLightFrame(1, Qt::PreciseTimer);
    const auto wasAsleep = seconds > FramePacer::LongestStall;
    if (wasAsleep)
        HandleSleep(seconds);
    const auto secondsToPlayOn = wasAsleep ? 0 : seconds;
    Frame::Step(secondsToPlayOn, &_engine);
    // After the game's first frame, notify scene objects that the game isn't paused.
    const auto isGameLoaded = GameController::Exists() && !SceneLoad::IsAnyRunning();
    if (isGameLoaded && !_hasGameStarted) {
        _hasGameStarted = true;
        SceneObject::PauseAll(false);
        _fontPreparation = PrepareFonts();
    }
    PauseWhileAway();
    _animations.advance();
    const auto isOnlyMenuShown = Windows::IsMenuFree();
    const auto wouldHitchBeFelt = !isOnlyMenuShown;
    const auto wasFrameLight = !endOfLightFrame.hasExpired();
    _garbage.CollectIfCalm(wouldHitchBeFelt, wasFrameLight);
}
