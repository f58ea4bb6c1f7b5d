#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Features/Common/SharedServices/WebAddress.h"

#include <algorithm>
#include <QRegularExpression>

bool TextUtils::HasVisibleContent(const QString& text)
{
    static constexpr std::pair<char16_t, char16_t> letters[]
        = {{'a', 'z'}, {'A', 'Z'}, {'0', '9'}, {0x0600, 0x06FF}, {0x0750, 0x077F}, {0x08A0, 0x08FF}};
    for (qsizetype place = 0; place < text.size(); ++place) {
        const auto unit = text[place];
        const auto isIn = [unit](auto range) { return unit.unicode() >= range.first && unit.unicode() <= range.second; };
        const auto beginsEmoji = isIn(std::pair(0xD83C, 0xDBFF)) && place + 1 < text.size() && text[place + 1].isLowSurrogate();
        if (beginsEmoji || unit.isSymbol() || unit.isPunct() || std::ranges::any_of(letters, isIn))
            return true;
    }
    return false;
}

bool TextUtils::DoesContainLinks(const QString& text)
{
    static const QRegularExpression mark("\\bwww\\.|http|://|\\.(com|org|net)(?![a-zA-Z])");
    return text.contains(mark);
}

QUrl TextUtils::FirstLinkIn(const QString& text)
{
    const auto words = text.simplified().split(' ');
    const auto word = std::ranges::find_if(words, DoesContainLinks);
    if (word == words.end())
        return {};
    const auto address = WebAddress(word->contains(":/") ? *word : "https://" + *word);
    return address.isValid() && address.userInfo().isEmpty() && address.host().contains('.') ? address : QUrl();
}
