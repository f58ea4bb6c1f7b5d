#pragma once

#include <functional>
#include <QString>
#include <vector>

class SeasonedGame;

/// Describes how to open a window from the menu of a `SeasonedGame`, and how the player closes it.
struct WindowPath {
    /// A tap on a button, or an event that happens to the player.
    struct Step {
        Step(const char* button) : Button(button) { }
        Step(std::invocable<SeasonedGame&> auto event) : Event(event) { }

        QString Button;
        std::function<void(SeasonedGame&)> Event;
    };

    static constexpr auto ByItself = "(by itself)";
    /// The window has no exit, because it is meant to block the game.
    static constexpr auto None = "(none)";

    QString Window;
    std::vector<Step> Way;
    /// The button that closes the window.
    QString Exit = "Close";
};

/// Returns a path for every window. The paths don't depend on each other.
const std::vector<WindowPath>& WindowPaths();
