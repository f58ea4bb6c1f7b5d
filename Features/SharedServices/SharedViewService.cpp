/*
 * Blocks taps on the cards for a given time, and lifts the block on object interaction after a
 * delay. Each public method starts a routine and keeps it in a member of its own, so the two waits
 * are independent.
 */
#include "Features/SharedServices/SharedViewService.h"

#include "Features/MyCustomScripts/Components.h"
#include "Features/SharedServices/DebugService.h"

void SharedViewService::TurnProhibitor(float timer)
{
    prohibitCoroutine = Prohibit(timer);
}

Routine SharedViewService::Prohibit(float timer)
{
    DebugService::LogError(QString("turning on prohibitor: %1").arg(timer));
    // Without this item, the request is only logged.
    if (!CardClickProhibitor)
        co_return;
    CardClickProhibitor->setVisible(true);
    co_await Seconds(timer);
    CardClickProhibitor->setVisible(false);
}

void SharedViewService::TurnOnObjectInteractionAfterDelay()
{
    _turnOnObjectInteractionCoroutine = TurnOnObjectInteraction();
}

Routine SharedViewService::TurnOnObjectInteraction()
{
    co_await Seconds(2);
    core.Set<BlockObjectInteraction>(false);
}
