#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"

#include "Engine/Configuration.h"

using namespace PlayFab;

PlayFabClientAPI::PlayFabClientAPI(QQuickItem* parent) :
    SceneObject(parent), _client({Configuration::Text("PlayFab/Address"), Configuration::Text("PlayFab/TitleId")})
{
}

void PlayFabClientAPI::LoginWithAndroidDeviceID(
    const LoginWithAndroidDeviceIDRequest& request, Callback<LoginResult> result, OnError error, bool testFail)
{
    if (!testFail)
        Client().LoginWithAndroidDeviceID(request, result, error);
    else if (error)
        NetworkClock::After(0, &instance(), [error] { error({"A failed authentication is being tested."}); });
}
