#include "Features/Progress/BounsFeature/BounsView.h"

#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static bool IsActive(BounsView::Bonus bonus)
{
    return std::array{core.Is<DoubleMMRBouns>(), core.Is<ShieldMMRBouns>(), core.Is<HalfFeeBouns>()}[bonus];
}

static void Activate(BounsView::Bonus bonus, const QString& paidWith)
{
    if (bonus == BounsView::Double)
        core.Set<DoubleMMRBouns>();
    else if (bonus == BounsView::Shield)
        core.Set<ShieldMMRBouns>();
    else
        core.Set<HalfFeeBouns>();
    AnalyticsService::LogEvent(std::array{"D-MMR-B_", "S-MMR-B_", "D-HF-B_"}[bonus] + paidWith);
}

static int TokensOf(BounsView::Bonus bonus)
{
    return std::array{ValueOf<DoubleMMRBounsToken>(), ValueOf<ShieldMMRBounsToken>(), 0}[bonus];
}

void BounsView::Start()
{
    Listen<Added<DoubleMMRBouns>, Added<ShieldMMRBouns>, Added<HalfFeeBouns>, Removed<DoubleMMRBouns>, Removed<ShieldMMRBouns>,
        Removed<HalfFeeBouns>, Added<DoubleMMRBounsToken>, Added<ShieldMMRBounsToken>>(core, [this] { Show(); });
    Show();
}

void BounsView::Show()
{
    QList<QVariantMap> rows;
    _activeCount = 0;
    for (const auto bonus : {Double, Shield, HalfFee}) {
        rows.append(
            {{"id", int{bonus}}, {"isActive", IsActive(bonus)}, {"tokens", TokensOf(bonus)}, {"gems", bonus == HalfFee ? 0 : GemPrice}});
        _activeCount += IsActive(bonus);
    }
    _bonuses.Show(rows);
    emit changed();
}

void BounsView::PayWithGems(Bonus bonus)
{
    if (!IsActive(bonus) && Gems::PayOrSayWhy(GemPrice))
        Activate(bonus, "Gem");
}

void BounsView::PayWithToken(Bonus bonus)
{
    if (IsActive(bonus))
        return;
    const auto left = TokensOf(bonus) - 1;
    if (left < 0) {
        DebugService::Log("Error_NoToken");
        return PayWithVideo(bonus);
    }
    bonus == Double ? core.Replace<DoubleMMRBounsToken>(left) : core.Replace<ShieldMMRBounsToken>(left);
    Activate(bonus, "Token");
}

void BounsView::PayWithVideo(Bonus bonus)
{
    AdvertisementService::ShowReadyVideoAd([bonus] { Activate(bonus, "VidAd"); });
}
