#pragma once

namespace ExperienceService {

/// The points that every level costs.
inline constexpr int LevelCap = 500;

} // namespace ExperienceService
