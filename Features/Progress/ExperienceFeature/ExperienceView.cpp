/*
 * Gives the experience bar its numbers from the core and plays its sounds and effects.
 */
#include "Features/Progress/ExperienceFeature/ExperienceView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/ParticleService.h"

void ExperienceView::Start()
{
    // `XpBar` is recalculated from `Xp`, so its change also announces a new total.
    Listen<Added<XpBar>, Removed<MatchExperience>>(core, [this] { emit changed(); });
    emit changed();
}

int ExperienceView::MyXp()
{
    return ValueOf<Xp>();
}

int ExperienceView::Gained()
{
    return ValueOf<MatchExperience>();
}

void ExperienceView::OnFilling()
{
    AudioService::instance().PlaySound(AudioService::Clip::LvlingLoop, 0.5f);
}

void ExperienceView::OnLevelReached(QQuickItem* badge)
{
    ParticleService::instance().Play("Hit", badge);
    AudioService::instance().PlaySound(AudioService::Clip::LevelUp, 0.7f);
}

void ExperienceView::IncreaseExperience()
{
    // These requests take the same route as those from a match, so they also change the saved
    // total and bring level rewards.
    for (int request = 0; request < 1000; ++request)
        core.Create<ExperienceUpdater>(10);
}
