#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"
#include "Features/Common/GameModes/GameModes.h"

/// Computes the average of the latest pings. The average is reset after 21 pings, and after a value of 0, which means that the ping isn't
/// known, for example because there is no connection.
class PingWindow {
public:
    int Add(int milliseconds);

private:
    int _total = 0;
    int _count = 0;
};

/// Measures the ping and the frame rate once a second. The search for an opponent uses the average ping to detect a slow connection.
class NetworkFigures : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(TextWidget* ping MEMBER _ping)
    Q_PROPERTY(TextWidget* averagePing MEMBER _averagePing)
    Q_PROPERTY(TextWidget* framesPerSecond MEMBER _framesPerSecond)
    Q_PROPERTY(bool isOnline READ IsOnline NOTIFY changed)

public:
    static bool IsOnline() { return GameModes::CurrentMode() != GameMode::OfflineMatch; }

protected:
    void Start() override;
    void Update() override { ++_frames; }

private:
    Routine MeasureEverySecond();
    void ShowFrameRate();

    Routine _measuring;
    int _frames = 0;
    TextWidget* _ping = nullptr;
    TextWidget* _averagePing = nullptr;
    TextWidget* _framesPerSecond = nullptr;
};
