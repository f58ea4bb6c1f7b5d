#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The passcode that the player has chosen. `Code` is its salted digest.
struct CurrentPanelPassword {
    using Kind = Core<Unique>;
    QString Code;
};

/// Set after too many wrong entries. Every passcode is then rejected, until an administrator removes the player's passcode.
struct EnterTooMuchPassword {
    using Kind = Core<Unique>;
};

/// Exists while there is a passcode. Shows a lock symbol on the buttons that open the public chat room and the friends page.
struct LockedPanels {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// What the passcode protects: the public chat room, the friends page, and the removal of the passcode itself.
enum class PasscodeGuards { ChatRoom, Friends, ResetPassword };

/// Opens the keypad for the passcode.
struct ShowPasswordPanel {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    PasscodeGuards Guarded = PasscodeGuards::ChatRoom;
};
