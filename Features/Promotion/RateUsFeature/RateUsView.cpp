/*
 * Opens the rating window on a `ShowRateUs` request and handles the player's answer.
 */
#include "Features/Promotion/RateUsFeature/RateUsView.h"

#include "Engine/Configuration.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/StorePage.h"
#include "Features/Promotion/RateUsFeature/Components.h"

#include <QDesktopServices>

void RateUsView::Start()
{
    Listen<Added<ShowRateUs>>(core, [] { Windows::OpenWhenMenuIsFree("rate-us"); });
}

void RateUsView::OnStarsClicked(int stars)
{
    CurrentRate = stars;
    emit changed();
}

void RateUsView::OnRateSubmitClicked()
{
    _thanks = Thank();
    // Any other value leads to the feedback form, including the initial 0.
    if (CurrentRate == 5)
        OpenRatePage();
    else
        OpenFakeRatePage();
}

void RateUsView::OpenFakeRatePage()
{
    // Without a configured form, nothing opens, but the player is still thanked.
    if (const QUrl form(Configuration::Text("Contact/FeedbackForm")); !form.isEmpty())
        QDesktopServices::openUrl(form);
}

Routine RateUsView::Thank()
{
    co_await Seconds(0.5f);
    ParticleService::Celebrate();
    // Adding this flag makes `SaveRateUsSystem` store the rating, so the player isn't asked again.
    core.Set<PlayerAlreadyRateUs>();
    Windows::Open("rate-us-thanks");
}
