#include "Features/Common/LanguageFeature/Fonts.h"

#include <QFontMetricsF>

Routine PrepareFonts()
{
    constexpr std::pair<QFont::Weight, int> largest[] = {{QFont::Bold, 76}, {QFont::Normal, 40}};
    std::vector<QFont> kept;
    for (const auto& [weight, limit] : largest)
        for (int size = 22; size <= limit; size += 2)
            for (const auto* family : {EnglishFontAsset, FarsiFontAsset}) {
                auto& font = kept.emplace_back(family, -1, weight);
                font.setPixelSize(size);
                QFontMetricsF(font).horizontalAdvance("<Aa 1 \u202Eﺳﻮﺭ <۱> سور\u202C 🔥>");
                co_await NextFrame();
            }
    co_await Until([] { return false; });
}
