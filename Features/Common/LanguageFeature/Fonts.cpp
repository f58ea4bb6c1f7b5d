#include "Features/Common/LanguageFeature/Fonts.h"

#include <QFontMetricsF>

Routine PrepareFonts()
{
    constexpr auto textInAllScripts = "<Aa 1 \u202Eﺳﻮﺭ <۱> سور\u202C 🔥>";
    constexpr auto never = [] { return false; };
    constexpr std::pair<QFont::Weight, int> largestSizes[] = {{QFont::Bold, 76}, {QFont::Normal, 40}};
    std::vector<QFont> keptFonts;
    for (const auto& [weight, largestSize] : largestSizes)
        for (int size = 22; size <= largestSize; size += 2)
            for (const auto* family : {EnglishFontAsset, FarsiFontAsset}) {
                auto& font = keptFonts.emplace_back(family, -1, weight);
                font.setPixelSize(size);
                QFontMetricsF(font).horizontalAdvance(textInAllScripts);
                co_await NextFrame();
            }
    co_await Until(never);
}
