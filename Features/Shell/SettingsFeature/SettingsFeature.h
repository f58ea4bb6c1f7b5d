#pragma once

#include "Features/Contexts.h"

/// Loads and saves the player's switches, and redeems gift codes.
struct SettingsFeature : Feature {
    SettingsFeature();
};

// GiftCodes.cpp
void ConsumeGiftCodeSystem(const std::vector<CoreEntity>& claims);
