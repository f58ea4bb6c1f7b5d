#pragma once

#include "Features/Common/MyCustomScripts/TextReader.h"

#include <QString>
#include <QVariant>

/// A text for the player, in the three languages. `Say` tells it, `Label { words: … }` shows it.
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

    /// In the language of the interface.
    const QString& InCurrentLanguage() const;

    /// Fills the lowest %1, %2 … of each language.
    Words Arg(const Words& words) const;
    Words Arg(const QString& text) const;
    Words Arg(qint64 number) const { return Arg(QString::number(number)); }

    /// For a row of a list.
    QVariant ToVariant() const;

    friend bool operator==(const Words&, const Words&) = default;
};
