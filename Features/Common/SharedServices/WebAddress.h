#pragma once

#include <QUrl>

/// Empty unless it is http or https: a text from outside must start no other program.
inline QUrl WebAddress(const QString& text)
{
    const QUrl address(text);
    return address.scheme() == "http" || address.scheme() == "https" ? address : QUrl();
}
