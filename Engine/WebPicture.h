#pragma once

#include <QUrl>

namespace WebPicture {

/// Downloaded bytes as the source of an `Image`. Empty if they are no picture, or too many.
QUrl ToDataUrl(QByteArray bytes);

} // namespace WebPicture
