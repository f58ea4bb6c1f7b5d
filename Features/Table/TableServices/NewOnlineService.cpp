#include "Features/Table/TableServices/NewOnlineService.h"

#include "Engine/Random.h"
#include "Engine/Tween.h"
#include "Features/Table/CardsFeature/Components.h"

static void Cover(QQuickItem* overlay)
{
    overlay->setVisible(true);
    Tween::Fade(overlay, 1, 0.2f);
}

static Routine Uncover(QQuickItem* overlay, float delay)
{
    co_await Seconds(delay);
    Tween::Fade(overlay, 0, 0.2f, [overlay] { overlay->setVisible(false); });
}

void NewOnlineService::TurnProhibitor(bool isOn)
{
    if (Prohibittor)
        isOn ? Cover(Prohibittor) : Uncover(Prohibittor, 0.7f).Detach();
}

void NewOnlineService::TurnProhibitorForFakeOnline()
{
    if (!Prohibittor)
        return;
    Cover(Prohibittor);
    Uncover(Prohibittor, Random::Float(0.3f, 0.7f)).Detach();
}

void NewOnlineService::AddClickCooldownToCards()
{
    for (const auto card : game.All<Card>())
        card.Replace<ClickCooldown>();
}
