#pragma once

#include <memory>
#include <QRectF>

/// Simulates a phone's on-screen keyboard. Like a real one, it doesn't commit the last word at once, but for example when a space follows.
class ScreenKeyboard {
public:
    ScreenKeyboard();
    ~ScreenKeyboard();

    /// Types the text. Does nothing while the keyboard is closed.
    void Type(const QString& text);
    /// Enters a suggested word, followed by a space. Omits the space in fields that forbid suggestions.
    void Choose(const QString& word);
    /// Commits the last word and then a line break.
    void PressEnter();

    bool IsShown() const;
    /// Returns how often the keyboard has opened.
    int Openings() const;
    /// Returns the area of the text field in the window, at the time when the keyboard was last requested. A phone would keep this area
    /// visible by moving the window's content.
    QRectF Field() const;

private:
    class Context;
    std::unique_ptr<Context> _context;
};
