/*
 * Decides which prize a video offer contains and how many coins it is worth. `DrawPrize` compares
 * a roll with cumulative limits built from the stored chances; the helpers then swap prizes
 * already won in this session for others. `CoinsForVideo` is independent of the draw and keeps no
 * state.
 */
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

namespace {

using Prize = VideoOfferingType;

// Returns the first of `prizes` that no `VideoOfferingPrize` entity has, so their order is their
// priority. If all were won, the result is `replacement`.
Prize FirstPrizeNotWonYet(std::initializer_list<Prize> prizes, Prize replacement)
{
    const auto wonPrizes = core.All<VideoOfferingPrize>();
    for (const auto prize : prizes) {
        const auto isThisPrize = [prize](CoreEntity won) { return won.Get<VideoOfferingPrize>().Type == prize; };
        if (std::ranges::none_of(wonPrizes, isThisPrize))
            return prize;
    }
    return replacement;
}

Prize CreditButGemOnceIn(int times)
{
    // With 3, the draw is from 0 to 2, and 0 gives gems.
    return Random::Int(0, times - 1) == 0 ? Prize::Gem : Prize::Credit;
}

Prize CollectorOrReplacement()
{
    // The presence of the setting counts, whatever its value.
    const auto areGemsStopped = BackendTitleService::Setting("StopGemOffering").has_value();
    const auto replacement = areGemsStopped ? Prize::Credit : CreditButGemOnceIn(10);
    return FirstPrizeNotWonYet({Prize::Collector, Prize::ExtraCreditsOnNextWin}, replacement);
}

} // namespace

std::optional<VideoOfferingType> VideoOffering::DrawPrize()
{
    constexpr int rollForCollector = 1;
    const auto randomRoll = Random::Int(1, 100);
    DebugService::LogError("this is the random for video offering from menu" + QString::number(randomRoll));
    const auto ownsCollectorAsMember = core.Is<PlusAccount>();
    // Players who aren't members get the lowest roll, which lands on the collector whenever its
    // chance is at least 1.
    const auto roll = ownsCollectorAsMember ? randomRoll : rollForCollector;
    const auto chances = WholeNumbers<4>(Preferences::Text(ChancesKey)).value_or(std::array{25, 25, 25, 25});
    const auto [extraChance, collectorChance, creditChance, gemChance] = chances;
    // The limits add up in the order of the checks below, not in the stored order. "10-20-30-40"
    // gives 20, 50, 60 and 100, so a roll of 55 means extra credits. 64 bits keep large chances
    // from overflowing the sums.
    const auto maxRollForCollector = qint64{collectorChance};
    const auto maxRollForCredit = maxRollForCollector + creditChance;
    const auto maxRollForExtra = maxRollForCredit + extraChance;
    const auto maxRollForGem = maxRollForExtra + gemChance;

    if (roll <= maxRollForCollector)
        return CollectorOrReplacement();
    if (roll <= maxRollForCredit)
        return CreditButGemOnceIn(3);
    if (roll <= maxRollForExtra)
        return FirstPrizeNotWonYet({Prize::ExtraCreditsOnNextWin, Prize::Collector}, CreditButGemOnceIn(3));
    if (roll <= maxRollForGem)
        return Prize::Gem;
    return {};
}

int VideoOffering::CoinsForVideo(int balance)
{
    struct Step {
        int BalanceBelow;
        float Share;
    };
    constexpr Step steps[] = {{500, 0.5f}, {5'000, 0.4f}, {20'000, 0.3f}, {100'000, 0.1f}, {500'000, 0.05f}, {1'000'000, 0.025f}};
    constexpr float shareOfRichest = 0.01f;
    // The first match wins, so the steps must stay in ascending order. A balance of exactly 500
    // belongs to the second step.
    const auto* step = std::ranges::find_if(steps, [balance](const Step& each) { return balance < each.BalanceBelow; });
    const auto share = step == std::end(steps) ? shareOfRichest : step->Share;
    const auto coins = std::max(0, Balances::Share(balance, share));
    // Rounds down: a balance of 600 gives 240, then 200; 3,000 gives 1,200, then 1,000; 150 gives
    // 75, then 0.
    const auto roundedTo = coins >= 1'000 ? 1'000 : 100;
    return coins - coins % roundedTo;
}
