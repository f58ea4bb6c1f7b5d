#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Renders SVG files at a resolution that suits their size on the screen. Qt requests a higher one, because it doesn't know that the
/// window scales the scene down.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// The sizes that Qt requests are multiplied by `renderScale`. For a `BorderImage`, Qt requests no size. The drawing is then rendered
    /// at its natural size, because the widths of the borders are given in pixels of the original drawing.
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
