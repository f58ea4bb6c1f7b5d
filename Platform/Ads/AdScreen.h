#pragma once

#include <deque>
#include <functional>
#include <optional>

/// Where full-screen ads stand, one after the other. It is a part of the application's window, so an ad pauses nothing.
class AdScreen {
public:
    enum class Kind { Video, Interstitial, ConsentForm };

    struct Card {
        Kind What = Kind::Video;
        /// Which of the application's motifs it shows.
        int Motif = 0;
        /// An interstitial goes by itself after that long; the others wait to be closed.
        float Seconds = 0;
        std::function<void()> Opened;
        std::function<void(bool wasWatched)> Closed;
    };

    /// It opens a little later, so that what asked for it can end its own business.
    void ShowSoon(Card card);
    /// The player closes the ad.
    void Close();
    void Step(float seconds);

    /// One covers the screen or is about to.
    bool IsTaken() const { return _shown || !_waiting.empty(); }
    /// The same, for cards of one kind.
    bool Has(Kind what) const;
    /// Null while nothing covers the screen.
    const Card* Shown() const { return _shown ? &*_shown : nullptr; }
    float SecondsLeft() const { return _secondsLeft; }

    std::function<void()> Changed = [] { };

private:
    void OpenNext();

    std::deque<Card> _waiting;
    float _secondsWaited = 0;
    std::optional<Card> _shown;
    float _secondsLeft = 0;
};
