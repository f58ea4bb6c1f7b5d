#pragma once

#include <memory>
#include <QRectF>

/// A phone's keyboard. It keeps the last word to itself until a blank follows or somebody asks for it.
class ScreenKeyboard {
public:
    ScreenKeyboard();
    ~ScreenKeyboard();

    /// Nothing is typed while the keyboard is closed.
    void Type(const QString& text);
    /// Writes a word that the keyboard has guessed, and a blank behind it, unless the field forbids guesses.
    void Choose(const QString& word);
    /// A field of several lines gets a line break.
    void PressEnter();

    bool IsShown() const;
    /// How often it has opened.
    int Openings() const;
    /// Where the field was, in the window, when the keyboard was called. The system moves the picture so that this place is seen.
    QRectF Field() const;

private:
    class Context;
    std::unique_ptr<Context> _context;
};
