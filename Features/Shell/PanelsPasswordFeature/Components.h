#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The passcode that the player has chosen. `Code` is its salted digest.
struct CurrentPanelPassword {
    using Kind = Core<Unique>;
    QString Code;
};

/// Set after too many wrong entries. Every passcode is then rejected.
struct EnterTooMuchPassword {
    using Kind = Core<Unique>;
};

/// Exists while there is a passcode. Shows a lock symbol on the buttons that open the protected pages.
struct LockedPanels {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// What the player can open or reset with the passcode.
enum class PasscodeGuards { ChatRoom, Friends, ResetPassword };

/// Opens the keypad for the passcode.
struct ShowPasswordPanel {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    PasscodeGuards Guarded = PasscodeGuards::ChatRoom;
};
