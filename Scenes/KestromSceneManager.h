#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneLoad.h"
#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"

/// Loads the main scene while the loading screen is shown. Then waits until the player is logged in or chooses to continue without
/// internet, opens the menu, and deletes the loading screen, including this object.
class KestromSceneManager : public SceneObject, public Singleton<KestromSceneManager> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl mainScene MEMBER MainScene)
    Q_PROPERTY(QQuickItem* loadingScreen MEMBER LoadingScreen)
    Q_PROPERTY(QQuickItem* blackImage MEMBER BlackImage)
    Q_PROPERTY(TextWidget* progressText MEMBER ProgressText)
    Q_PROPERTY(TextWidget* noticeText MEMBER NoticeText)
    Q_PROPERTY(QQuickItem* runWithoutInternetButton MEMBER RunWithoutInternetButton)
    Q_PROPERTY(float fill MEMBER Fill NOTIFY changed)

public:
    Q_INVOKABLE void OnContinueWithoutInternetClicked();

    QUrl MainScene;
    QQuickItem* LoadingScreen = nullptr;
    QQuickItem* BlackImage = nullptr;
    TextWidget* ProgressText = nullptr;
    TextWidget* NoticeText = nullptr;
    QQuickItem* RunWithoutInternetButton = nullptr;
    /// The filled part of the progress bar, from 0 to 1.
    float Fill = 0;
    bool StartOffline = false;

protected:
    void Start() override;
    void Update() override;

private:
    Routine LoadGame();
    Routine OfferOfflineStartLater();
    void FillBarsTo(float fill, float seconds = 1);
    void OpenMenu();

    std::unique_ptr<SceneLoad> _sceneLoading;
    Routine _loading;
    Routine _offlineOffer;
};
