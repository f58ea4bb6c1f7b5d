/*
 * Judges chat text: whether it shows anything, and whether it holds a link. `FirstLinkIn` picks
 * the word with the same pattern that `DoesContainLinks` uses, then applies stricter checks to the
 * address.
 */
#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Features/Common/SharedServices/WebAddress.h"

#include <algorithm>
#include <QRegularExpression>

static bool IsLatinOrArabic(QChar character)
{
    static constexpr std::pair<char16_t, char16_t> letterRanges[]
        = {{'a', 'z'}, {'A', 'Z'}, {'0', '9'}, {0x0600, 0x06FF}, {0x0750, 0x077F}, {0x08A0, 0x08FF}};
    return std::ranges::any_of(letterRanges, [=](auto range) { return character >= range.first && character <= range.second; });
}

bool TextUtils::HasVisibleContent(const QString& text)
{
    constexpr char16_t firstEmojiSurrogate = 0xD83C;
    for (qsizetype index = 0; index < text.size(); ++index) {
        const auto character = text[index];
        const auto isPair = character.isHighSurrogate() && index + 1 < text.size() && text[index + 1].isLowSurrogate();
        // U+1F600 is stored as D83D DE00 and counts, while pairs with a lower first half don't. A
        // lone surrogate isn't an emoji either.
        const auto isEmoji = isPair && character >= firstEmojiSurrogate;
        if (IsLatinOrArabic(character) || isEmoji || character.isSymbol() || character.isPunct())
            return true;
    }
    return false;
}

bool TextUtils::DoesContainLinks(const QString& text)
{
    // The lookahead lets "site.com/a" match but not "a.community".
    static const QRegularExpression linkPart("\\bwww\\.|http|://|\\.(com|org|net)(?![a-zA-Z])");
    return text.contains(linkPart);
}

QUrl TextUtils::FirstLinkIn(const QString& text)
{
    const auto words = text.simplified().split(' ');
    const auto word = std::ranges::find_if(words, DoesContainLinks);
    if (word == words.end())
        return {};
    const auto address = WebAddress(word->contains(":/") ? *word : "https://" + *word);
    const auto isWebsite = address.isValid() && address.userInfo().isEmpty() && address.host().contains('.');
    return isWebsite ? address : QUrl();
}
