#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// The page on which the player chooses a table.
class GameModesDetailsView : public SceneObject, public Singleton<GameModesDetailsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* choseOfflineOrOnlinePanel MEMBER ChoseOfflineOrOnlinePanel)
    Q_PROPERTY(QQuickItem* gameModesLoading MEMBER GameModesLoading)

public:
    /// Blocks taps for 2 seconds, while an offline match starts.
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
