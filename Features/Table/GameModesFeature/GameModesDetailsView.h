#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Where the player chooses whom to play against.
class GameModesDetailsView : public SceneObject, public Singleton<GameModesDetailsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* choseOfflineOrOnlinePanel MEMBER ChoseOfflineOrOnlinePanel)
    Q_PROPERTY(QQuickItem* gameModesLoading MEMBER GameModesLoading)

public:
    /// Covers the screen for 2 s.
    void TurnOnLoading();

    MyCustomPanel* ChoseOfflineOrOnlinePanel = nullptr;
    QQuickItem* GameModesLoading = nullptr;

protected:
    void Start() override;

private:
    void ShowNewWins();
    Routine ShowLoading();

    Routine _loading;
};
