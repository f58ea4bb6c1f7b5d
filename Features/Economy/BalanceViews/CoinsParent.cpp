#include "Features/Economy/BalanceViews/CoinsParent.h"

#include "Engine/Placement.h"
#include "Engine/Tween.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

#include <cmath>

/// Returns the offset of a coin from the centre of the spiral that the coins form. It is a sunflower (golden-angle) spiral.
static QPointF OffsetOfCoin(qsizetype number)
{
    constexpr auto goldenAngle = 2.4;
    constexpr int spacing = 58;
    const auto angle = goldenAngle * static_cast<double>(number);
    return spacing * std::sqrt(number) * QPointF(std::cos(angle), std::sin(angle));
}

void CoinsParent::ShowCoins(const QQuickItem* from)
{
    const auto* coinLayer = Handful;
    if (!coinLayer)
        return;
    // During a round, the balance is shown near the top of the screen, to leave room for the cards. On the score screen, the balance is at
    // the bottom, where it doesn't cover the title. The prize for a match is paid shortly before the score screen opens, so the balance is
    // already at the bottom if there is a `Winner`.
    MustLeaveRoomForCards = !core.Is<OnMainMenu>() && !core.Is<OnScoringSectionState>() && game.Count<Winner>() == 0;
    emit flyingChanged();
    const auto* source = from ? from : this;
    _launching = LaunchCoins(source->mapToItem(coinLayer, source->boundingRect().center()));
}

Routine CoinsParent::LaunchCoins(QPointF middle)
{
    // Wait until the menu has appeared and the introduction for new players is over, so that the player doesn't miss the coins. If
    // `ShowCoins` is called again during this wait, only the later animation plays.
    co_await Until(Windows::IsIntroductionOver);
    PlaySound();
    auto coins = Handful->childItems();
    const auto isRepeaterWithoutPicture = [](const QQuickItem* item) { return item->width() == 0; };
    coins.removeIf(isRepeaterWithoutPicture);
    for (auto coinsToLaunch = coins.size(); coinsToLaunch > 0; --coinsToLaunch) {
        const auto freeCoin = std::ranges::find(coins, false, &QQuickItem::isVisible);
        const auto areAllFlying = freeCoin == coins.end();
        if (areAllFlying)
            co_return;
        LaunchCoin(*freeCoin, middle + OffsetOfCoin(freeCoin - coins.begin()));
        co_await Seconds(0.08f);
    }
}

void CoinsParent::LaunchCoin(QQuickItem* coin, QPointF start)
{
    coin->setPosition(start - coin->boundingRect().center());
    coin->setScale(0.4);
    coin->setVisible(true);
    ChangeFlying(1);
    Tween::Scale(coin, 1, 0.5f, QEasingCurve::OutBack, [this, coin] { FlyToBalance(coin); });
}

void CoinsParent::FlyToBalance(QQuickItem* coin)
{
    const auto goal = Destination ? Placement::PositionOver(coin, Destination) : coin->position();
    Tween::Move(coin, goal, 2, QEasingCurve::InBack, [this, coin] { Land(coin); });
}

void CoinsParent::Land(QQuickItem* coin)
{
    AudioService::instance().PlaySoundWithUnusedSources(AudioService::Clip::CreditCoinCollect, 1);
    emit landed();
    Tween::Scale(coin, 0, 0.4f, QEasingCurve::OutQuad, [this, coin] {
        coin->setVisible(false);
        ChangeFlying(-1);
    });
}

void CoinsParent::ChangeFlying(int difference)
{
    Flying += difference;
    emit flyingChanged();
}

void CreditCoinsParent::PlaySound() const
{
    AudioService::instance().PlayCreditSound();
}

void GemCoinsParent::PlaySound() const
{
    AudioService::instance().PlayGemSound();
}
