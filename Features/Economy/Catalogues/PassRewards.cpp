#include "Features/Economy/Catalogues/PassRewards.h"

#include <map>

// Claims are stored by the event and the level. Once players have a pass, add levels only at the end.

/// What every pass has: the free and the premium reward of each level. An event's own rewards replace them.
static std::vector<PassRewards::Level> CommonLevels()
{
    using enum BP2RewardType;
    static constexpr PassRewards::Reward tracks[][2] = {
        {{Credit, 300}, {BP2Boost, 10}},
        {{Credit, 500}, {Gem, 10}},
        {{ShieldTicket, 1}, {DoubleTicket, 1}},
        {{Gem, 2}, {Credit, 5000}},
        {{Credit, 700}, {ShieldTicket, 2}},
        {{DoubleTicket, 1}, {Boost, 1}},
        {{Credit, 800}, {Credit, 6000}},
        {{Gem, 2}, {Gem, 10}},
        {{Credit, 900}, {DoubleTicket, 2}},
        {{ShieldTicket, 1}, {Credit, 7000}},
        {{Boost, 1}, {Gem, 20}},
        {{Credit, 1000}, {Credit, 8000}},
        {{Gem, 2}, {ShieldTicket, 2}},
        {{Credit, 1100}, {Gem, 10}},
        {{DoubleTicket, 1}, {Credit, 9000}},
        {{Plus, 1}, {Plus, 3}},
        {{Credit, 1200}, {DoubleTicket, 2}},
        {{Gem, 2}, {Credit, 10000}},
        {{Credit, 1300}, {Gem, 10}},
        {{ShieldTicket, 1}, {Credit, 11000}},
        {{Boost, 1}, {Boost, 2}},
        {{Credit, 1400}, {ShieldTicket, 3}},
        {{Gem, 3}, {Credit, 12000}},
        {{Credit, 1500}, {Gem, 15}},
        {{DoubleTicket, 1}, {Credit, 13000}},
        {{Boost, 1}, {Gem, 25}},
        {{Credit, 1600}, {DoubleTicket, 3}},
        {{Gem, 3}, {Credit, 14000}},
        {{Credit, 1700}, {Gem, 15}},
        {{ShieldTicket, 1}, {Credit, 15000}},
        {{Plus, 1}, {Plus, 5}},
        {{Credit, 1800}, {ShieldTicket, 3}},
        {{Gem, 3}, {Credit, 16000}},
        {{Credit, 1900}, {Gem, 15}},
        {{DoubleTicket, 1}, {Credit, 17000}},
        {{Boost, 1}, {Boost, 3}},
        {{Credit, 2000}, {DoubleTicket, 3}},
        {{Gem, 4}, {Credit, 18000}},
        {{Credit, 2100}, {Gem, 15}},
        {{ShieldTicket, 2}, {Credit, 19000}},
        {{Boost, 1}, {Gem, 30}},
        {{Credit, 2200}, {ShieldTicket, 3}},
        {{Gem, 4}, {Credit, 20000}},
        {{Credit, 2300}, {Gem, 15}},
        {{DoubleTicket, 2}, {Credit, 21000}},
        {{Plus, 1}, {Plus, 7}},
        {{Credit, 2400}, {DoubleTicket, 3}},
        {{Gem, 5}, {Credit, 22000}},
        {{Credit, 2500}, {Gem, 20}},
        {{ShieldTicket, 2}, {Credit, 23000}},
        {{Boost, 2}, {Boost, 3}},
        {{Credit, 2600}, {ShieldTicket, 4}},
        {{Gem, 5}, {Credit, 24000}},
        {{Credit, 2700}, {Gem, 20}},
        {{DoubleTicket, 2}, {Credit, 25000}},
        {{Boost, 2}, {Plus, 7}},
        {{Credit, 2800}, {DoubleTicket, 4}},
        {{Gem, 5}, {Credit, 30000}},
        {{Credit, 3000}, {Gem, 40}},
    };
    static_assert(std::size(tracks) == PassRewards::MaxLevel + 1);
    std::vector<PassRewards::Level> levels;
    for (const auto& [free, premium] : tracks)
        levels.push_back({free, premium});
    return levels;
}

/// A reward that only one pass has.
struct SpecialReward {
    int Level;
    BP2UnlockType Track;
    PassRewards::Reward Reward;
};

static std::vector<SpecialReward> SpecialRewardsOf(BP2Event event)
{
    using enum BP2Event;
    using enum BP2RewardType;
    using enum BP2UnlockType;
    using PassRewards::MaxLevel;
    static const std::map<BP2Event, std::vector<SpecialReward>> specialRewards = {
        {GOT,
            {{2, Premium, {CC_SuitSet, 2}}, {5, Premium, {CardBack, 26}}, {10, Premium, {CardBack, 27}}, {15, Premium, {CC_NumberSet, 3}},
                {20, Free, {Sticker, 110}}, {20, Premium, {Border, 10}}, {30, Premium, {Border, 11}}, {40, Premium, {CC_Background, 3}},
                {50, Premium, {CC_PictureSet, 3}}, {MaxLevel, Free, {Title, 1016}}, {MaxLevel, Premium, {Avatar, 1051}}}},
        {Christmas,
            {{2, Premium, {CC_Background, 4}}, {10, Premium, {CardBack, 28}}, {20, Free, {Sticker, 111}}, {30, Premium, {Border, 12}},
                {MaxLevel, Free, {Title, 1017}}, {MaxLevel, Premium, {Avatar, 1052}}}},
        {Chinese,
            {{2, Premium, {CC_NumberSet, 4}}, {10, Premium, {CardBack, 29}}, {20, Free, {Sticker, 112}}, {30, Premium, {Border, 13}},
                {MaxLevel, Free, {Title, 1018}}, {MaxLevel, Premium, {Avatar, 1053}}}},
        {Nowruz,
            {{2, Premium, {CC_PictureSet, 4}}, {10, Premium, {CardBack, 30}}, {20, Free, {Sticker, 113}}, {30, Premium, {Border, 14}},
                {MaxLevel, Free, {Title, 1019}}, {MaxLevel, Premium, {Avatar, 1054}}}},
        {ChildrensWeek,
            {{2, Premium, {CC_SuitSet, 4}}, {10, Premium, {CardBack, 31}}, {20, Free, {Sticker, 114}}, {30, Premium, {Border, 15}},
                {MaxLevel, Free, {Title, 1020}}, {MaxLevel, Premium, {Avatar, 1055}}}},
        {Summer,
            {{2, Premium, {CC_Background, 5}}, {10, Premium, {CardBack, 32}}, {20, Free, {Sticker, 115}}, {30, Premium, {Border, 16}},
                {MaxLevel, Free, {Title, 1021}}, {MaxLevel, Premium, {Avatar, 1056}}}},
    };
    const auto found = specialRewards.find(event);
    return found == specialRewards.end() ? std::vector<SpecialReward>() : found->second;
}

std::vector<PassRewards::Level> PassRewards::LevelsOf(BP2Event event)
{
    auto levels = CommonLevels();
    for (const auto& [level, track, reward] : SpecialRewardsOf(event))
        levels[level][static_cast<int>(track)] = reward;
    return levels;
}
