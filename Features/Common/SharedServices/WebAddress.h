#pragma once

#include <QUrl>

/// Returns the address if it is http or https, and otherwise an empty URL. Other addresses, for example in a chat message, could start a
/// program when they are opened.
inline QUrl WebAddress(const QString& text)
{
    const QUrl address(text);
    return address.scheme() == "http" || address.scheme() == "https" ? address : QUrl();
}
