#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class BP2Event { None, GOT, Christmas, Chinese, Nowruz, ChildrensWeek, Summer, Fall };
/// A reward track of the battle pass, or the kind of pass that the player has.
enum class BP2UnlockType { Free, Premium };

/// The current event. `StartDay` is its first day, and `EndDay` is the day after its last day. Both are days of the year, and a day beyond
/// 365 is in the next year.
struct BP2 {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    BP2Event eventName = BP2Event::None;
    int StartDay = 0;
    int EndDay = 0;
};

/// The number of days since the event began. If the date changes while the application is running, this component is updated as soon as
/// the player is on the menu.
struct BP2Day {
    using Kind = Core<Unique, AnyEvent>;
    int Today = 0;
};

/// The player's pass. Set on the `BP2` entity. If this component is missing, the player has the free pass, or the stored pass hasn't been
/// loaded yet.
struct BP2Type {
    using Kind = Core<AnyEvent>;
    BP2UnlockType type = BP2UnlockType::Free;
};

// `BP2Level` and `BP2Progress` are created when the stored state is restored.

struct BP2Level {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// The experience points within the current level.
struct BP2Progress {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// The battle pass experience gained since the last match began, for the result screen.
struct BP2MatchExperience {
    using Kind = Core<Unique, AnyRemovedEvent>;
    int Gained = 0;
};

/// The count of a `Round…` quest must be reached within one round.
enum class BP2QuestType {
    OnlineWin = 1,
    OnlinePlay,
    Point,
    RoundPoint,
    Soor,
    RoundSoor,
    CollectCards,
    RoundCollectCards,
    AceCollect,
    RoundAceCollect,
    JackCollect,
    RoundJackCollect,
    MMRCollect,
    WeeklyMMRCollect,
    XPCollect,
    D10_C2Collect,
    LevelUp,
};

/// One of today's quests. Ids are consecutive and start at 0, because they are used as indices into the stored counts.
struct BP2Quest {
    using Kind = Core<>;
    int Id = 0;
    int Day = 0;
    BP2QuestType QuestType{};
    int Cap = 0;
    int XP = 0;
};

/// The quest's progress towards `BP2Quest::Cap`. Set on the quest's entity.
struct BP2QuestProgress {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

enum class BP2RewardType {
    Credit,
    Gem,
    Avatar,
    CardBack,
    Border,
    Title,
    Sticker,
    Gif,
    ShieldTicket,
    DoubleTicket,
    Plus,
    CC_PictureSet,
    CC_Background,
    CC_SuitSet,
    CC_NumberSet,
    Boost,
    BP2Boost,
};

struct BP2Reward {
    using Kind = Core<AnyEvent>;
    int AvailableAtLevel = 0;
    BP2UnlockType UnlockType = BP2UnlockType::Free;
    BP2RewardType RewardType = BP2RewardType::Credit;
    /// The id of a cosmetic item. For other rewards an amount, a number of days or a percentage.
    int IdOrAmount = 0;
};

/// Set on a reward that the player has claimed, and on a quest whose experience has been credited.
struct BP2RewardClaimed {
    using Kind = Core<AnyEvent>;
};

/// Set on a reward when the player taps it to claim it.
struct BP2OnClaimRewardClicked {
    using Kind = Core<RemovedAfterFrame>;
};

/// The player's level and quests when they were last loaded or saved. `BP2Store::SaveQuests` only saves them again if they have changed.
struct BP2DontSendToPlayfab {
    using Kind = Core<Unique>;
    QString Record;
};

enum class PurchasePreminmBattlePassType { normal, plus };

/// The last premium pass that the player has bought or received since the application started, with its extra experience and gems.
/// `BP2Type` is the pass that the player has now.
struct PurchasePreminmBattlePass {
    using Kind = Core<Unique, AnyEvent>;
    PurchasePreminmBattlePassType Type = PurchasePreminmBattlePassType::normal;
    int BattlePassXp = 0;
    int Gem = 0;
};

/// The percentage that the battle pass adds to the player's gains in the seasonal rating.
struct BP2Boost {
    using Kind = Core<Unique>;
    int Percent = 0;
};
