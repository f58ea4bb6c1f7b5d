#pragma once

namespace ExperienceService {

/// The points that every level costs.
inline constexpr int LevelCap = 500;
/// What a finished game adds to the points of its winner.
inline constexpr int RoundFinishXp = 10;

} // namespace ExperienceService
