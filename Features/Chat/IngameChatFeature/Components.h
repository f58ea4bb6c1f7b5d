#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

#include <QString>

/// Set if the player has muted the opponent's messages and stickers. Removed before the next online match.
struct SelfIngameChatMute {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

struct OnSendIngameChatMessageClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString MessageToSend;
};
struct OnReportPlayerForChatClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

enum class IngameChatMessageType { Sent, Received };

struct IngameChatMessage {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    QString Msg;
    IngameChatMessageType Type = IngameChatMessageType::Sent;
};

/// The sequence number of a message in the match chat, starting at 1.
struct MessageOrder {
    using Kind = Core<>;
    int order = 0;
};

/// The number of unread messages from the opponent. Messages that arrive in the same frame count as one.
struct GotNewIngameChatMessage {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int NumberOfNewMessages = 0;
};

struct OnIngameChatPanel {
    using Kind = Core<Unique>;
};

struct OpponentIngameChatMute {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Set if the player can report the opponent for their messages in this match.
struct ChatReportAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Created when the player's report against the opponent has been accepted.
struct OpponentReportedForChatSuccessfuly {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Set once the player has sent a chat message in this match. Until then, reports against the player don't count.
struct HasWrittenToOpponent {
    using Kind = Core<Unique>;
};

/// Set once a report against the player has been counted in this match. Further reports don't count.
struct ChatReportCounted {
    using Kind = Core<Unique>;
};

/// A ban from the public chat room and from writing to opponents, stored in the user data entry "Mute". `ExpirationTime` is in the time
/// zone of `VlDateTime::Now`.
struct ForceMute {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
    /// The earliest time at which the ban can be over, as a Unix timestamp. If the ban seems to be over before this time, `ExpirationTime`
    /// or the device's clock has probably been tampered with, so the player is banned again.
    int FreedomTime = 0;

    /// The `FreedomTime` that marks a ban as permanent. Each call of `Read` sets the `ExpirationTime` of a permanent ban to one year from
    /// now.
    static constexpr int Never = 1915094731;

    bool Outlasts(const ForceMute& other) const;

    /// Returns the chat ban in `record`, or nothing if `record` can't be parsed.
    static std::optional<ForceMute> Read(const QString& record);
    QString Write() const;
};

struct OpponentForceMuted {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
