#pragma once

#include "Features/Contexts.h"

/// Applies the back ends' data to the player's profile, and provides the profile's values for the synchronisation.
struct AccountFeature : Feature {
    AccountFeature();
};

// Applies a part of the title data, which are the studio's settings for all players. Defined in `TitleDataReader.cpp`.

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend);

// Systems that apply a part of the player's user data, such as owned avatars, mutes and rewards. Defined in `UserDataReader.cpp`.

void CreateRecieveUserDataWithUserDataSystem();
void RecieveUserDataFromPlayfabSystem();
void GiveLootWithGrantedRecievedSystem(CoreEntity entity);
void CreateForceMuteWhenPlayfabTime();
