/*
 * Holds the table of ad providers and the lookups on it. Of uses the enum value as an index, so
 * the table must keep the order of AdProviderType; that order is also the order of preference. The
 * ids come from the configuration on each call of Unit, under the provider's name. Pointers and
 * references to the entries stay valid, because the table is static and constant.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdProviders.h"

#include "Engine/Configuration.h"
#include "Features/Common/GameController/GameController.h"

// clang-format off
const std::array<AdProvider, 8> AdProvider::All = {{
    {AdProviderType::AdmobRewarded, "AdmobRewarded", AdMob, AdTypes::Rewarded, AdFormat::Rewarded,
        "Admob rewarded", "cachedAdmobVideo", "rewarded"},
    {AdProviderType::AdmobRewardedInterstitial, "AdmobRewardedInterstitial", AdMob, AdTypes::Rewarded, AdFormat::RewardedInterstitial,
        "Admob rewarded interstitial", "cachedAdmobRewardedInterstitial", "rewardedInter"},
    {AdProviderType::AdmobInterstitial, "AdmobInterstitial", AdMob, AdTypes::Interstitial, AdFormat::Interstitial,
        "Admob interstitial", "cachedAdmobInterstitial", "interstitial"},
    {AdProviderType::AdmobAppOpen, "AdmobAppOpen", AdMob, AdTypes::Interstitial, AdFormat::AppOpen,
        "Admob app open", "cachedAdmobAppOpen", "appOpen"},
    {AdProviderType::AdiveryRewarded, "AdiveryRewarded", Adivery, AdTypes::Rewarded, AdFormat::Rewarded},
    {AdProviderType::TapsellRewarded, "TapsellRewarded", TapsellPlus, AdTypes::Rewarded, AdFormat::Rewarded,
        "Tapsell rewarded", "tapsellVideo"},
    {AdProviderType::AdiveryInterstitial, "AdiveryInterstitial", Adivery, AdTypes::Interstitial, AdFormat::Interstitial},
    {AdProviderType::TapsellInterstitial, "TapsellInterstitial", TapsellPlus, AdTypes::Interstitial, AdFormat::Interstitial,
        "Tapsell interstitial", "cachedTapsellInterstitial"},
}};
// clang-format on

const AdProvider& AdProvider::AdiveryFor(AdTypes type)
{
    return Of(type == AdTypes::Rewarded ? AdProviderType::AdiveryRewarded : AdProviderType::AdiveryInterstitial);
}

std::vector<const AdProvider*> AdProvider::CacheableFor(AdTypes type)
{
    std::vector<const AdProvider*> providers;
    // Keeps the order of the table: interstitials give AdmobInterstitial, AdmobAppOpen,
    // TapsellInterstitial.
    for (const auto& provider : All)
        if (provider.AdType == type && provider.Network != Adivery)
            providers.push_back(&provider);
    return providers;
}

QString AdProvider::Unit() const
{
    const auto key = QString("Ads/") + Name;
    // Only AdMob has a separate unit for each game; the other networks use the whole setting as
    // one id.
    return Network == AdMob ? AdUnitOfThisGame(key) : Configuration::Text(key);
}

QString AdUnitOfThisGame(const QString& key)
{
    // The build type's number picks the entry: "a b c" with build type 1 gives "b". Double spaces
    // don't shift the entries, and a list that is too short gives an empty string.
    return Configuration::Text(key).split(' ', Qt::SkipEmptyParts).value(static_cast<int>(GameController::instance()._BuildType));
}

std::vector<AdProviderType> ParseAdPriority(const QString& text)
{
    // The result holds each provider exactly once. For example, "5, AdmobRewarded; 5" gives
    // TapsellRewarded, AdmobRewarded and then the other six in table order.
    std::vector<AdProviderType> order;
    const auto appendOnce = [&order](AdProviderType type) {
        if (std::ranges::count(order, type) == 0)
            order.push_back(type);
    };
    for (const auto& entry : text.split(QRegularExpression("[,;]"))) {
        const auto nameOrNumber = entry.trimmed();
        // An entry that matches no name or number is skipped without an error.
        for (const auto& provider : AdProvider::All)
            if (nameOrNumber == provider.Name || nameOrNumber == QString::number(static_cast<int>(provider.Type)))
                appendOnce(provider.Type);
    }
    // Adds the providers that the text left out, so an empty text gives the order of the table.
    for (const auto& provider : AdProvider::All)
        appendOnce(provider.Type);
    return order;
}

QString NamesOf(const std::vector<AdProviderType>& types)
{
    QStringList names;
    for (const auto type : types)
        names += AdProvider::Of(type).Name;
    return names.join(", ");
}
