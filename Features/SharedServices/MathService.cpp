#include "Features/SharedServices/MathService.h"

#include "Features/CardsFeature/Cards.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

/// Decides on one card after another, from the last to the first, leaving it out before taking it in.
class CombinationSearch {
public:
    CombinationSearch(const std::vector<GameEntity>& cards, std::vector<std::vector<GameEntity>>& found) :
        _cards(cards), _ranks(Cards::RanksOf(cards)), _found(found)
    {
    }

    void Go(std::size_t undecided, int missing)
    {
        if (missing == 0) {
            _found.emplace_back(_taken.rbegin(), _taken.rend());
            return;
        }
        if (undecided == 0)
            return;
        const auto next = undecided - 1;
        Go(next, missing);
        if (_ranks[next] <= missing) {
            _taken.push_back(_cards[next]);
            Go(next, missing - _ranks[next]);
            _taken.pop_back();
        }
    }

private:
    const std::vector<GameEntity>& _cards;
    const std::vector<int> _ranks;
    std::vector<std::vector<GameEntity>>& _found;
    std::vector<GameEntity> _taken;
};

/// Fills one group after another with what `counts` holds of each number. The highest number left must go
/// somewhere, so it begins the next group; within a group the numbers fall.
bool FillGroups(std::vector<int>& counts, int target, int missing, int highest)
{
    const auto beginsGroup = missing == 0;
    if (beginsGroup)
        missing = highest = target;
    for (auto number = std::min(highest, missing); number > 0; --number) {
        auto& count = counts[static_cast<std::size_t>(number)];
        if (count == 0)
            continue;
        --count;
        const auto isFilled = FillGroups(counts, target, missing - number, number);
        ++count;
        if (isFilled || beginsGroup)
            return isFilled;
    }
    return beginsGroup;
}

} // namespace

namespace MathService {

int CalculateCombinations(const std::vector<int>& numbers, int target)
{
    if (target <= 0)
        return 0;
    std::vector<int> ways(static_cast<std::size_t>(target) + 1);
    ways[0] = 1;
    for (const auto number : numbers)
        for (auto sum = target; sum >= number; --sum)
            ways[static_cast<std::size_t>(sum)] += ways[static_cast<std::size_t>(sum - number)];
    return ways[static_cast<std::size_t>(target)];
}

std::vector<std::vector<GameEntity>> Combinations(const std::vector<GameEntity>& cards, int target)
{
    std::vector<std::vector<GameEntity>> found;
    if (target > 0)
        CombinationSearch(cards, found).Go(cards.size(), target);
    return found;
}

bool MultiCollecterChecker(const std::vector<int>& numbers, int target)
{
    if (numbers.empty() || std::ranges::max(numbers) > target || std::accumulate(numbers.begin(), numbers.end(), 0) % target != 0)
        return false;
    std::vector<int> counts(static_cast<std::size_t>(target) + 1);
    for (const auto number : numbers)
        ++counts[static_cast<std::size_t>(number)];
    return FillGroups(counts, target, 0, target);
}

double ConvertToUnixTimestamp(const QDateTime& date)
{
    return std::floor(static_cast<double>(date.toMSecsSinceEpoch()) / 1000);
}

} // namespace MathService
