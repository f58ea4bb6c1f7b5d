#pragma once

#include "Features/Contexts.h"

enum class BazarModes { OfflineMode, SafeMode, OnlineMode, ChatRoomMode, ShowAllMode };

/// How much of the game a store's build may show. The Google build never has it.
struct BazarMode {
    using Kind = Core<Unique, AnyEvent>;
    BazarModes Mode = BazarModes::OfflineMode;
};

/// With more online wins than this, the covers over features go.
struct WinNumToBreakBazarMode {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
