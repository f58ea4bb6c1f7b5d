/*
 * Parses a text table into battle pass rewards, two per line with the free one first. The line's
 * index is the level, so a blank line still yields two credit rewards of 0.
 */
#include "Features/Progress/BattlePass_V2Feature/EditorCodePellam.h"

static BP2RewardType RewardTypeNamed(const QString& name)
{
    // In the order of `BP2RewardType`, because a name's index is cast to the enum.
    static const QStringList names{"Credit", "Gem", "Avatar", "CardBack", "Border", "Title", "Sticker", "Gif", "ShieldTicket",
        "DoubleTicket", "Plus", "CC_PictureSet", "CC_Background", "CC_SuitSet", "CC_NumberSet", "Boost", "BP2Boost"};
    return static_cast<BP2RewardType>(std::max<qsizetype>(0, names.indexOf(name)));
}

/// Every fifth level stands out.
static BP2Rarity RarityAt(int level, BP2UnlockType track)
{
    // Without the first check, level 0 would be a milestone, since 0 % 5 is 0.
    const auto isMilestone = level > 0 && level % 5 == 0;
    if (track == BP2UnlockType::Free)
        return isMilestone ? BP2Rarity::Epic : BP2Rarity::Common;
    return isMilestone ? BP2Rarity::Legendary : BP2Rarity::Rare;
}

std::vector<BP2Reward> EditorCodePellam::RewardsOf(const QStringList& fileDataList)
{
    std::vector<BP2Reward> rewards;
    for (int level = 0; level < fileDataList.size(); ++level) {
        const auto fields = fileDataList[level].split(',');
        for (const auto& [track, first] : {std::pair{BP2UnlockType::Free, 1}, {BP2UnlockType::Premium, 3}})
            rewards.push_back(
                {level, level, track, RewardTypeNamed(fields.value(first + 1)), fields.value(first).toInt(), RarityAt(level, track)});
    }
    return rewards;
}
