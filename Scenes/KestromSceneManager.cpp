/*
 * Drives the start-up sequence as a coroutine. Start shows the loading screen and launches
 * LoadGame, which suspends at each co_await until the scene is loaded, and later until a login or
 * the offline button lets it continue. Progress travels through Fill: LoadGame tweens it in
 * stages, and Update turns it into the text and the black image's opacity. A final fade calls
 * OpenMenu, which starts the menu's animation and deletes the loading screen.
 */
#include "Scenes/KestromSceneManager.h"

#include "Engine/Tween.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageChanger.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"

#include <QQuickWindow>

static bool IsLoggedIn()
{
    return core.Has<Backend>() && BackendService::HasAnyLogin();
}

void KestromSceneManager::Start()
{
    LoadingScreen->setVisible(true);
    LoadingScreen->setOpacity(1);
    RunWithoutInternetButton->setVisible(false);
    _loading = LoadGame();
}

void KestromSceneManager::Update()
{
    TextReader::LanguageChanger(ProgressText, QString::number(static_cast<int>(Fill * 100)) + " / 100");
    // At a fill of 0.25, the text reads "25 / 100" and the black image still has an opacity of
    // 0.75.
    BlackImage->setOpacity(1 - Fill);
}

Routine KestromSceneManager::LoadGame()
{
    constexpr float fillWhenSceneIsLoaded = 0.5f, fillWhenLoggedIn = 0.75f;
    // Start loading the main scene at once, because the logins only begin when it is loaded.
    _sceneLoading = std::make_unique<SceneLoad>(*qmlEngine(this), MainScene, window()->contentItem());
    co_await Seconds(0.3f);
    TextReader::LanguageChanger(NoticeText, "جارو کردن کف سالن...", "Brooming the floor...", "جارٍ كنس الأرضية...");
    while (_sceneLoading->Progress() < 1) {
        // Loading the scene accounts for the first half of the bar, so a progress of 0.6 becomes a
        // fill of 0.3.
        FillBarsTo(_sceneLoading->Progress() * fillWhenSceneIsLoaded);
        co_await NextFrame();
    }
    FillBarsTo(fillWhenSceneIsLoaded);

    TextReader::LanguageChanger(
        NoticeText, "بررسی اتصال اینترنت...", "Checking the internet connection...", "جارٍ التحقق من الاتصال بالإنترنت...");
    _offlineOffer = OfferOfflineStartLater();
    co_await Until([this] { return IsLoggedIn() || StartOffline; });
    // If the login takes less than 15 seconds, the offer is still waiting and would show the
    // button later.
    _offlineOffer.Stop();
    RunWithoutInternetButton->setVisible(false);

    TextReader::LanguageChanger(NoticeText, "آماده کردن میز برای شما...", "Fixing a table for you...", "جارٍ تجهيز طاولة لك...");
    FillBarsTo(fillWhenLoggedIn);
    co_await Seconds(2);
    FillBarsTo(1, 1.5f);
    co_await Seconds(1.5f);

    // A fill tween that is still running could overwrite the final value set below.
    Tween::Stop(this);
    Tween::StopInside(LoadingScreen);
    Fill = 1;
    Tween::Fade(LoadingScreen, 0, 0.3f, [this] { OpenMenu(); });
}

Routine KestromSceneManager::OfferOfflineStartLater()
{
    co_await Seconds(15);
    RunWithoutInternetButton->setVisible(true);
}

void KestromSceneManager::OnContinueWithoutInternetClicked()
{
    StartOffline = true;
    RunWithoutInternetButton->setVisible(false);
}

void KestromSceneManager::FillBarsTo(float fill, float seconds)
{
    Tween::To(this, "fill", fill, seconds);
}

void KestromSceneManager::OpenMenu()
{
    MenuClass::instance().AnimationAllowed = true;
    MenuClass::instance().Animation();
    LoadingScreen->setVisible(false);
    // The deletion is deferred to the event loop, so this method and the fade's callback can
    // finish first.
    LoadingScreen->deleteLater();
}
