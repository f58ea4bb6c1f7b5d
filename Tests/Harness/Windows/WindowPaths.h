#pragma once

#include <functional>
#include <QString>
#include <vector>

class SeasonedGame;

/// Describes how to open a window from the menu of a `SeasonedGame`, and how the player closes it.
struct WindowPath {
    /// A tap on a button, or another action, such as waiting or receiving a message.
    struct Step {
        Step(const char* button) : Button(button) { }
        Step(std::invocable<SeasonedGame&> auto event) : Event(event) { }

        QString Button;
        std::function<void(SeasonedGame&)> Event;
    };

    static constexpr auto ByItself = "(by itself)";
    /// The player can't close the window, because it blocks the application.
    static constexpr auto None = "(none)";

    QString Window;
    std::vector<Step> Way;
    /// The button that closes the window, `ByItself` or `None`.
    QString Exit = "Close";
};

/// Returns one path for each window in `SeasonedGame::AllWindows`. Each path also works without the others.
const std::vector<WindowPath>& WindowPaths();
