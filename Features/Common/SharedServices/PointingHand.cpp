/*
 * Fades the hand in, signals the tap, and fades it out after a delay.
 */
#include "Features/Common/SharedServices/PointingHand.h"

#include "Engine/Tween.h"
#include "Features/Common/GameController/GameController.h"

#include <QPointer>

void PointingHand::Show()
{
    constexpr float fade = 0.5f;
    // (0, 0) counts as unset.
    if (!Pos.isNull())
        setPosition(Pos);
    Tween::Fade(this, 1, fade, [this] {
        emit handClick();
        // The hand may be destroyed during the delay.
        GameController::DoActionWithDelay(1.5f, [hand = QPointer(this)] {
            if (hand)
                Tween::Fade(hand, 0, fade);
        });
    });
}
