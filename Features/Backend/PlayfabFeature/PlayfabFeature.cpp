#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"

static const AllFeature::Place<PlayfabFeature> place;

static void CreatePlayfabEntitySystem()
{
    core.Set<Playfab>();
}

static bool IsUserDataWaiting(CoreEntity)
{
    return core.Is<RecievePlayfabUserData>() && BackendService::IsLoggedIn();
}

PlayfabFeature::PlayfabFeature() : Feature("PlayfabFeature")
{
    AtStart<CreatePlayfabEntitySystem>();
    Add(PlayfabAuthenticateFeature());
    Add(PlayfabEconomyFeature());
    Add(CloudScriptFeature());
    React<Added<UserData>, CreateRecieveUserDataWithUserDataSystem>(Holding<UserData, Backend>);
    React<Added<RecievePlayfabUserData, BackendAuthenticate>, RecieveUserDataFromPlayfabSystem>(IsUserDataWaiting);
    React<Added<PlayfabAuthenticate, MyEmail>, SendPlayerEmailToPlayfabSystem>();
    React<Added<TitleData>, RecieveTitleDataFromPlayfabSystem>(Holding<TitleData, Backend>);
    React<Added<GrantedRecieved>, GiveLootWithGrantedRecievedSystem>();
    React<Added<PlayfabTime>, CreateForceMuteWhenPlayfabTime>();
}
