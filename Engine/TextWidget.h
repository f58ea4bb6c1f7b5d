#pragma once

#include <QColor>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

/// A piece of text on the screen, drawn by `Label.qml`. Markup isn't interpreted.
///
/// If `IsRightToLeft` is true, each line of `Text` must begin with its rightmost letter, so Latin words are stored backwards. Arabic
/// letters must already have their joined shapes.
class TextWidget : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER Text NOTIFY changed)
    Q_PROPERTY(QString drawnText READ DrawnText NOTIFY changed)
    Q_PROPERTY(QString fontFamily MEMBER FontFamily NOTIFY changed)
    Q_PROPERTY(float fontSize MEMBER FontSize NOTIFY changed)
    Q_PROPERTY(bool autoSize MEMBER IsAutoSize NOTIFY changed)
    Q_PROPERTY(bool bold MEMBER IsBold NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER Color NOTIFY changed)
    Q_PROPERTY(float characterSpacing MEMBER CharacterSpacing NOTIFY changed)
    Q_PROPERTY(float lineSpacing MEMBER LineSpacing NOTIFY changed)
    Q_PROPERTY(int horizontalAlignment MEMBER HorizontalAlignment NOTIFY changed)
    Q_PROPERTY(int verticalAlignment MEMBER VerticalAlignment NOTIFY changed)

public:
    explicit TextWidget(QQuickItem* parent = nullptr);

    void SetText(const QString& text);
    void SetColor(const QColor& color);
    /// Call this after setting fields directly.
    void RedrawIfChanged();

    QString DrawnText() const;

    QString Text;
    bool IsRightToLeft = false;
    bool HasPersianDigits = false;
    QString FontFamily;
    float FontSize = 40;
    /// Shrinks the text if it doesn't fit.
    bool IsAutoSize = false;
    bool IsBold = false;
    QColor Color = Qt::white;
    /// In hundredths of the font size, like `LineSpacing`.
    float CharacterSpacing = 0;
    float LineSpacing = 0;
    int HorizontalAlignment = Qt::AlignHCenter;
    int VerticalAlignment = Qt::AlignVCenter;

signals:
    void changed();

private:
    std::size_t Fingerprint() const;

    std::size_t _drawnFingerprint = 0;
};
