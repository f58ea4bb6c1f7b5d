#pragma once

#include "Engine/Routine.h"

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";

/// Loads the Latin and the Arabic font in their usual sizes, and keeps them in memory until the routine is stopped. To avoid delays, it
/// loads only one size of one font in each frame.
///
/// Without this, Qt would search the system's fonts whenever Latin or Arabic letters are first displayed in a new size. This is too slow
/// during a match.
Routine PrepareFonts();
