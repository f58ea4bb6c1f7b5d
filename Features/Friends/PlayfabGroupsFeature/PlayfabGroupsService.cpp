#include "Features/Friends/PlayfabGroupsFeature/PlayfabGroupsService.h"

#include "Features/Common/SharedServices/DebugService.h"

std::optional<PlayFab::EntityKey> PlayfabGroupsService::Test_GetSelfEntity() const
{
    if (LoginResult)
        return LoginResult->EntityToken.Entity;
    DebugService::Log("login result null");
    return std::nullopt;
}
