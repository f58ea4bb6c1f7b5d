#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Draws the game's drawings about as fine as they are shown. Qt wants as many pixels for a point of the scene as the screen has to a
/// point of its own, and doesn't know that the window shrinks the scene.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// `devicePixelRatio` is the screen's. Of the pixels that Qt wants along each side, the part `renderScale` is drawn. A drawing for
    /// which the scene names no size has a pixel a point, by which a `BorderImage` is cut.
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
