#pragma once

#include "Features/Contexts.h"

enum class BazarModes { OfflineMode, SafeMode, OnlineMode, ChatRoomMode, ShowAllMode };

/// Restricts the features of a build for an app store. The Google build never has this component.
struct BazarMode {
    using Kind = Core<Unique, AnyEvent>;
    BazarModes Mode = BazarModes::OfflineMode;
};

/// Players with more online wins than this don't see the overlays of `BazarNotAvailableMono`.
struct WinNumToBreakBazarMode {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
