#pragma once

#include "Features/Common/MyCustomScripts/TextReader.h"

#include <QString>
#include <QVariant>

/// A user-visible string in three languages. `Say` shows it as a message, and `Label { words: … }` displays it.
struct Words {
    Q_GADGET
    Q_PROPERTY(QString persian MEMBER Persian)
    Q_PROPERTY(QString english MEMBER English)
    Q_PROPERTY(QString arabic MEMBER Arabic)

public:
    QString Persian;
    QString English;
    QString Arabic;

    static Words Untranslated(const QString& text) { return {text, text, text}; }

    const QString& InCurrentLanguage() const;

    /// Inserts a value into the text of each language. Like `QString::arg`, it replaces %1, or the placeholder with the lowest number if
    /// there is no %1.
    Words Arg(const Words& words) const;
    Words Arg(const QString& text) const;
    Words Arg(qint64 number) const { return Arg(QString::number(number)); }

    /// Returns a `QVariant` that can be stored in a list model.
    QVariant ToVariant() const;

    friend bool operator==(const Words&, const Words&) = default;
};
