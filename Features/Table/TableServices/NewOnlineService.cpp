/*
 * Raises and lowers the flag that delays taps, and puts a new `ClickCooldown` on each card.
 */
#include "Features/Table/TableServices/NewOnlineService.h"

#include "Engine/Random.h"
#include "Features/Table/CardsFeature/Components.h"

Routine NewOnlineService::EndProhibition(float delay)
{
    // The callers detach this routine, so they return at once while the flag stays up until the
    // wait ends.
    co_await Seconds(delay);
    Prohibittor = false;
}

void NewOnlineService::TurnProhibitor(bool isOn)
{
    if (isOn)
        Prohibittor = true;
    else
        EndProhibition(0.9f).Detach();
}

void NewOnlineService::TurnProhibitorForFakeOnline()
{
    Prohibittor = true;
    EndProhibition(Random::Float(0.5f, 0.9f)).Detach();
}

void NewOnlineService::AddClickCooldownToCards()
{
    for (const auto card : game.All<Card>())
        card.Replace<ClickCooldown>();
}
