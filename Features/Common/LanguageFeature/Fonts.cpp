/*
 * Loads the fonts ahead of time by measuring a sample string in each usual size, spread over many
 * frames by a coroutine.
 */
#include "Features/Common/LanguageFeature/Fonts.h"

#include <QFontMetricsF>

/// Makes Qt load the font, by measuring a string with Latin letters, Arabic letters, digits and an emoji.
static void LoadGlyphs(const QFont& font)
{
    QFontMetricsF(font).horizontalAdvance("<Aa 1 \u202Eﺳﻮﺭ <۱> سور\u202C 🔥>");
}

Routine PrepareFonts()
{
    constexpr auto never = [] { return false; };
    constexpr int smallestSize = 22, sizeStep = 2;
    // Bold has 28 sizes (22 to 76) and normal has 10 (22 to 40). With two families, this takes 76
    // frames.
    constexpr std::pair<QFont::Weight, int> largestSizes[] = {{QFont::Bold, 76}, {QFont::Normal, 40}};
    std::vector<QFont> fontsKeepingGlyphsCached;
    for (const auto& [weight, largestSize] : largestSizes)
        for (int size = smallestSize; size <= largestSize; size += sizeStep)
            for (const auto* family : {EnglishFontAsset, FarsiFontAsset}) {
                auto& font = fontsKeepingGlyphsCached.emplace_back(family, -1, weight);
                font.setPixelSize(size);
                LoadGlyphs(font);
                co_await NextFrame();
            }
    // Returning would destroy the vector of fonts, so the routine waits for a condition that is
    // never true.
    co_await Until(never);
}
