#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Knows whether the internet can be reached, and what happens when the application is paused.
class AppLifeCycleService : public SceneObject, public Singleton<AppLifeCycleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// What every control that ends the game calls.
    static void ApplicationQuit();

    /// "host:port" of a public server that accepts connections. Without one nothing counts as reached.
    QString ServerToPing;
    /// The result of the last check that ended.
    bool IsInternetConnected = false;

protected:
    void Start() override;
    void OnApplicationPause(bool isPaused) override;

private:
    Routine KeepCheckingInternet();
    Routine CheckInternet();

    Routine _loop;
    std::vector<Routine> _checks;
};
