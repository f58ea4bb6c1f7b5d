/*
 * Builds the reward table of the battle pass for one event. `LevelsOf` starts with a new copy of
 * the common table and then overwrites single slots, first with the event's exclusive items and
 * then, for one event, with a few more. Slots are replaced and never inserted, so every event has
 * the same number of levels.
 */
#include "Features/Economy/Catalogues/PassRewards.h"

#include <map>

// Only add new levels of the battle pass at the end, because claimed rewards are stored by their position. A level inserted in between
// would shift the claims to other rewards.

/// Returns the free reward and the premium reward for each level. `LevelsOf` replaces some of them with event rewards.
static std::vector<PassRewards::Level> CommonLevels()
{
    using enum BP2RewardType;
    // The index of a row is its level, so the first row is level 0. The free reward comes first
    // and the premium reward second. This order has to match the values of `BP2UnlockType`, which
    // `LevelsOf` uses as indexes.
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
    // Levels 0 to 58 need 59 rows. A new row does not compile until `MaxLevel` is raised too, and
    // `LevelsOf` then puts the final title and avatar on the new last level.
    static_assert(std::size(tracks) == PassRewards::MaxLevel + 1);
    std::vector<PassRewards::Level> levels;
    for (const auto& [free, premium] : tracks)
        levels.push_back({free, premium});
    return levels;
}

/// Rewards that are exclusive to one event's pass. Each `int` is the id of an item.
struct SpecialRewards {
    // A whole `Reward`, because its type differs between events, such as a suit set or a
    // background. For the other fields `LevelsOf` supplies the type.
    PassRewards::Reward CardDesign;
    int CardBack;
    int Sticker;
    int Border;
    int Title;
    int Avatar;
};

// Returns null for an event without exclusive rewards. The pointer stays valid after the call,
// because the map is static and constant.
static const SpecialRewards* SpecialRewardsOf(BP2Event event)
{
    using enum BP2Event;
    using enum BP2RewardType;
    // These ids have to match the catalogues. For example, sticker 115 and title 1021 of `Summer`
    // are marked as `BattlePass` items there.
    static const std::map<BP2Event, SpecialRewards> specialRewards = {
        {GOT, {.CardDesign = {CC_SuitSet, 2}, .CardBack = 27, .Sticker = 110, .Border = 11, .Title = 1016, .Avatar = 1051}},
        {Christmas, {.CardDesign = {CC_Background, 4}, .CardBack = 28, .Sticker = 111, .Border = 12, .Title = 1017, .Avatar = 1052}},
        {Chinese, {.CardDesign = {CC_NumberSet, 4}, .CardBack = 29, .Sticker = 112, .Border = 13, .Title = 1018, .Avatar = 1053}},
        {Nowruz, {.CardDesign = {CC_PictureSet, 4}, .CardBack = 30, .Sticker = 113, .Border = 14, .Title = 1019, .Avatar = 1054}},
        {ChildrensWeek, {.CardDesign = {CC_SuitSet, 4}, .CardBack = 31, .Sticker = 114, .Border = 15, .Title = 1020, .Avatar = 1055}},
        {Summer, {.CardDesign = {CC_Background, 5}, .CardBack = 32, .Sticker = 115, .Border = 16, .Title = 1021, .Avatar = 1056}},
    };
    const auto found = specialRewards.find(event);
    return found == specialRewards.end() ? nullptr : &found->second;
}

std::vector<PassRewards::Level> PassRewards::LevelsOf(BP2Event event)
{
    using enum BP2RewardType;
    auto levels = CommonLevels();
    // The explicit `Reward&` is essential. Without it the lambdas would return copies, and the
    // assignments below would compile but leave `levels` unchanged.
    const auto free = [&levels](int level) -> Reward& { return levels[level][static_cast<int>(BP2UnlockType::Free)]; };
    const auto premium = [&levels](int level) -> Reward& { return levels[level][static_cast<int>(BP2UnlockType::Premium)]; };
    if (const auto* special = SpecialRewardsOf(event)) {
        // For `Summer`, the premium reward of level 2 changes from one `DoubleTicket` to
        // background 5, and level 58 gives title 1021 and avatar 1056 instead of 3000 `Credit` and
        // 40 `Gem`.
        premium(2) = special->CardDesign;
        premium(10) = {CardBack, special->CardBack};
        free(20) = {Sticker, special->Sticker};
        premium(30) = {Border, special->Border};
        free(MaxLevel) = {Title, special->Title};
        premium(MaxLevel) = {Avatar, special->Avatar};
    }
    const auto hasGildedCards = event == BP2Event::GOT;
    // These slots must not overlap with the ones above, or an exclusive reward would be lost.
    // Level 20 appears in both blocks, but the sticker is on the free side and the border on the
    // premium side.
    if (hasGildedCards) {
        constexpr int seasonCardBack = 26, seasonBorder = 10, gilded = 3;
        premium(5) = {CardBack, seasonCardBack};
        premium(15) = {CC_NumberSet, gilded};
        premium(20) = {Border, seasonBorder};
        premium(40) = {CC_Background, gilded};
        premium(50) = {CC_PictureSet, gilded};
    }
    return levels;
}
