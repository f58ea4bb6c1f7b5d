/*
 * Holds a queue of cards and shows one at a time, driven by `Step`. A step counts the delay before
 * the next card, counts down the shown one, or closes a finished interstitial.
 */
#include "Platform/Ads/AdScreen.h"

#include "Platform/CallIfSet.h"

#include <algorithm>
#include <utility>

/// Returns the delay before an ad or the consent form opens. The delay is longer for an interstitial, because the player didn't ask for
/// it.
static float SecondsBeforeOpening(AdScreen::Kind kind)
{
    return kind == AdScreen::Kind::Interstitial ? 1.25f : 0.5f;
}

void AdScreen::ShowSoon(Card card)
{
    _waiting.push_back(std::move(card));
}

bool AdScreen::Has(Kind what) const
{
    const auto isOfKind = [what](const Card& card) { return card.What == what; };
    return (_shown && isOfKind(*_shown)) || std::ranges::any_of(_waiting, isOfKind);
}

void AdScreen::Step(float seconds)
{
    if (!_shown && !_waiting.empty()) {
        // Time counts only while the screen is free, so a queued card waits its full delay after
        // the previous one closes.
        _secondsWaited += seconds;
        if (_secondsWaited >= SecondsBeforeOpening(_waiting.front().What))
            OpenNext();
    } else if (_shown && _secondsLeft > 0) {
        _secondsLeft = std::max(0.f, _secondsLeft - seconds);
        Changed();
    } else if (_shown && _shown->What == Kind::Interstitial) {
        Close();
    }
}

void AdScreen::OpenNext()
{
    _shown = std::move(_waiting.front());
    _waiting.pop_front();
    _secondsWaited = 0;
    _secondsLeft = _shown->Seconds;
    Changed();
    CallIfSet(_shown->Opened);
}

void AdScreen::Close()
{
    // Empties the screen before the callback runs, so the callback finds it free and a second
    // `Close` does nothing.
    const auto card = std::exchange(_shown, {});
    if (!card)
        return;
    Changed();
    // The time still belongs to the closed card: with 2 of 5 seconds left, it wasn't watched.
    const auto wasWatched = _secondsLeft <= 0;
    card->Closed(wasWatched);
}
