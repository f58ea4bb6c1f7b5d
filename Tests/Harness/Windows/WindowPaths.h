#pragma once

#include <functional>
#include <QString>
#include <vector>

class SeasonedGame;

/// How a window comes about, from the menu of a `SeasonedGame`, and how the player leaves it.
struct WindowPath {
    /// A tap, or something that happens to the player.
    struct Step {
        Step(const char* button) : Button(button) { }
        Step(std::invocable<SeasonedGame&> auto event) : Event(event) { }

        QString Button;
        std::function<void(SeasonedGame&)> Event;
    };

    static constexpr auto ByItself = "(by itself)";
    /// There is no way out, as the window is meant to bar the game.
    static constexpr auto None = "(none)";

    QString Window;
    std::vector<Step> Way;
    /// The button that leaves it.
    QString Exit = "Close";
};

/// One for every window. None needs another to have been gone through.
const std::vector<WindowPath>& WindowPaths();
