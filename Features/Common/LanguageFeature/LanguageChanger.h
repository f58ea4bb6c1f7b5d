#pragma once

#include "Features/Common/LanguageFeature/LanguageService.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/MyCustomScripts/TextReader.h"

namespace TextReader {

/// Sets a label's text in all three languages. The label displays the text in the current language.
inline void LanguageChanger(TextWidget* label, const QString& persian, const QString& english, const QString& arabic)
{
    LanguageService::SetFarsiString(label, KestromUnicodeFixer::FixFromArabicToPersian(persian));
    LanguageService::SetEnglishString(label, english);
    LanguageService::SetArabicString(label, arabic);
}

inline void LanguageChanger(TextWidget* label, const QString& everyLanguage)
{
    LanguageService::SetFarsiString(label, everyLanguage);
    LanguageService::SetEnglishString(label, everyLanguage);
    LanguageService::SetArabicString(label, everyLanguage);
}

} // namespace TextReader
