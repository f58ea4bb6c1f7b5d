#include "Features/Table/TableServices/MathService.h"

#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <unordered_set>

namespace {

/// Decides on one card after another, from the last to the first, leaving it out before taking it in.
class CombinationSearch {
public:
    CombinationSearch(const std::vector<GameEntity>& cards, int target) : _cards(cards), _ranks(Cards::RanksOf(cards))
    {
        Search(cards.size(), target);
    }

    std::vector<std::vector<GameEntity>> Found;

private:
    void Search(std::size_t undecidedCards, int missingSum)
    {
        if (missingSum == 0) {
            Found.emplace_back(_taken.rbegin(), _taken.rend());
            return;
        }
        if (undecidedCards == 0)
            return;
        const auto next = undecidedCards - 1;
        Search(next, missingSum);
        if (_ranks[next] <= missingSum) {
            _taken.push_back(_cards[next]);
            Search(next, missingSum - _ranks[next]);
            _taken.pop_back();
        }
    }

    const std::vector<GameEntity>& _cards;
    const std::vector<int> _ranks;
    std::vector<GameEntity> _taken;
};

using Counts = std::vector<int>;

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
    bool CanFillGroups()
    {
        for (auto number = _target; number > 0; --number)
            if (_numbers[static_cast<std::size_t>(number)] > 0)
                return CanFillWith(_numbers, number, _target - number, _target);
        return true;
    }

private:
    /// Within a group the numbers fall, so that no group is tried in two orders.
    bool CanCompleteGroup(int missing, int highest)
    {
        if (missing == 0)
            return CanFillGroups();
        for (auto number = std::min(highest, missing); number > 0; --number)
            for (auto* counts : {&_numbers, &_spare}) {
                const auto isLeft = (*counts)[static_cast<std::size_t>(number)] > 0;
                if (isLeft && CanFillWith(*counts, number, missing - number, number))
                    return true;
            }
        return false;
    }

    bool CanFillWith(Counts& counts, int number, int missing, int highest)
    {
        --counts[static_cast<std::size_t>(number)];
        const auto canFill = CanCompleteGroup(missing, highest);
        ++counts[static_cast<std::size_t>(number)];
        return canFill;
    }

    const int _target;
    Counts _numbers;
    Counts _spare;
};

/// Fills one group after another. Groups begin in the order of the table, so that no choice is made twice
/// in different orders.
class UnionSearch {
public:
    UnionSearch(const std::vector<GameEntity>& table, int target) : _table(table), _ranks(Cards::RanksOf(table)), _target(target)
    {
        FillGroup(0, 0, target);
    }

    std::vector<std::vector<GameEntity>> Found;

private:
    /// Ridad's tables offer 231 choices at most. Cassino's can grow until the search would take hours.
    static constexpr std::size_t mostFound = 256;

    void FillGroup(std::size_t groupBegin, std::size_t next, int missing)
    {
        for (; next < _table.size() && Found.size() < mostFound; ++next) {
            if (_ranks[next] > missing || IsTaken(next))
                continue;
            const auto isNewGroup = missing == _target;
            if (isNewGroup)
                groupBegin = next;
            _taken.push_back(_table[next]);
            _takenPlaces ^= Bit(next);
            if (_ranks[next] < missing)
                FillGroup(groupBegin, next + 1, missing - _ranks[next]);
            else
                AddUnion(groupBegin);
            _takenPlaces ^= Bit(next);
            _taken.pop_back();
        }
    }

    /// Adds the groups filled so far, unless they were found before, and goes on with another group.
    void AddUnion(std::size_t lastGroupBegin)
    {
        const auto isNew = _foundPlaces.insert(_takenPlaces).second;
        if (!isNew)
            return;
        Found.push_back(_taken);
        FillGroup(lastGroupBegin, lastGroupBegin + 1, _target);
    }

    static std::uint64_t Bit(std::size_t place) { return std::uint64_t{1} << place; }
    bool IsTaken(std::size_t place) const { return (_takenPlaces & Bit(place)) != 0; }

    const std::vector<GameEntity>& _table;
    const std::vector<int> _ranks;
    const int _target;

    std::vector<GameEntity> _taken;
    /// The same as bits.
    std::uint64_t _takenPlaces = 0;
    std::unordered_set<std::uint64_t> _foundPlaces;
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

std::vector<std::vector<GameEntity>> CombinationsWithSum(const std::vector<GameEntity>& cards, int target)
{
    if (target <= 0)
        return {};
    return CombinationSearch(cards, target).Found;
}

bool MultiCollecterChecker(const std::vector<int>& numbers, int target, const std::vector<int>& spare)
{
    if (numbers.empty() || std::ranges::max(numbers) > target)
        return false;
    if (spare.empty() && std::accumulate(numbers.begin(), numbers.end(), 0) % target != 0)
        return false;
    return GroupSearch(numbers, spare, target).CanFillGroups();
}

std::vector<std::vector<GameEntity>> UnionsOfGroups(const std::vector<GameEntity>& cards, int target)
{
    return UnionSearch(cards, target).Found;
}

double ConvertToUnixTimestamp(const QDateTime& date)
{
    return std::floor(static_cast<double>(date.toMSecsSinceEpoch()) / 1000);
}

} // namespace MathService
