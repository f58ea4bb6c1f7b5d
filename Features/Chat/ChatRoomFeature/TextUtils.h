#pragma once

#include <QUrl>

namespace TextUtils {

/// It has a Latin or Arabic letter, a digit, a symbol, a punctuation mark or an emoji.
bool HasVisibleContent(const QString& text);
/// It has a piece of a web address, in small letters.
bool DoesContainLinks(const QString& text);
/// The first address in it, if that is one of the web; else empty.
QUrl FirstLinkIn(const QString& text);

} // namespace TextUtils
