#pragma once

#include "Features/Contexts.h"

/// Logs the player in to Nakama, and loads the title data and the inventory from there.
struct NakamaFeature : Feature {
    NakamaFeature();
};

/// Loads the player's items from Nakama and stores them on the `Backend` entity. If Nakama has no items, the stored ones are kept.
void LoadNakamaInventory();
