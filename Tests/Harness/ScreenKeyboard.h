#pragma once

#include <memory>
#include <QRectF>

/// Simulates a phone's on-screen keyboard. It doesn't commit the last word until a space follows or the application requests it.
class ScreenKeyboard {
public:
    ScreenKeyboard();
    ~ScreenKeyboard();

    /// Types the text. Does nothing while the keyboard is closed.
    void Type(const QString& text);
    /// Enters a word that the keyboard has suggested, followed by a space. The space is omitted in fields that forbid suggestions.
    void Choose(const QString& word);
    /// Commits the last word. In a multi-line field, this also adds a line break.
    void PressEnter();

    bool IsShown() const;
    /// Returns how often the keyboard has opened.
    int Openings() const;
    /// Returns the position of the text field in the window when the keyboard was last requested. A phone moves the window's content so
    /// that this area stays visible.
    QRectF Field() const;

private:
    class Context;
    std::unique_ptr<Context> _context;
};
