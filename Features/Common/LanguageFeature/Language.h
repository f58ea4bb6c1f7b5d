#pragma once

#include "Engine/TextShaping.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LanguageFeature/LanguageService.h"
#include "Features/Common/MyCustomScripts/TextReader.h"

#include <QQuickTextDocument>
#include <QTextDocument>
#include <QTextOption>
#include <QtQml/qqmlregistration.h>

/// Provides QML with the current language. `current` is its `GameLanguage` value.
class Language : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int current READ Current NOTIFY changed)
    Q_PROPERTY(bool isRightToLeft READ IsRightToLeft NOTIFY changed)
    /// The name of the current language: "persian", "english" or "arabic". Labels, buttons and `Words` store their text in properties with
    /// these names, so `label[Language.name]` is the text in the current language.
    Q_PROPERTY(QString name READ Name NOTIFY changed)

public:
    int Current() const
    {
        const auto* current = core.Find<CurrentLanguage>();
        return current ? static_cast<int>(current->Language) : -1;
    }
    bool IsRightToLeft() const
    {
        return Current() == static_cast<int>(GameLanguage::Farsi) || Current() == static_cast<int>(GameLanguage::Arabic);
    }
    QString Name() const
    {
        const auto language = static_cast<GameLanguage>(Current());
        return language == GameLanguage::Farsi ? "persian" : language == GameLanguage::Arabic ? "arabic" : "english";
    }

    Q_INVOKABLE void Choose(int language) { core.Replace<CurrentLanguage>(static_cast<GameLanguage>(language)); }
    /// Prepares text from outside the application, such as a player's message, for display in a `Text` item. With `hasLines`, line breaks
    /// are kept, and each line follows the direction of its own script.
    Q_INVOKABLE static QString DisplayTextOf(const QString& typed, bool hasLines, const QString& language)
    {
        const auto shown
            = hasLines && typed.contains('\n') ? TextReader::LinesForDisplay(typed) : TextReader::ForDisplay(TextReader::Sanitized(typed));
        return language == "persian" ? TextShaping::WithPersianDigits(shown) : shown;
    }
    /// Makes a `TextEdit` display text with Persian or Arabic letters from right to left, like text from `DisplayTextOf`. By default, text
    /// that begins with a Latin name would run from left to right. Call this in `onTextChanged`.
    Q_INVOKABLE void SetTypingDirection(QQuickTextDocument* typed) const
    {
        auto option = typed->textDocument()->defaultTextOption();
        const auto text = typed->textDocument()->toPlainText();
        const auto beginsWithSign = !text.isEmpty() && !text.front().isLetterOrNumber();
        const auto hasLetters = std::ranges::any_of(text, [](QChar c) { return c.isLetter(); });
        if (PersianLanguage::IsPersianWord(text) || (beginsWithSign && !hasLetters && IsRightToLeft()))
            option.setTextDirection(Qt::RightToLeft);
        typed->textDocument()->setDefaultTextOption(option);
    }
    Q_INVOKABLE static void OnComingSoonLangsClicked() { LanguageService::OnComingSoonLangsClicked(); }

signals:
    void changed();

private:
    Ecs::Listener _listener = core.Listen<Added<CurrentLanguage>>([this] { emit changed(); });
};
