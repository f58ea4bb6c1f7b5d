#pragma once

#include "Features/Contexts.h"

/// Brings the player what the back ends have for him, and tells them what he has.
struct AccountFeature : Feature {
    AccountFeature();
};

// TitleDataReader.cpp

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend);

// UserDataReader.cpp

void CreateRecieveUserDataWithUserDataSystem();
void RecieveUserDataFromPlayfabSystem();
void GiveLootWithGrantedRecievedSystem(CoreEntity entity);
void CreateForceMuteWhenPlayfabTime();
