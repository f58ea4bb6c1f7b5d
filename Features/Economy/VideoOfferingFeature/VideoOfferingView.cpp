/*
 * Mirrors the current video offer from core into the properties that QML binds to, and turns a
 * watched video into a prize. A new `CurrentVideoOffering` fills the text, picture and flags, the
 * timer on the same entity drives `TimeLeft`, and removal of the offer updates `IsOffered`. A
 * click shows an ad whose callback creates a `VideoOfferingPrize`. That component comes back
 * through a listener set up in `Start`, which celebrates and, for some types, announces the prize.
 */
#include "Features/Economy/VideoOfferingFeature/VideoOfferingView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

#include <cmath>

namespace {

struct PrizePresentation {
    QString Name;
    QUrl Picture;
    Words Text;
};

// `coins` matters only for `Credit`, where it replaces `%1`: 50 gives "50 coins". `Gem` leaves the
// switch and uses the final return, so there is a result after the switch too.
PrizePresentation PresentationOf(VideoOfferingType type, int coins = 0)
{
    switch (type) {
    case VideoOfferingType::ExtraCreditsOnNextWin:
        return {"ExtraCreditsOnNextWin", QUrl("qrc:/Assets/Shop/sign-bonus.svg"),
            {"بیست درصد جایزه بیشتر", "20% more bonus", "عشرون في المئة مكافأة أكثر"}};
    case VideoOfferingType::Collector:
        return {"Collector", QUrl("qrc:/Assets/Icons/icon-robot.svg"),
            {"کارت جمع کن اتوماتیک", "Auto card collector", "الجمع التلقائي للبطاقات"}};
    case VideoOfferingType::Credit:
        return {"Credit", QUrl("qrc:/Assets/Icons/coin.svg"), Words{"%1  سکه", "%1 coins", "%1  عملة"}.Arg(coins)};
    case VideoOfferingType::Gem:
        break;
    }
    return {"Gem", QUrl("qrc:/Assets/Icons/gem.svg"), {"2 الماس", "2 gems", "2 الماس"}};
}

} // namespace

void VideoOfferingView::Start()
{
    Listen<Added<CurrentVideoOffering>>(core, [this](CoreEntity offer) { OnCurrentVideoOffering(offer.Get<CurrentVideoOffering>()); });
    // An offer from a match can still be open when the player returns to the menu. From then on, it is treated like an offer made on the
    // menu.
    Listen<Added<OnMainMenu>>(core, [this] {
        IsForTable = false;
        emit changed();
    });
    Listen<Removed<CurrentVideoOffering>>(core, [this] {
        // Asks core again instead of assuming false, so the flag stays true if another offer
        // already exists when this event is handled.
        IsOffered = core.Has<CurrentVideoOffering>();
        emit changed();
    });
    Listen<Added<DecreasingTimerCore>>(core, [this](CoreEntity timer) { OnDecreasingTimerCore(timer); });
    Listen<Added<VideoOfferingPrize>>(core, [this](CoreEntity prize) { OnVideoOfferingPrize(prize.Get<VideoOfferingPrize>().Type); });
}

void VideoOfferingView::OnOfferingClicked()
{
    // The callback holds a copy of the offer, because the component behind the pointer may be gone
    // by the time the callback runs.
    if (const auto* offer = core.Find<CurrentVideoOffering>())
        AdvertisementService::ShowVideoAd([prize = *offer] { core.Create<VideoOfferingPrize>(prize.Type, prize.Coins); });
}

void VideoOfferingView::OnCurrentVideoOffering(const CurrentVideoOffering& offer)
{
    const auto presentation = PresentationOf(offer.Type, offer.Coins);
    AnalyticsService::SendCustomEvent("Video_Offering_Offered_" + presentation.Name);
    // This type sends two events: the one above, ending in `ExtraCreditsOnNextWin`, and this
    // shorter one.
    if (offer.Type == VideoOfferingType::ExtraCreditsOnNextWin)
        AnalyticsService::SendCustomEvent("Video_Offering_Offered_Extra");
    AudioService::instance().PlaySound(AudioService::Clip::ClockTicking, 0.1f);
    AudioService::instance().PlaySound(AudioService::Clip::VidOfferingAppear);
    IsOffered = true;
    IsForTable = !core.Is<OnMainMenu>();
    Text = presentation.Text;
    Picture = presentation.Picture;
    emit changed();
}

void VideoOfferingView::OnDecreasingTimerCore(CoreEntity timer)
{
    constexpr int steps = 60;
    if (!timer.Has<CurrentVideoOffering>())
        return;
    const auto share = timer.Get<DecreasingTimerCore>().Value / VideoOffering::SecondsOnOffer;
    // Rounds up to a sixtieth: a share of 0.51 gives 30.6, then 31, so 31/60. Rounding up keeps
    // the value above 0 while any time is left. The same step gives the same quotient, so the
    // exact comparison below works.
    const auto roundedShare = std::ceil(share * steps) / steps;
    if (TimeLeft == roundedShare)
        return;
    TimeLeft = roundedShare;
    emit timeLeftChanged();
}

void VideoOfferingView::OnVideoOfferingPrize(VideoOfferingType type)
{
    ParticleService::Celebrate();
    HasExtraCreditSign = core.Is<GiveExteraReward>();
    emit changed();
    // Only types whose text has no coin count get past this check, so `PresentationOf` can be
    // called without `coins`.
    const auto isShownByBalance = type == VideoOfferingType::Credit || type == VideoOfferingType::Gem;
    if (isShownByBalance)
        return;
    const auto presentation = PresentationOf(type);
    emit announced(presentation.Text.ToVariant(), presentation.Picture);
}
