#pragma once

#include "Features/Common/MyCustomScripts/TextReader.h"

#include <private/qquicktext_p.h>
#include <QtQml/qqmlregistration.h>

/// A `Text` that shows what it is given only as `TextReader::FitToShow` leaves it.
class TypedText : public QQuickText {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ Typed WRITE SetTyped NOTIFY typedChanged)
    /// Line feeds stay, and each line runs by its own script.
    Q_PROPERTY(bool hasLines MEMBER _hasLines)

public:
    using QQuickText::QQuickText;

    const QString& Typed() const { return _typed; }

    void SetTyped(const QString& text)
    {
        if (text == _typed)
            return;
        _typed = text;
        setText(_hasLines && text.contains('\n') ? TextReader::LinesAsRead(text) : TextReader::AsRead(TextReader::FitToShow(text)));
        emit typedChanged();
    }

signals:
    void typedChanged();

private:
    QString _typed;
    bool _hasLines = false;
};
