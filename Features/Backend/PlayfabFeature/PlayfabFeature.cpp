/*
 * Registers the PlayFab features with the app. The `Playfab` entity is created first, at startup,
 * because the login and economy systems store their data on it.
 */
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/PlayfabFeature/Components.h"

static const AllFeature::Registration<PlayfabFeature> registration;

static void CreatePlayfabEntitySystem()
{
    core.Set<Playfab>();
}

PlayfabFeature::PlayfabFeature() : Feature("PlayfabFeature")
{
    AtStart<CreatePlayfabEntitySystem>();
    Add(PlayfabAuthenticateFeature());
    Add(PlayfabEconomyFeature());
    Add(CloudScriptFeature());
}
