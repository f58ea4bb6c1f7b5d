#pragma once

#include "Features/Contexts.h"

/// Logs `Nakama_V2Service` in at the start, loads what Nakama holds, and fills a new account from PlayFab.
struct NakamaFeature : Feature {
    NakamaFeature();
};

/// Puts the player's items on the back-end entity, if there are any.
void LoadNakamaInventory();
