#pragma once

#include "Engine/SceneObject.h"
#include "Platform/PlayFabClient.h"

/// The scene's client of PlayFab. Answers come later, never inside the call; callbacks may be empty. Without its login it answers
/// with the error `NotLoggedIn`.
class PlayFabClientAPI : public SceneObject, public Singleton<PlayFabClientAPI> {
    Q_OBJECT
    QML_ELEMENT

public:
    using OnError = Callback<PlayFabError>;

    explicit PlayFabClientAPI(QQuickItem* parent = nullptr);

    static PlayFab::Client& Client() { return instance()._client; }
    static bool IsClientLoggedIn() { return Client().IsClientLoggedIn(); }

    /// With `testFail` nothing is sent and the login fails.
    static void LoginWithAndroidDeviceID(const PlayFab::LoginWithAndroidDeviceIDRequest& request, Callback<PlayFab::LoginResult> onResult,
        OnError onError, bool testFail = false);

private:
    PlayFab::Client _client;
};
