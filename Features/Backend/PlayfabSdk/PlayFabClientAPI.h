#pragma once

#include "Engine/SceneObject.h"
#include "Platform/PlayFabClient.h"

/// The application's client for PlayFab. Requests are asynchronous, and callbacks may be empty. Requests that need a login fail with the
/// error `NotLoggedIn` until the player is logged in.
class PlayFabClientAPI : public SceneObject, public Singleton<PlayFabClientAPI> {
    Q_OBJECT
    QML_ELEMENT

public:
    using OnError = Callback<PlayFabError>;

    explicit PlayFabClientAPI(QQuickItem* parent = nullptr);

    static PlayFab::Client& Client() { return instance()._client; }
    static bool IsClientLoggedIn() { return Client().IsClientLoggedIn(); }

    /// Logs the player in. If `testFail` is true, sends nothing and reports a failed login.
    static void LoginWithAndroidDeviceID(const PlayFab::LoginWithAndroidDeviceIDRequest& request, Callback<PlayFab::LoginResult> onResult,
        OnError onError, bool testFail = false);

private:
    PlayFab::Client _client;
};
