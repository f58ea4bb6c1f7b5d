#include "Scenes/Application.h"

#include "Engine/AudioDevice.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Engine/Tween.h"
#include "Features/Common/LanguageFeature/Fonts.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdCardView.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Platform/Http.h"
#include "Scenes/Profile.h"

#include <malloc.h>
#include <QCommandLineParser>
#include <QDir>
#include <QFont>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QResource>
#include <QSessionManager>
#include <QStandardPaths>

namespace {

QString ApplicationNameOf(GameController::BuildType game)
{
    constexpr const char* names[] = {"Charbarg", "Ridad", "Cassino"};
    return names[static_cast<int>(game)];
}

void LoadResources()
{
    const auto file = QCoreApplication::applicationDirPath() + "/resources.rcc";
    if (!QResource::registerResource(file))
        qFatal("%s can't be read.", qPrintable(file));
}

/// Returns whether OpenGL isn't available or would render in software.
bool LacksGraphicsChip()
{
    // On a Linux desktop, each GPU has a "renderD" file. Checking for it is fast, while loading OpenGL only to read the driver's name
    // would delay the first frame.
    if (QGuiApplication::platformName() == "xcb" && QDir("/dev/dri").entryList({"renderD*"}, QDir::System).isEmpty())
        return true;
    QOffscreenSurface surface;
    surface.create();
    QOpenGLContext context;
    if (!context.create() || !context.makeCurrent(&surface))
        return true;
    const QByteArray driver(reinterpret_cast<const char*>(context.functions()->glGetString(GL_RENDERER)));
    return driver.contains("llvmpipe") || driver.contains("softpipe");
}

[[noreturn]] void ExitWithError(const QString& why)
{
    std::fprintf(stderr, "%s\n", qPrintable(why));
    std::exit(2);
}

/// Runs a few frames, so that the player receives pending rewards. If a video ad is showing, closes it and runs a second's worth of
/// frames, because the reward for a fully watched video is delayed.
void ReceiveRewardsBeforeSaving()
{
    const auto isVideoUp = NewAdvertisementMono::Exists() && NewAdvertisementMono::instance().IsVideoShowing();
    if (isVideoUp)
        AdCardView::Close();
    constexpr int framesPerSecond = 60, framesUntilUsualRewards = 4;
    const auto framesUntilReceived = isVideoUp ? framesPerSecond : framesUntilUsualRewards;
    for (int frame = 0; frame < framesUntilReceived; ++frame)
        Frame::Step(1.f / framesPerSecond);
}

void ConfigureQtQuick()
{
    // Without a GPU, Qt's software renderer is much faster than OpenGL.
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND") && LacksGraphicsChip())
        QQuickWindow::setSceneGraphBackend("software");
    constexpr auto onMainThread = "basic", withoutCompilingShortBindings = "1", inOneGo = "0";
    constexpr int sizeReturnedToSystemAtOnce = 128 * 1024;
    qputenv("QSG_RENDER_LOOP", onMainThread);
    qputenv("QV4_FORCE_INTERPRETER", withoutCompilingShortBindings);
    // Makes the QML engine collect all garbage in one step when `Garbage` starts a collection. Newer versions of Qt would otherwise spread
    // the work over several frames.
    qputenv("QV4_GC_TIMELIMIT", inOneGo);
    mallopt(M_MMAP_THRESHOLD, sizeReturnedToSystemAtOnce);
}

} // namespace

Application::Application(int& argc, char** argv, GameController::BuildType game) : QGuiApplication(argc, argv)
{
    ConfigureQtQuick();
    GameController::BuiltFor = game;
    const auto hasIdsWithoutGame = game == GameController::BuildType::Charbarg;
    Device::Game = hasIdsWithoutGame ? QString() : ApplicationNameOf(game);
    setApplicationName(ApplicationNameOf(game));
    setApplicationVersion("1.0");
    QLocale::setDefault(QLocale::c());
    // Without these substitutions, Qt takes a long time to find a font with emoji, and may choose one with grey emoji.
    QFont::insertSubstitution(EnglishFontAsset, EmojiFontAsset);
    QFont::insertSubstitutions(FarsiFontAsset, {EnglishFontAsset, EmojiFontAsset});
    LoadResources();
    // Makes Qt load the QML files that the build has compiled.
    qputenv("QML_DISK_CACHE_PATH", QFile::encodeName(applicationDirPath() + "/scenes"));
    Configuration::Open();
    DebugService::InstallLogFilter();

    // Prevents the desktop from restarting the application when the user logs in to the computer again. During development, the
    // application needs the local server in `Server/`, which the desktop wouldn't start.
    connect(this, &QGuiApplication::saveStateRequest, [](auto& session) { session.setRestartHint(QSessionManager::RestartNever); });
    connect(this, &QGuiApplication::aboutToQuit, this, [] {
        ReceiveRewardsBeforeSaving();
        SceneObject::PauseAll(true);
        Preferences::SaveNow();
    });
}

void Application::SetUpForPlayer()
{
    QCommandLineParser commandLine;
    const QCommandLineOption profile("profile", "Another player on this machine, with preferences and an account of their own.", "NAME");
    const QCommandLineOption settings("set", "A value in place of that in configuration.ini.", "SECTION/KEY=VALUE");
    commandLine.addHelpOption();
    commandLine.addOptions({profile, settings});
    commandLine.process(*this);

    Device::Profile = commandLine.value(profile);
    if (!IsValidProfileName(Device::Profile))
        ExitWithError("The name of a profile is made of letters, digits, - and _.");
    Configuration::Open(QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation) + "/FishingCards/configuration.ini");
    for (const auto& setting : commandLine.values(settings)) {
        const auto key = setting.section('=', 0, 0), value = setting.section('=', 1);
        const auto isKnown = Configuration::Set(key, value);
        if (!isKnown)
            ExitWithError("There is no setting " + key + ".");
    }
    if (!OpenProfile())
        ExitWithError("This game is already open for this player. Another player on this machine begins with --profile NAME.");
    AudioDevice::Open();
}

void Application::DrawOffScreen()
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
