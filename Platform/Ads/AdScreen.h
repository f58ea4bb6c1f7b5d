#pragma once

#include <deque>
#include <functional>
#include <optional>

/// Shows full-screen ads and the consent form, one after another. The form informs the player about ads and personal data. Ads and the
/// form are part of the application's window, so they don't pause the application.
class AdScreen {
public:
    enum class Kind { Video, Interstitial, ConsentForm };

    /// The content of the screen: an ad or the consent form. This isn't a playing card.
    struct Card {
        Kind What = Kind::Video;
        /// Selects the ad's design in `AdMotifs`.
        int Motif = 0;
        /// The time in seconds until the ad counts as watched. An interstitial then closes by itself. The other kinds stay open until
        /// `Close` is called.
        float Seconds = 0;
        std::function<void()> Opened;
        std::function<void(bool wasWatched)> Closed;
    };

    /// Shows an ad or the consent form after a short delay, so that the feature that requested it can finish its own work first.
    void ShowSoon(Card card);
    void Close();
    void Step(float seconds);

    /// Returns whether an ad or the consent form covers the screen or is about to.
    bool IsTaken() const { return _shown || !_waiting.empty(); }
    /// Like `IsTaken`, but only for this kind.
    bool Has(Kind what) const;
    /// Returns the ad or consent form that covers the screen, or null.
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
