#pragma once

#include "Features/Contexts.h"

enum class BazarModes { OfflineMode, SafeMode, OnlineMode, ChatRoomMode, ShowAllMode };

/// Determines which features, such as stickers, are hidden in the builds for the app stores Bazaar and Myket. Google Play builds never
/// have this component.
struct BazarMode {
    using Kind = Core<Unique, AnyEvent>;
    BazarModes Mode = BazarModes::OfflineMode;
};

/// Players with more online wins than this don't see the overlays of `BazarNotAvailableMono`.
struct WinNumToBreakBazarMode {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
