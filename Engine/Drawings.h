#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Renders SVG files at a resolution that suits their size on the screen. Qt may request a higher one, because it doesn't know that the
/// window scales the scene down.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// A drawing is rendered at the size that Qt requests, multiplied by `renderScale`. If Qt requests no size, as for a `BorderImage`,
    /// the drawing is rendered at its natural size. A `BorderImage` requires this, because its border widths are given in pixels of the
    /// original drawing.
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
