#include "Scenes/Application.h"

#include "Engine/AudioDevice.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Engine/Tween.h"
#include "Features/LanguageFeature/LanguageFeature.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/ResetTableFeature/BackButtonManager.h"
#include "Features/SharedServices/DebugService.h"

#include <QQmlComponent>
#include <QStandardPaths>
#include <algorithm>

namespace {

/// After a pause the game goes on where it was.
constexpr float longestFrame = 0.25f;

QString NameOf(GameController::BuildType game)
{
    constexpr const char* names[] = {"Charbarg", "Ridad", "Cassino"};
    return names[static_cast<int>(game)];
}

} // namespace

Application::Application(int& argc, char** argv, GameController::BuildType game) : QGuiApplication(argc, argv)
{
    GameController::BuiltFor = game;
    setApplicationName(NameOf(game));
    setApplicationVersion("1.0");
    QLocale::setDefault(QLocale::c());
    DebugService::InstallLogFilter();
    if (platformName() != "offscreen") {
        Preferences::Open(QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + "/preferences.json");
        AudioDevice::Open();
    }

    connect(this, &QGuiApplication::applicationStateChanged, this, [wasPaused = false](Qt::ApplicationState state) mutable {
        const auto isPaused = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
        if (std::exchange(wasPaused, isPaused) == isPaused)
            return;
        AudioDevice::Pause(isPaused);
        SceneObject::PauseAll(isPaused);
        Preferences::Save();
    });
    connect(this, &QGuiApplication::aboutToQuit, this, [] {
        SceneObject::QuitAll();
        Preferences::Save();
    });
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
}

GameWindow::GameWindow()
{
    setTitle(QGuiApplication::applicationName());
    setColor(Qt::black);
    resize(540, 960);
    _engine.setIncubationController(&_incubation);
    LanguageFeature::LoadLanguage();

    QQmlComponent loading(&_engine, QUrl("qrc:/Game/Loading.qml"));
    auto* scene = qobject_cast<QQuickItem*>(loading.create());
    if (!scene)
        qFatal("%s", qPrintable(loading.errorString()));
    scene->setParentItem(contentItem());
    scene->setParent(contentItem());

    // While the player reads the score nobody minds; in the middle of a deal it would be felt.
    _tidying = core.Listen<Added<OnScoringSectionState>>([this] { _engine.collectGarbage(); });
}

GameWindow::~GameWindow()
{
    // Scenes go before their engine.
    qDeleteAll(contentItem()->childItems());
}

void GameWindow::Run()
{
    connect(this, &QQuickWindow::afterAnimating, this, &GameWindow::RunFrame);
    _sinceLastFrame.start();
    show();
}

void GameWindow::keyPressEvent(QKeyEvent* event)
{
    const auto isBackKey = event->key() == Qt::Key_Back || event->key() == Qt::Key_Escape;
    if (isBackKey && !event->isAutoRepeat() && BackButtonManager::Exists())
        BackButtonManager::instance().OnBackKey();
    else
        QQuickWindow::keyPressEvent(event);
}

void GameWindow::RunFrame()
{
    Step(std::min(_sinceLastFrame.restart() / 1000.f, longestFrame));
    update();
}

void GameWindow::Step(float seconds)
{
    Frame::Step(seconds, &_engine);
    _animations.advance();
}
