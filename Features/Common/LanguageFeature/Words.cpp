#include "Features/Common/LanguageFeature/Words.h"

#include "Features/Common/LanguageFeature/Components.h"

const QString& Words::InCurrentLanguage() const
{
    const auto language = ValueOf<CurrentLanguage>();
    return language == GameLanguage::Farsi ? Persian : language == GameLanguage::Arabic ? Arabic : English;
}

Words Words::Arg(const Words& words) const
{
    return {Persian.arg(words.Persian), English.arg(words.English), Arabic.arg(words.Arabic)};
}

/// Inserts `text` into each translation. In the English one, Persian or Arabic text is inserted as a Unicode isolate, because words and
/// numbers could otherwise be displayed in the wrong order.
Words Words::Arg(const QString& text) const
{
    const auto shown = TextReader::Sanitized(text);
    const auto shownInEnglish = PersianLanguage::IsPersianWord(shown) ? TextReader::Isolated(shown) : shown;
    return Arg(Words{shown, shownInEnglish, shown});
}

QVariant Words::ToVariant() const
{
    return QVariant::fromValue(*this);
}
