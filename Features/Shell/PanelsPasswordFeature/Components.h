#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The player has chosen a passcode. `Code` is its salted digest.
struct CurrentPanelPassword {
    using Kind = Core<Unique>;
    QString Code;
};

/// No passcode is accepted any more.
struct EnterTooMuchPassword {
    using Kind = Core<Unique>;
};

/// Lock signs cover what the passcode protects.
struct LockedPanels {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// What a right passcode opens.
enum class PasscodeGuards { ChatRoom, Friends, ResetPassword };

/// Asks for the passcode.
struct ShowPasswordPanel {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    PasscodeGuards Guarded = PasscodeGuards::ChatRoom;
};
