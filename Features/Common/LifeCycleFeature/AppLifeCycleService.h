#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Checks whether the internet can be reached, and handles the application being paused and resumed.
class AppLifeCycleService : public SceneObject, public Singleton<AppLifeCycleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    static void ApplicationQuit();

    /// The "host:port" of the server to which test connections are made. By default, it is read from the configuration. Without a server,
    /// the internet counts as unreachable.
    QString ServerToPing;
    /// The result of the last completed check.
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
