#pragma once

#include <QDesktopServices>
#include <QQuickItem>

/// Records the https addresses that the application opens, instead of showing them in a browser.
class Browser : public QObject {
    Q_OBJECT

public:
    Browser() { QDesktopServices::setUrlHandler("https", this, "Open"); }
    ~Browser() override { QDesktopServices::unsetUrlHandler("https"); }

    Q_INVOKABLE void Open(const QUrl& address) { Opened += address.toString(); }

    QStringList Opened;
};

/// A minimal button for tests.
class Key : public QQuickItem {
    Q_OBJECT

public:
    explicit Key(QQuickItem* parent) : QQuickItem(parent)
    {
        setSize({100, 100});
        setAcceptedMouseButtons(Qt::LeftButton);
    }

signals:
    void clicked();

protected:
    void mousePressEvent(QMouseEvent* /*event*/) override { }
};
