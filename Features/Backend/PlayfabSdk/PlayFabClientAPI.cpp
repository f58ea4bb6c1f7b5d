/*
 * Creates the PlayFab client from the configured address and title, and can simulate a failed
 * login.
 */
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"

#include "Engine/Configuration.h"

using namespace PlayFab;

PlayFabClientAPI::PlayFabClientAPI(QQuickItem* parent) :
    SceneObject(parent), _client({Configuration::Text("PlayFab/Address"), Configuration::Text("PlayFab/TitleId")})
{
}

void PlayFabClientAPI::LoginWithAndroidDeviceID(
    const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> onResult, OnError onError, bool testFail)
{
    // The simulated error goes through the clock, so that it arrives asynchronously like a real
    // one.
    if (!testFail)
        Client().LoginWithAndroidDeviceID(request, onResult, onError);
    else if (onError)
        NetworkClock::After(0, &instance(), [onError] { onError({"A failed authentication is being tested."}); });
}
