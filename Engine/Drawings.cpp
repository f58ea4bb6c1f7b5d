#include "Engine/Drawings.h"

#include <memory>
#include <QImageReader>
#include <QUrl>

namespace {

/// An image that reports the size that Qt expects, although it may have been rendered at a lower resolution.
class ReducedTexture : public QQuickTextureFactory {
public:
    ReducedTexture(const QImage& image, QSize size) : _texture(textureFactoryForImage(image)), _reportedSize(size) { }

    QSGTexture* createTexture(QQuickWindow* window) const override { return _texture->createTexture(window); }
    QSize textureSize() const override { return _reportedSize; }
    int textureByteCount() const override { return _texture->textureByteCount(); }
    QImage image() const override { return _texture->image(); }

private:
    const std::unique_ptr<QQuickTextureFactory> _texture;
    const QSize _reportedSize;
};

/// Returns the size of the drawing when scaled to fit the limit. A width or height of 0 or less means no limit, but one of them must be
/// positive.
QSizeF ScaledToFit(QSizeF drawing, QSizeF limit)
{
    const auto scaleByWidth = limit.width() / drawing.width();
    const auto scaleByHeight = limit.height() / drawing.height();
    const auto areBothLimited = scaleByWidth > 0 && scaleByHeight > 0;
    return drawing * (areBothLimited ? std::min(scaleByWidth, scaleByHeight) : std::max(scaleByWidth, scaleByHeight));
}

} // namespace

QUrl Drawings::intercept(const QUrl& url, DataType type)
{
    const auto isDrawing = type == UrlString && url.scheme() == "qrc" && url.path().endsWith(".svg");
    return isDrawing ? QUrl(QString("image://") + Name + url.path()) : url;
}

QQuickTextureFactory* Drawings::requestTexture(const QString& file, QSize* size, const QSize& requestedSize)
{
    QImageReader reader(":/" + file);
    const QSizeF naturalSize = reader.size();
    const auto isSizeRequested = requestedSize.width() > 0 || requestedSize.height() > 0;
    const auto sizeInDevicePixels = isSizeRequested ? ScaledToFit(naturalSize, requestedSize) : naturalSize * _devicePixelRatio;
    *size = sizeInDevicePixels.toSize();
    if (isSizeRequested) {
        const auto reducedSize = QSizeF(*size) * _renderScale;
        reader.setScaledSize(reducedSize.toSize());
    }
    const auto image = reader.read();
    return image.isNull() ? nullptr : new ReducedTexture(image, *size);
}
