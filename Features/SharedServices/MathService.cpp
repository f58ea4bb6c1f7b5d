/*
 * Answers questions about sums of numbers and cards, and converts dates to Unix time.
 * `CalculateCombinations` only counts the ways to reach a target, using a table; `Combinations`
 * lists the actual cards, using `CombinationSearch`. `MultiCollecterChecker` rules out simple
 * cases and then lets `GroupSearch` try to divide all numbers into groups that each add up to the
 * target.
 */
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

    // The first `undecided` cards are still open, and `missing` is what the taken cards lack. For
    // ranks 1, 2, 3 and a target of 3, this finds {1, 2} first and then {3}.
    void Go(std::size_t undecided, int missing)
    {
        // Must be checked before `undecided`, or combinations completed by the first card would be
        // lost. Cards are taken from last to first, so reading `_taken` backwards restores their
        // original order.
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

using Counts = std::vector<int>;

// Element n tells how often n occurs. Numbers above `highest` are left out, as they fit in no
// group; negative numbers aren't allowed.
Counts Count(const std::vector<int>& numbers, int highest)
{
    Counts counts(static_cast<std::size_t>(highest) + 1);
    for (const auto number : numbers)
        if (number <= highest)
            ++counts[static_cast<std::size_t>(number)];
    return counts;
}

/// Fills one group after another, until every number has its place.
class GroupSearch {
public:
    GroupSearch(const std::vector<int>& numbers, const std::vector<int>& spare, int target) :
        _target(target), _numbers(Count(numbers, target)), _spare(Count(spare, target))
    {
    }

    /// The highest number left must go somewhere, so it begins the next group.
    bool BeginGroup()
    {
        // Only `_numbers` can begin a group. Spare numbers just fill gaps, and may be left over
        // when the search succeeds.
        for (auto number = _target; number > 0; --number)
            if (_numbers[static_cast<std::size_t>(number)] > 0)
                return Take(_numbers, number, _target - number, _target);
        return true;
    }

private:
    /// Within a group the numbers fall, so that no group is tried in two orders.
    bool GoOn(int missing, int highest)
    {
        if (missing == 0)
            return BeginGroup();
        // With numbers 4, 3, 2, 1 and a target of 5, the first group takes 4 and then 1, the next
        // 3 and then 2, and nothing is left. For equal values, a required number is tried before a
        // spare one.
        for (auto number = std::min(highest, missing); number > 0; --number)
            for (auto* counts : {&_numbers, &_spare})
                if ((*counts)[static_cast<std::size_t>(number)] > 0 && Take(*counts, number, missing - number, number))
                    return true;
        return false;
    }

    // `GoOn` also tries all later groups, so a failure there makes earlier choices change. The
    // count is restored in any case, so that the next attempt starts from the same numbers.
    bool Take(Counts& counts, int number, int missing, int highest)
    {
        --counts[static_cast<std::size_t>(number)];
        const auto isDone = GoOn(missing, highest);
        ++counts[static_cast<std::size_t>(number)];
        return isDone;
    }

    const int _target;
    Counts _numbers;
    Counts _spare;
};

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
    // A target of 0 would otherwise yield one empty combination.
    if (target > 0)
        CombinationSearch(cards, found).Go(cards.size(), target);
    return found;
}

bool MultiCollecterChecker(const std::vector<int>& numbers, int target, const std::vector<int>& spare)
{
    if (numbers.empty() || std::ranges::max(numbers) > target)
        return false;
    // Without spare numbers, the sum must be a multiple of the target: 4 and 3 make 7, which can't
    // form groups of 5. Spare numbers could fill the gap, so the test doesn't apply to them.
    if (spare.empty() && std::accumulate(numbers.begin(), numbers.end(), 0) % target != 0)
        return false;
    return GroupSearch(numbers, spare, target).BeginGroup();
}

double ConvertToUnixTimestamp(const QDateTime& date)
{
    // Rounds down to whole seconds, also before 1970: 1999 ms gives 1, and -500 ms gives -1.
    return std::floor(static_cast<double>(date.toMSecsSinceEpoch()) / 1000);
}

} // namespace MathService
