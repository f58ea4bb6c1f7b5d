#include "Engine/WebPicture.h"

#include <QBuffer>
#include <QImageReader>

QUrl WebPicture::ToDataUrl(QByteArray bytes)
{
    constexpr qsizetype largest = 8 << 20;
    if (bytes.size() > largest)
        return {};
    QBuffer buffer(&bytes);
    QImageReader reader(&buffer);
    const auto format = reader.format();
    return reader.read().isNull() ? QUrl() : QUrl("data:image/" + format + ";base64," + bytes.toBase64());
}
