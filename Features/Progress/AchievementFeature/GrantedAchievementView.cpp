/*
 * Reacts to a new `GrantAchievment` entity: the row for QML is filled in and published at once,
 * while the sound and the `announced` signal come from a routine that first waits for the
 * introduction to end. The debug tools only create entities, and the one made by `TestGrant` comes
 * back through the listener in `Start` like a normal grant.
 */
#include "Features/Progress/AchievementFeature/GrantedAchievementView.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/AchievementFeature/AchievementRewards.h"
#include "Features/Progress/AchievementFeature/AchievementsView.h"
#include "Features/Progress/AchievementFeature/Components.h"

void GrantedAchievementView::Start()
{
    Listen<Added<GrantAchievment>>(core, [this](CoreEntity grant) { Announce(grant.Get<GrantAchievment>().index); });
}

void GrantedAchievementView::Announce(int index)
{
    const auto* achievement = AchievementService::Find(index);
    const auto isAnnouncedInThisStore = GameController::instance().CurrentMarket == GameController::Markets::Google;
    // An unknown index gives null. The row of the previous announcement then stays as it was.
    if (!achievement || !isAnnouncedInThisStore)
        return;
    Achievement = AchievementsView::RowOf(*achievement);
    Achievement["reward"] = AchievementRewards::RewardKindText(*achievement).ToVariant();
    emit changed();
    // A later grant overwrites the routine in this one member, which is why only the last of
    // several grants is announced.
    _announcement = GrantingAchCr();
}

Routine GrantedAchievementView::GrantingAchCr()
{
    co_await Until(Windows::IsIntroductionOver);
    AudioService::instance().PlaySound(AudioService::Clip::AchEarned, 0.3f);
    co_await Seconds(1);
    emit announced();
}

void GrantedAchievementView::Celebrate()
{
    ParticleService::Celebrate();
}

void GrantedAchievementView::AchButton()
{
    if (GameController::instance().IsDebugMode)
        core.Create<RequestAchievment>(Configuration::Int("Debug/AchNum"));
}

void GrantedAchievementView::TestGrant()
{
    if (!GameController::instance().IsDebugMode)
        return;
    const auto index = Configuration::Int("Debug/AchNum");
    // The saved mark of an earlier grant has to go first, or the achievement would still count as
    // already granted.
    Preferences::Delete(PrefsKeys::GetGrantedAchKey(index));
    core.Create<GrantAchievment>(index);
}
