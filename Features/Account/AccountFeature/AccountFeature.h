#pragma once

#include "Features/Contexts.h"

/// Applies the back ends' data to the player's profile, and provides the profile's values for the synchronisation.
struct AccountFeature : Feature {
    AccountFeature();
};

// Defined in `TitleDataReader.cpp`

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend);

// Defined in `UserDataReader.cpp`

void CreateRecieveUserDataWithUserDataSystem();
void RecieveUserDataFromPlayfabSystem();
void GiveLootWithGrantedRecievedSystem(CoreEntity entity);
void CreateForceMuteWhenPlayfabTime();
