#pragma once

#include "Engine/Routine.h"

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";

/// Loads the fonts in their usual sizes, one per frame, and keeps them in memory until the routine is stopped. Otherwise, Qt would search
/// the system's fonts whenever a script is first displayed in a new size. This is too slow during a match.
Routine PrepareFonts();
