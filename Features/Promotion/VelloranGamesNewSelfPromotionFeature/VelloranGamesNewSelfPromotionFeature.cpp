#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"

static std::optional<QStringList> ListAt(const TitleData& data, const QString& key)
{
    return data.value.contains(key) ? std::optional(data.value[key].split('|')) : std::nullopt;
}

static std::optional<int> NumberAt(const TitleData& data, const QString& key)
{
    return WholeNumber(data.value.value(key));
}

static int BreakCount(const TitleData& data)
{
    constexpr int defaultBreaks = 6;
    constexpr const char* keysOfGames[]
        = {"VelloranSelfPromotionBreakTimeNew", "VelloranSelfPromotionBreakTime_Ridad", "VelloranSelfPromotionBreakTime_Cassino"};
    const auto isConfigured = NumberAt(data, keysOfGames[0]).has_value();
    if (!isConfigured)
        return defaultBreaks;
    const auto* previous = core.Find<VelloranSelfPromotionBreakTimesToShow>();
    const auto previousBreaks = previous ? previous->Value : defaultBreaks;
    const auto* keyOfThisGame = keysOfGames[static_cast<int>(GameController::instance()._BuildType)];
    return NumberAt(data, keyOfThisGame).value_or(previousBreaks);
}

static void CreateVelloranSelfPromotionComponentsSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>();
    core.Replace<VelloranSelfPromotionDataList>(ListAt(data, "VelloranSelfPromotionData"));
    core.Replace<VelloranSelfPromotionApplicationsUrlList>(ListAt(data, "VelloranSelfPromotionUrl"));
    const auto breaks = BreakCount(data);
    core.Replace<VelloranSelfPromotionBreakTimesToShow>(breaks);
    const auto countBeforeBanner = qint64{breaks} - 1;
    core.Replace<VelloranSelfPromotionCurrentCounter>(countBeforeBanner);
}

/// Reads from the title data which of the studio's other games are promoted, and how often.
struct VelloranGamesNewSelfPromotionFeature : Feature {
    VelloranGamesNewSelfPromotionFeature() : Feature("VelloranGamesNewSelfPromotionFeature")
    {
        React<Added<TitleData>, CreateVelloranSelfPromotionComponentsSystem>(Holding<Backend, TitleData>);
    }
};

static const AllFeature::Registration<VelloranGamesNewSelfPromotionFeature> registration;
