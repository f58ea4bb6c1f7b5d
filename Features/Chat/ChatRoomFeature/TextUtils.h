#pragma once

#include <QUrl>

namespace TextUtils {

/// Returns whether the text has a letter from A to Z, an Arabic letter, a digit, a symbol, a punctuation mark or an emoji.
bool HasVisibleContent(const QString& text);
/// Returns whether the text seems to contain a link. Looks for parts such as "www." or ".com", in lower case only.
bool DoesContainLinks(const QString& text);
/// Returns the text's first link, or an empty URL if there is none or it isn't a web address.
QUrl FirstLinkIn(const QString& text);

} // namespace TextUtils
