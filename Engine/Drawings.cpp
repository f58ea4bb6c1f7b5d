#include "Engine/Drawings.h"

#include <memory>
#include <QImageReader>
#include <QUrl>

namespace {

/// A drawing that takes the place of a finer one.
class Drawing : public QQuickTextureFactory {
public:
    Drawing(const QImage& image, QSize size) : _drawn(textureFactoryForImage(image)), _size(size) { }

    QSGTexture* createTexture(QQuickWindow* window) const override { return _drawn->createTexture(window); }
    QSize textureSize() const override { return _size; }
    int textureByteCount() const override { return _drawn->textureByteCount(); }
    QImage image() const override { return _drawn->image(); }

private:
    const std::unique_ptr<QQuickTextureFactory> _drawn;
    const QSize _size;
};

/// A side that isn't positive may have any length.
QSizeF Fit(QSizeF drawing, QSizeF frame)
{
    const auto across = frame.width() / drawing.width();
    const auto down = frame.height() / drawing.height();
    return drawing * (across > 0 && down > 0 ? std::min(across, down) : std::max(across, down));
}

} // namespace

QUrl Drawings::intercept(const QUrl& url, DataType type)
{
    const auto isDrawing = type == UrlString && url.scheme() == "qrc" && url.path().endsWith(".svg");
    return isDrawing ? QUrl(QString("image://") + Name + url.path()) : url;
}

QQuickTextureFactory* Drawings::requestTexture(const QString& file, QSize* size, const QSize& wanted)
{
    QImageReader reader(":/" + file);
    const QSizeF own = reader.size();
    const auto isSizeWanted = wanted.width() > 0 || wanted.height() > 0;
    // Qt divides it by the screen's pixels a point.
    *size = (isSizeWanted ? Fit(own, wanted) : own * _pixelsAPoint).toSize();
    if (isSizeWanted)
        reader.setScaledSize((QSizeF(*size) * _fineness).toSize());
    const auto image = reader.read();
    return image.isNull() ? nullptr : new Drawing(image, *size);
}
