#pragma once

#include "Features/Contexts.h"

#include <QDateTime>
#include <vector>

/// The arithmetic of capturing.
namespace MathService {

/// How many subsets of the positive `numbers` add up to `target`. Equal numbers at different places count
/// as different.
int CalculateCombinations(const std::vector<int>& numbers, int target);

/// Those subsets of the cards, by their ranks, in the order of a binary count in which the first card is
/// the lowest bit: players who choose the first of several equal moves rely on it.
std::vector<std::vector<GameEntity>> CombinationsWithSum(const std::vector<GameEntity>& cards, int target);

/// Whether the numbers, at least one, split into groups that each add up to `target`. What is `spare` may
/// help to fill the groups.
bool MultiCollecterChecker(const std::vector<int>& numbers, int target, const std::vector<int>& spare = {});

/// Choices of cards, by their ranks, that fall into groups which each add up to `target`, each choice once.
/// The list ends after the first 256, so that it can be weighed within a frame; only Cassino has more.
std::vector<std::vector<GameEntity>> UnionsOfGroups(const std::vector<GameEntity>& cards, int target);

/// Whole seconds since 1970.
double ConvertToUnixTimestamp(const QDateTime& date);

} // namespace MathService
