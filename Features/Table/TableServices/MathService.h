#pragma once

#include "Features/Contexts.h"

#include <QDateTime>
#include <vector>

/// The arithmetic behind captures.
namespace MathService {

/// Returns how many subsets of `numbers` add up to `target`. The numbers must be positive. Equal numbers at different positions count
/// separately.
int CalculateCombinations(const std::vector<int>& numbers, int target);

/// Returns all subsets of the cards whose ranks add up to `target`. The subsets of three cards A, B and C are ordered like this: A, B, AB,
/// C, AC, BC, ABC. Callers that choose the first of several equal moves rely on this order.
std::vector<std::vector<GameEntity>> CombinationsWithSum(const std::vector<GameEntity>& cards, int target);

/// Returns whether all `numbers` can be divided into groups that each add up to `target`. The groups may also contain `spare` numbers.
/// Returns false if `numbers` is empty.
bool MultiCollecterChecker(const std::vector<int>& numbers, int target, const std::vector<int>& spare = {});

/// Returns the sets of cards that can be divided into groups, each with a sum of `target`. The search stops after 256 sets, because a
/// complete search could take hours in Cassino. Don't lower this limit below 231: in Ridad, the computer player relies on complete
/// results.
std::vector<std::vector<GameEntity>> UnionsOfGroups(const std::vector<GameEntity>& cards, int target);

/// Returns the time in whole seconds since 1970.
double ConvertToUnixTimestamp(const QDateTime& date);

} // namespace MathService
