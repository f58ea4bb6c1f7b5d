#pragma once

inline constexpr auto EnglishFontAsset = "Noto Sans";
inline constexpr auto FarsiFontAsset = "Noto Sans Arabic";
inline constexpr auto EmojiFontAsset = "Noto Color Emoji";
