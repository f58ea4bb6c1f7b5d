#pragma once

#include "Engine/Routine.h"

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";

/// The first text in a size or a script searches the system's fonts, which is too slow for a frame of a match.
/// This does it beforehand for the usual sizes, one font a frame, and keeps the fonts until it is stopped.
Routine PrepareFonts();
