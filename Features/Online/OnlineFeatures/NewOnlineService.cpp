/*
 * Holds up the player's input for a moment, with an overlay or with a cooldown on every card in
 * the game.
 */
#include "Features/Online/OnlineFeatures/NewOnlineService.h"

#include "Engine/Random.h"
#include "Engine/Tween.h"
#include "Features/Table/CardsFeature/Components.h"

static Routine Block(QQuickItem* overlay)
{
    overlay->setVisible(true);
    Tween::Fade(overlay, 1, 0.2f);
    co_await Seconds(Random::Float(0.3f, 0.7f));
    // Hidden once the fade ends, because an item with opacity 0 would still take taps.
    Tween::Fade(overlay, 0, 0.2f, [overlay] { overlay->setVisible(false); });
}

void NewOnlineService::TurnProhibitorForFakeOnline()
{
    if (Prohibittor)
        Block(Prohibittor).Detach();
}

void NewOnlineService::AddClickCooldownToCards()
{
    for (const auto card : game.All<Card>())
        card.Replace<ClickCooldown>();
}
