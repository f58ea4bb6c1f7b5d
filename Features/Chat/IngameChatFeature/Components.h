#pragma once

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Contexts.h"

#include <QString>

/// The player gets neither lines nor stickers in this match.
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

/// On a line: its place, from 1.
struct MessageOrder {
    using Kind = Core<>;
    int order = 0;
};

/// The opponent's lines that the player has not seen.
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

/// The opponent has written, and has not been reported in this match.
struct ChatReportAvailable {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The opponent's device has counted the report.
struct OpponentReportedForChatSuccessfuly {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player has written in this match. Before that no report of him counts.
struct HasWrittenToOpponent {
    using Kind = Core<Unique>;
};

/// The player has been reported in this match: further reports don't count.
struct ChatReportCounted {
    using Kind = Core<Unique>;
};

/// The player may not chat until then, by the clock of the game. It is kept as the user data "Mute".
struct ForceMute {
    using Kind = Core<Unique, AnyEvent>;
    VlDateTime ExpirationTime;
    QString Reason;
    /// The UNIX time before which the ban can't be over. If it seems to be, the end was tampered with.
    int FreedomTime = 0;

    /// The `FreedomTime` of a ban for good. When it is read again, it is one of a year.
    static constexpr int Never = 1915094731;

    bool Outlasts(const ForceMute& other) const;

    /// Nothing for what can't be read.
    static std::optional<ForceMute> Read(const QString& record);
    QString Write() const;
};

struct OpponentForceMuted {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
