#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class BP2Event { None, GOT, Christmas, Chinese, Nowruz, ChildrensWeek, Summer, Fall };
/// The track of a reward, and the kind of pass that the player holds.
enum class BP2UnlockType { Free, Premium };

/// The running event, with its days of the year as the title data has them. The end day is outside.
struct BP2 {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    BP2Event eventName = BP2Event::None;
    int StartDay = 0;
    int EndDay = 0;
};

/// Days since the event began. In a game left open it moves on when the player is on the menu.
struct BP2Day {
    using Kind = Core<Unique, AnyEvent>;
    int Today = 0;
};

/// On the `BP2` entity. Without it the pass is the free one.
struct BP2Type {
    using Kind = Core<AnyEvent>;
    BP2UnlockType type = BP2UnlockType::Free;
};

// Level and progress exist once the stored state has been restored.

struct BP2Level {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// The experience inside the current level.
struct BP2Progress {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};

/// What the pass has gained since the last match began, for its result screen.
struct BP2MatchExperience {
    using Kind = Core<Unique, AnyRemovedEvent>;
    int Gained = 0;
};

/// Those named `Round…` must be reached in one round; the others add up.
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

/// One of today's quests. Their ids count from 0 without gaps: the counts are stored by position.
struct BP2Quest {
    using Kind = Core<>;
    int Id = 0;
    int Day = 0;
    BP2QuestType QuestType{};
    int Cap = 0;
    int XP = 0;
};

/// On a quest: its count so far.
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

/// One reward of a track.
struct BP2Reward {
    using Kind = Core<AnyEvent>;
    int AvailableAtLevel = 0;
    BP2UnlockType UnlockType = BP2UnlockType::Free;
    BP2RewardType RewardType = BP2RewardType::Credit;
    /// The id of a cosmetic, else a number of things, of days, or a percentage.
    int IdOrAmount = 0;
};

/// On a reward: it has been paid. On a quest: its experience has been credited.
struct BP2RewardClaimed {
    using Kind = Core<AnyEvent>;
};

/// On a reward: the player has tapped it.
struct BP2OnClaimRewardClicked {
    using Kind = Core<RemovedAfterFrame>;
};

/// Level and quests as they were last read or written. If nothing has changed since, there is nothing to save.
struct BP2DontSendToPlayfab {
    using Kind = Core<Unique>;
    QString Record;
};

enum class PurchasePreminmBattlePassType { normal, plus };

/// The premium pass has been obtained.
struct PurchasePreminmBattlePass {
    using Kind = Core<Unique, AnyEvent>;
    PurchasePreminmBattlePassType Type = PurchasePreminmBattlePassType::normal;
    int BattlePassXp = 0;
    int Gem = 0;
};

/// What the battle pass adds to every gain of the season's rating.
struct BP2Boost {
    using Kind = Core<Unique>;
    int Percent = 0;
};
