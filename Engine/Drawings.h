#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Renders SVG files at about the resolution at which they are shown. Qt requests a higher one, because it doesn't know that the window
/// scales the scene down.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// `devicePixelRatio` is that of the screen. `renderScale` multiplies the width and height that Qt requests. A drawing without a
    /// requested size is rendered at its natural size, because the borders of a `BorderImage` are given in those pixels.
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
