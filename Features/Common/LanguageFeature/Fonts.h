#pragma once

#include "Engine/Routine.h"

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";

/// Loads the fonts in their usual sizes, one per frame, and keeps them in memory until the routine is stopped. Without this, the first
/// text in a new size or script would search the system's fonts, which is too slow during a match.
Routine PrepareFonts();
