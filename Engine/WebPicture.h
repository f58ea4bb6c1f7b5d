#pragma once

#include <QUrl>

namespace WebPicture {

/// Converts a downloaded image to a URL for an `Image`. Returns an empty URL if the bytes aren't an image or exceed 8 MB.
QUrl ToDataUrl(QByteArray bytes);

} // namespace WebPicture
