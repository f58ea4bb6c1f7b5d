#pragma once

#include "Engine/Routine.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"

/// The colour of unusual news.
inline constexpr QColor NoticeYellow{255, 235, 4};

struct PopUpLook {
    float Seconds = 3;
    QColor Color = Qt::white;
};
/// Shows a message to the player. All messages go through it.
void Say(const Words& words, const PopUpLook& look = {});
void SayPlusIsNeeded();
void SayNotLoggedIn();
void SayComingSoon();

/// Keeps `GlobalLoading` up for as long as it, or a copy of it, lives: a local of a routine, or captured by the
/// callbacks of a call. The overlay goes with the last of all holds.
///
/// When the overlay has been up for 20 s, further requests fail unsent while those on their way get their time. So a
/// flow of any length ends by its own error paths within about 30 s, and never goes on behind the player's back.
class LoadingHold {
public:
    static constexpr float FadeTime = 0.2f;

    LoadingHold();
    LoadingHold(const LoadingHold&) : LoadingHold(Copy{}) { }
    LoadingHold& operator=(const LoadingHold&) = default;
    ~LoadingHold();

    /// For what is done at once: the second tap of a double tap meets the overlay.
    static Routine BlockSecondTap();

private:
    struct Copy { };
    explicit LoadingHold(Copy);
};
