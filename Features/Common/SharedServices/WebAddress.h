#pragma once

#include <QUrl>

/// Returns the address if it is http or https, and otherwise an empty URL. Opening other addresses from outside could start a program.
inline QUrl WebAddress(const QString& text)
{
    const QUrl address(text);
    return address.scheme() == "http" || address.scheme() == "https" ? address : QUrl();
}
