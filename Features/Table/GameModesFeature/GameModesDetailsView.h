#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// Where the player chooses whom to play against.
class GameModesDetailsView : public SceneObject, public Singleton<GameModesDetailsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* choseOfflineOrOnlinePanel MEMBER ChoseOfflineOrOnlinePanel)
    Q_PROPERTY(QQuickItem* gameModesLoading MEMBER GameModesLoading)
    Q_PROPERTY(QUrl bgImage MEMBER BgImage NOTIFY changed)
    Q_PROPERTY(QString quickMatchRoomEntry MEMBER QuickMatchRoomEntryText NOTIFY changed)
    Q_PROPERTY(QString quickMatchRoomPrize MEMBER QuickMatchRoomPrizeText NOTIFY changed)
    Q_PROPERTY(QString standardRoomEntry MEMBER StandardRoomEntryText NOTIFY changed)
    Q_PROPERTY(QString standardRoomPrize MEMBER StandardRoomPrizeText NOTIFY changed)
    Q_PROPERTY(QString turboRoomEntry MEMBER TurboRoomEntryText NOTIFY changed)
    Q_PROPERTY(QString turboRoomPrize MEMBER TurboRoomPrizeText NOTIFY changed)

public:
    using SceneObject::SceneObject;

    /// Covers the screen for 2 s.
    void TurnOnLoading();

    MyCustomPanel* ChoseOfflineOrOnlinePanel = nullptr;
    QQuickItem* GameModesLoading = nullptr;
    /// The picture of the current table.
    QUrl BgImage;
    QString QuickMatchRoomEntryText;
    QString QuickMatchRoomPrizeText;
    QString StandardRoomEntryText;
    QString StandardRoomPrizeText;
    QString TurboRoomEntryText;
    QString TurboRoomPrizeText;

signals:
    void changed();

protected:
    void Start() override;

private:
    void ShowPrices();
    void ShowCurrentTable();
    Routine ShowLoading();

    Routine _loading;
};
