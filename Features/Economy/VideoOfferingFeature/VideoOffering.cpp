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

std::optional<Prize> FirstNotTaken(std::initializer_list<Prize> prizes)
{
    const auto taken = core.All<VideoOfferingPrize>();
    for (const auto prize : prizes)
        if (std::ranges::none_of(taken, [prize](CoreEntity entity) { return entity.Get<VideoOfferingPrize>().Type == prize; }))
            return prize;
    return {};
}

Prize GemOnceIn(int times)
{
    return Random::Int(0, times - 1) == 0 ? Prize::Gem : Prize::Credit;
}

} // namespace

/// Only members get a true roll. The others are shown the robot first, then the extra, then coins.
std::optional<VideoOfferingType> VideoOffering::DrawPrize()
{
    const auto rolled = Random::Int(1, 100);
    DebugService::LogError("this is the random for video offering from menu" + QString::number(rolled));
    qint64 roll = core.Is<PlusAccount>() ? rolled : 1;
    const auto fallsInto = [&roll](int chance) { return (roll -= chance) <= 0; };
    const auto [extra, collector, credit, gem] = WholeNumbers<4>(Preferences::Text(ChancesKey)).value_or(std::array{25, 25, 25, 25});

    const auto areGemsStopped = BackendTitleService::Setting("StopGemOffering").has_value();
    if (fallsInto(collector))
        return FirstNotTaken({Prize::Collector, Prize::ExtraCreditsOnNextWin}).value_or(areGemsStopped ? Prize::Credit : GemOnceIn(10));
    if (fallsInto(credit))
        return GemOnceIn(3);
    if (fallsInto(extra))
        return FirstNotTaken({Prize::ExtraCreditsOnNextWin, Prize::Collector}).value_or(GemOnceIn(3));
    if (fallsInto(gem))
        return Prize::Gem;
    return {};
}

int VideoOffering::CoinsForVideo(int balance)
{
    constexpr std::pair<int, float> sharesBelow[]
        = {{500, 0.5f}, {5'000, 0.4f}, {20'000, 0.3f}, {100'000, 0.1f}, {500'000, 0.05f}, {1'000'000, 0.025f}};
    const auto* found = std::ranges::find_if(sharesBelow, [balance](auto step) { return balance < step.first; });
    const auto amount = std::max(0, Balances::Share(balance, found == std::end(sharesBelow) ? 0.01f : found->second));
    return amount - amount % (amount >= 1'000 ? 1'000 : 100);
}
