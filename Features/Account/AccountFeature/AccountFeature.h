#pragma once

#include "Features/Contexts.h"

/// Applies data from the back ends to the player's profile, and provides the profile's values for syncing.
struct AccountFeature : Feature {
    AccountFeature();
};

// Applies title data (the back end's settings for all players). Defined in `TitleDataReader.cpp`.

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend);

// Systems that apply a part of the player's user data, such as owned avatars, mutes and rewards. Defined in `UserDataReader.cpp`.

void CreateRecieveUserDataWithUserDataSystem();
void RecieveUserDataFromPlayfabSystem();
void GiveLootWithGrantedRecievedSystem(CoreEntity entity);
void CreateForceMuteWhenPlayfabTime();
