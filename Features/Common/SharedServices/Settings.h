#pragma once

#include "Features/Contexts.h"

// The switches of the player. Each is on while its flag is there.

struct SettingMusic {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingSound {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingNotificationAllowed {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Rude stickers and texts are offered and shown.
struct SettingBadWords {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Opponents may ask for friendship during a match.
struct SettingCanReceiveFriendRequest {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Opponents may write during a match.
struct SettingTextChat {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
struct SettingAcceptsGameInvitationsFromChatRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Festivals decorate the menu.
struct SettingSpecialParticles {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
