#pragma once

#include "Features/Contexts.h"

// The player's settings. Each one is on while its component is set.

struct SettingMusic {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingSound {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingNotificationAllowed {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Lets the player send and see offensive stickers.
struct SettingBadWords {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Enables friend requests to and from opponents during a match. If this is off, received requests are declined automatically.
struct SettingCanReceiveFriendRequest {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Enables the text chat with the opponent during a match.
struct SettingTextChat {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingAcceptsGameInvitationsFromChatRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Shows floating festival icons in the menu.
struct SettingSpecialParticles {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
