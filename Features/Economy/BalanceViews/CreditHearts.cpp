/*
 * Plays the daily reward animation as a chain in which each tween starts the next step when it
 * ends: fade in over this item, fly to the balance while shrinking, fade out. It starts only if
 * the reward consists of coins.
 */
#include "Features/Economy/BalanceViews/CreditHearts.h"

#include "Engine/Placement.h"
#include "Engine/Tween.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"

void CreditHearts::Start()
{
    Listen<Added<DailyRewardReceived>>(core, [this] {
        if (const auto* reward = core.Find<DailyReward_Consecutive>(); reward && reward->rewardType == RewardType::Coin)
            FadeIn();
    });
}

void CreditHearts::FadeIn()
{
    if (!Image)
        return;
    // A previous run leaves the image transparent and at a quarter of its size, or may still be
    // moving it, so everything is reset before the fade.
    Tween::Stop(Image);
    Image->setOpacity(0);
    Image->setScale(1);
    Image->setVisible(true);
    Placement::CenterOver(Image, this);
    AudioService::instance().PlaySound(AudioService::Clip::DailyRewardHearts);
    Tween::Fade(Image, 1, 0.7f, [this] { FlyToBalance(); });
}

void CreditHearts::FlyToBalance()
{
    constexpr auto seconds = 0.3f;
    Tween::Scale(Image, 0.25f, seconds);
    const auto target = Destination ? Placement::PositionOver(Image, Destination) : Image->position();
    Tween::Move(Image, target, seconds, QEasingCurve::InQuad, [this] { FadeOut(); });
}

void CreditHearts::FadeOut()
{
    Tween::Fade(Image, 0, 0.2f, [this] { Image->setVisible(false); });
}
