/*
 * Reads the player's own entity key from the last PlayFab login, or logs a line and returns
 * nullopt before any login is stored.
 */
#include "Features/Friends/PlayfabGroupsFeature/PlayfabGroupsService.h"

#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Common/SharedServices/DebugService.h"

std::optional<PlayFab::EntityKey> PlayfabGroupsService::Test_GetSelfEntity() const
{
    if (const auto* login = core.Find<LastPlayfabLogin>())
        return login->value.EntityToken.Entity;
    DebugService::Log("login result null");
    return std::nullopt;
}
