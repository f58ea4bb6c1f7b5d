#pragma once

#include "Features/Contexts.h"

/// Loads and saves the settings in `Settings.h`, and redeems gift codes.
struct SettingsFeature : Feature {
    SettingsFeature();
};

// Redeems the gift code that the player has entered. Defined in GiftCodes.cpp.
void ConsumeGiftCodeSystem(const std::vector<CoreEntity>& claims);
