#pragma once

#include "Engine/Routine.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"

/// The text colour of some messages, such as warnings.
inline constexpr QColor NoticeYellow{255, 235, 4};

struct PopUpLook {
    float Seconds = 3;
    QColor Color = Qt::white;
};
/// Shows a message to the player.
void Say(const Words& words, const PopUpLook& look = {});
void SayPlusIsNeeded();
void SayNotLoggedIn();
void SayComingSoon();

/// Keeps the loading overlay visible while this object or a copy of it exists. Create it as a local variable of a routine, or capture it
/// in the callbacks of a request.
///
/// Once the overlay has been visible for 20 s, new HTTP requests fail without being sent. Pending requests may still finish. A long series
/// of requests therefore can't block the player for more than about 30 s.
class LoadingHold {
public:
    static constexpr float FadeTime = 0.2f;

    LoadingHold();
    LoadingHold(const LoadingHold&) : LoadingHold(Copy{}) { }
    LoadingHold& operator=(const LoadingHold&) = default;
    ~LoadingHold();

    /// Blocks the second tap of a double tap by briefly showing the overlay. Use it for actions that finish immediately.
    static Routine BlockSecondTap();

private:
    struct Copy { };
    explicit LoadingHold(Copy);
};
