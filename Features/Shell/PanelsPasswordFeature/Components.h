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

/// Set while there is a passcode. The public chat room and the friends page then only open after the player has entered it, and their
/// buttons show a lock symbol.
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
