/*
 * Lists the three bonuses for the screen, and activates one when it is paid for with gems, a token
 * or a video ad. All three ways end in `Activate`, which sets the component. The listeners from
 * `Start` react to that and rebuild the rows, so the payment methods don't update the screen
 * themselves.
 */
#include "Features/Progress/BounsFeature/BounsView.h"

#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static bool IsActive(BounsView::Bonus bonus)
{
    return bonus == BounsView::Double ? core.Is<DoubleMMRBouns>()
        : bonus == BounsView::Shield  ? core.Is<ShieldMMRBouns>()
                                      : core.Is<HalfFeeBouns>();
}

static void Activate(BounsView::Bonus bonus, const QString& paidWith)
{
    if (bonus == BounsView::Double)
        core.Set<DoubleMMRBouns>();
    else if (bonus == BounsView::Shield)
        core.Set<ShieldMMRBouns>();
    else
        core.Set<HalfFeeBouns>();
    // The way of payment completes the name, so a double bonus bought with gems is logged as
    // "D-MMR-B_Gem".
    static const QMap<BounsView::Bonus, QString> eventNames{
        {BounsView::Double, "D-MMR-B_"}, {BounsView::Shield, "S-MMR-B_"}, {BounsView::HalfFee, "D-HF-B_"}};
    AnalyticsService::LogEvent(eventNames[bonus] + paidWith);
}

// There is no token for `HalfFee`, so its count is 0 and `PayWithToken` goes on to the video.
static int TokensOf(BounsView::Bonus bonus)
{
    return bonus == BounsView::Double ? ValueOf<DoubleMMRBounsToken>() : bonus == BounsView::Shield ? ValueOf<ShieldMMRBounsToken>() : 0;
}

void BounsView::Start()
{
    Listen<Added<DoubleMMRBouns>, Added<ShieldMMRBouns>, Added<HalfFeeBouns>, Removed<DoubleMMRBouns>, Removed<ShieldMMRBouns>,
        Removed<HalfFeeBouns>, Added<DoubleMMRBounsToken>, Added<ShieldMMRBounsToken>>(core, [this] { ShowBonuses(); });
    ShowBonuses();
}

void BounsView::ShowBonuses()
{
    QList<QVariantMap> rows;
    _activeCount = 0;
    for (const auto bonus : {Double, Shield, HalfFee}) {
        const auto isActive = IsActive(bonus);
        const auto priceInGems = bonus == HalfFee ? 0 : GemPrice;
        rows.append({{"id", int{bonus}}, {"isActive", isActive}, {"tokens", TokensOf(bonus)}, {"gems", priceInGems}});
        if (isActive)
            ++_activeCount;
    }
    _bonuses.Show(rows);
    emit changed();
}

void BounsView::PayWithGems(Bonus bonus)
{
    // The order matters: an active bonus ends the check before any gems are taken.
    if (!IsActive(bonus) && Gems::PayOrSayWhy(GemPrice))
        Activate(bonus, "Gem");
}

void BounsView::PayWithToken(Bonus bonus)
{
    if (IsActive(bonus))
        return;
    const auto tokens = TokensOf(bonus);
    if (tokens < 1) {
        DebugService::Log("Error_NoToken");
        return PayWithVideo(bonus);
    }
    // `HalfFee` can't get here, because its count of 0 has already led to the video. The other
    // branch therefore means `Shield`.
    if (bonus == Double)
        core.Replace<DoubleMMRBounsToken>(tokens - 1);
    else
        core.Replace<ShieldMMRBounsToken>(tokens - 1);
    Activate(bonus, "Token");
}

void BounsView::PayWithVideo(Bonus bonus)
{
    AdvertisementService::ShowReadyVideoAd([bonus] { Activate(bonus, "VidAd"); });
}
