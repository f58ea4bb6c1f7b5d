#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Renders SVG files at about the resolution at which they are shown. Qt requests a higher one, because it doesn't know that the window
/// scales the scene down.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// `devicePixelRatio` is that of the screen. `renderScale` is the factor by which the size that Qt requests is reduced. If Qt requests
    /// no size, the drawing is rendered at its natural size, because a `BorderImage` measures its borders in pixels of the original
    /// drawing.
    Drawings(double devicePixelRatio, double renderScale) :
        QQuickImageProvider(Texture), _devicePixelRatio(devicePixelRatio), _renderScale(renderScale)
    {
    }

    QUrl intercept(const QUrl& url, DataType type) override;
    QQuickTextureFactory* requestTexture(const QString& file, QSize* size, const QSize& requestedSize) override;

    static constexpr auto Name = "drawings";

private:
    const double _devicePixelRatio;
    const double _renderScale;
};
