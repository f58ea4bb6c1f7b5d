#pragma once

#include "Engine/Routine.h"

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";

/// Loads the fonts in their usual sizes, one per frame, and keeps them in memory until the routine is stopped. Otherwise, Qt would search
/// the system's fonts for the first text in each size and script, which is too slow during a match.
Routine PrepareFonts();
