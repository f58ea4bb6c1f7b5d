#pragma once

#include "Features/Contexts.h"

/// The PlayFab login, and the player's profile on its way from the back ends and to them.
struct PlayfabFeature : Feature {
    PlayfabFeature();
};

struct PlayfabAuthenticateFeature : Feature {
    PlayfabAuthenticateFeature();
};
struct PlayfabEconomyFeature : Feature {
    PlayfabEconomyFeature();
};
struct CloudScriptFeature : Feature {
    CloudScriptFeature();
};

// TitleDataReader.cpp

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend);

// UserDataReader.cpp

void CreateRecieveUserDataWithUserDataSystem();
void RecieveUserDataFromPlayfabSystem();
void GiveLootWithGrantedRecievedSystem(CoreEntity entity);
void CreateForceMuteWhenPlayfabTime();

// Uploads.cpp

void SendPlayerEmailToPlayfabSystem();
