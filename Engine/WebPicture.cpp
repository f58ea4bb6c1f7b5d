/*
 * Checks downloaded bytes by decoding them, then embeds them unchanged in a URL.
 */
#include "Engine/WebPicture.h"

#include <QBuffer>
#include <QImageReader>

QUrl WebPicture::ToDataUrl(QByteArray bytes)
{
    constexpr qsizetype maxBytes = 8 << 20;
    if (bytes.size() > maxBytes)
        return {};
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    const auto format = reader.format();
    // Reads the pixels too, because a recognised header doesn't prove that the rest can be
    // decoded.
    const auto isPicture = !reader.read().isNull();
    return isPicture ? QUrl("data:image/" + format + ";base64," + bytes.toBase64()) : QUrl();
}
