#include "Features/Table/TableServices/NewOnlineService.h"

#include "Engine/Random.h"
#include "Engine/Tween.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <QCoreApplication>
#include <QMouseEvent>
#include <QQuickWindow>

static void Cover(QQuickItem* overlay)
{
    overlay->setVisible(true);
    Tween::Fade(overlay, 1, 0.2f);
}

static void Tap(QQuickWindow& window, QPointF place)
{
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const auto buttons = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(
            type, place, place, window.mapToGlobal(place), Qt::LeftButton, buttons, Qt::NoModifier, Qt::MouseEventSynthesizedByApplication);
        QCoreApplication::sendEvent(&window, &event);
    }
}

Routine NewOnlineService::Uncover(float delay)
{
    co_await Seconds(delay);
    Tween::Fade(Prohibittor, 0, 0.2f, [this] {
        Prohibittor->setVisible(false);
        // It was meant for the table, not for a window that has come since.
        const auto isForTable = game.Has<DroppedCard>() && Seats::IsLocalInTurn() && !core.Is<BlockObjectInteraction>();
        if (const auto place = std::exchange(_earlyTap, {}); place && isForTable)
            Tap(*Prohibittor->window(), *place);
    });
}

void NewOnlineService::TapLater(QPointF place)
{
    _earlyTap = place;
}

void NewOnlineService::TurnProhibitor(bool isOn)
{
    if (Prohibittor)
        isOn ? Cover(Prohibittor) : Uncover(0.7f).Detach();
}

void NewOnlineService::TurnProhibitorForFakeOnline()
{
    if (!Prohibittor)
        return;
    Cover(Prohibittor);
    Uncover(Random::Float(0.3f, 0.7f)).Detach();
}

void NewOnlineService::AddClickCooldownToCards()
{
    for (const auto card : game.All<Card>())
        card.Replace<ClickCooldown>();
}
