#pragma once

#include "Features/Common/GameController/GameController.h"
#include "Features/Table/GameModesFeature/GameModes.h"

/// Hands the labels for ping and frame rate to the controller, which fills them.
class NetworkFigures : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TextWidget* ping MEMBER _ping)
    Q_PROPERTY(TextWidget* averagePing MEMBER _averagePing)
    Q_PROPERTY(TextWidget* framesPerSecond MEMBER _framesPerSecond)
    Q_PROPERTY(bool isOnline READ IsOnline NOTIFY changed)

public:
    using SceneObject::SceneObject;

    static bool IsOnline() { return GameModes::CurrentMode() != GameMode::OfflineMatch; }

signals:
    void changed();

protected:
    void Start() override
    {
        auto& controller = GameController::instance();
        controller.PingText = _ping;
        controller.Average_PingText = _averagePing;
        controller.FpsText = _framesPerSecond;
        Listen<Added<CurrentTable>>(core, [this] { emit changed(); });
    }

private:
    TextWidget* _ping = nullptr;
    TextWidget* _averagePing = nullptr;
    TextWidget* _framesPerSecond = nullptr;
};
