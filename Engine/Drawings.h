#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

/// Draws the game's drawings no finer than they are shown. For a sharp screen Qt wants as many pixels more as that has to a point, and
/// doesn't know that a point of the sheet is smaller.
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    /// `pixelsAPoint` is the screen's, `fineness` the part of the wanted pixels, along each side, that will be seen.
    Drawings(double pixelsAPoint, double fineness) : QQuickImageProvider(Texture), _pixelsAPoint(pixelsAPoint), _fineness(fineness) { }

    QUrl intercept(const QUrl& url, DataType type) override;
    QQuickTextureFactory* requestTexture(const QString& file, QSize* size, const QSize& wanted) override;

    static constexpr auto Name = "drawings";

private:
    const double _pixelsAPoint;
    const double _fineness;
};
