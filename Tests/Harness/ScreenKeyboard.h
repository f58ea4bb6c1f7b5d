#pragma once

#include <memory>
#include <QRectF>

/// Simulates a phone's on-screen keyboard. Like a real one, it doesn't commit the last word until, for example, a space follows or the
/// application requests it.
class ScreenKeyboard {
public:
    ScreenKeyboard();
    ~ScreenKeyboard();

    /// Types the text. Does nothing while the keyboard is closed.
    void Type(const QString& text);
    /// Enters a suggested word, followed by a space. Omits the space in fields that forbid suggestions.
    void Choose(const QString& word);
    /// Commits the last word and sends a line break, which `GameWindow` replaces with an Enter key press.
    void PressEnter();

    bool IsShown() const;
    /// Returns how often the keyboard has opened.
    int Openings() const;
    /// Returns the text field's area in the window, as of the last request for the keyboard. A phone moves the window's content to keep
    /// this area visible.
    QRectF Field() const;

private:
    class Context;
    std::unique_ptr<Context> _context;
};
