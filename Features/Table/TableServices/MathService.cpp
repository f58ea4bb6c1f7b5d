#include "Features/Table/TableServices/MathService.h"

#include "Features/Table/CardsFeature/Cards.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <unordered_set>

namespace {

/// Finds all combinations of cards that add up to `target`. For three cards A, B and C, the order is A, B, AB, C, AC, BC, ABC.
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
        const auto lastCard = undecidedCards - 1;
        const auto cardsBeforeLast = undecidedCards - 1;
        Search(cardsBeforeLast, missingSum);
        if (_ranks[lastCard] <= missingSum) {
            _taken.push_back(_cards[lastCard]);
            Search(cardsBeforeLast, missingSum - _ranks[lastCard]);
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

/// Tries to divide `numbers` into groups that each add up to `target`. The groups may also contain `spare` numbers.
class GroupSearch {
public:
    GroupSearch(const std::vector<int>& numbers, const std::vector<int>& spare, int target) :
        _target(target), _requiredNumbers(Count(numbers, target)), _optionalNumbers(Count(spare, target))
    {
    }

    /// Returns whether all remaining required numbers can be divided into groups that each add up to `_target`. Starts with the highest
    /// number, because one of the groups must contain it anyway.
    bool CanGroupAllRequired()
    {
        for (auto number = _target; number > 0; --number)
            if (_requiredNumbers[static_cast<std::size_t>(number)] > 0)
                return CanFinishWith(_requiredNumbers, number, _target - number, _target);
        return true;
    }

private:
    /// Returns whether the current group of numbers and all following groups can be completed. Adds further numbers in descending order,
    /// to avoid trying the same combination in different orders.
    bool CanCompleteGroup(int missingSum, int highest)
    {
        const auto isGroupComplete = missingSum == 0;
        if (isGroupComplete)
            return CanGroupAllRequired();
        for (auto number = std::min(highest, missingSum); number > 0; --number) {
            const auto stillMissing = missingSum - number;
            if (CanFinishWith(_requiredNumbers, number, stillMissing, number)
                || CanFinishWith(_optionalNumbers, number, stillMissing, number))
                return true;
        }
        return false;
    }

    /// Returns whether all groups can be completed if this number is added to the current group.
    bool CanFinishWith(Counts& unused, int number, int sumMissingInGroup, int highestNextInGroup)
    {
        auto& unusedOfNumber = unused[static_cast<std::size_t>(number)];
        if (unusedOfNumber == 0)
            return false;
        --unusedOfNumber;
        const auto canFinish = CanCompleteGroup(sumMissingInGroup, highestNextInGroup);
        ++unusedOfNumber;
        return canFinish;
    }

    const int _target;
    Counts _requiredNumbers;
    Counts _optionalNumbers;
};

/// Finds sets of cards that can be divided into groups, each with a sum of `target`. Stops after `mostFound` sets. Groups are added in the
/// order of their first cards, to avoid trying the same groups in different orders.
class UnionSearch {
public:
    UnionSearch(const std::vector<GameEntity>& table, int target) : _table(table), _ranks(Cards::RanksOf(table)), _target(target)
    {
        AddNextGroup(0);
    }

    std::vector<std::vector<GameEntity>> Found;

private:
    /// The maximum number of sets. It limits the search time in Cassino. Don't lower it below 231, because the computer player needs all
    /// sets in Ridad.
    static constexpr std::size_t mostFound = 256;

    void AddNextGroup(std::size_t firstPossibleStart)
    {
        for (auto start = firstPossibleStart; start < _table.size() && !IsFull(); ++start)
            AddCardToGroup(start, start, _target);
    }

    void CompleteGroup(std::size_t groupStart, std::size_t next, int missingSum)
    {
        for (; next < _table.size() && !IsFull(); ++next)
            AddCardToGroup(next, groupStart, missingSum);
    }

    /// Adds this card to the current group if it fits, and continues the search from there.
    void AddCardToGroup(std::size_t place, std::size_t groupStart, int missingSum)
    {
        const auto stillMissing = missingSum - _ranks[place];
        if (stillMissing < 0 || IsTaken(place))
            return;
        _taken.push_back(_table[place]);
        _takenPlaces |= Bit(place);
        const auto isGroupComplete = stillMissing == 0;
        if (isGroupComplete)
            AddUnionAndNextGroup(groupStart + 1);
        else
            CompleteGroup(groupStart, place + 1, stillMissing);
        _takenPlaces &= ~Bit(place);
        _taken.pop_back();
    }

    void AddUnionAndNextGroup(std::size_t nextGroupStart)
    {
        const auto isNew = _foundPlaces.insert(_takenPlaces).second;
        if (!isNew)
            return;
        Found.push_back(_taken);
        AddNextGroup(nextGroupStart);
    }

    bool IsFull() const { return Found.size() >= mostFound; }

    static std::uint64_t Bit(std::size_t place) { return std::uint64_t{1} << place; }
    bool IsTaken(std::size_t place) const { return (_takenPlaces & Bit(place)) != 0; }

    const std::vector<GameEntity>& _table;
    const std::vector<int> _ranks;
    const int _target;

    std::vector<GameEntity> _taken;
    std::uint64_t _takenPlaces = 0;
    std::unordered_set<std::uint64_t> _foundPlaces;
};

} // namespace

namespace MathService {

int CalculateCombinations(const std::vector<int>& numbers, int target)
{
    if (target <= 0)
        return 0;
    std::vector<int> combinationsBySum(static_cast<std::size_t>(target) + 1);
    combinationsBySum[0] = 1;
    for (const auto number : numbers)
        for (auto sum = target; sum >= number; --sum)
            combinationsBySum[static_cast<std::size_t>(sum)] += combinationsBySum[static_cast<std::size_t>(sum - number)];
    return combinationsBySum.back();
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
    return GroupSearch(numbers, spare, target).CanGroupAllRequired();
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
