/*
 * Turns the title data into the components that the self-promotion works with: the pictures, the
 * pages they open, the interval between banners and the request counter. All four are replaced
 * together whenever the system runs, which also restarts the count.
 */
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Promotion/VelloranGamesNewSelfPromotionFeature/Components.h"

// A missing key gives no list at all, while an empty value gives a list with one empty string.
static std::optional<QStringList> ListAt(const TitleData& data, const QString& key)
{
    return data.value.contains(key) ? std::optional(data.value[key].split('|')) : std::nullopt;
}

static std::optional<int> NumberAt(const TitleData& data, const QString& key)
{
    return WholeNumber(data.value.value(key));
}

static int RequestsPerBanner(const TitleData& data)
{
    constexpr int defaultRequests = 6;
    constexpr const char* settingsByGame[]
        = {"VelloranSelfPromotionBreakTimeNew", "VelloranSelfPromotionBreakTime_Ridad", "VelloranSelfPromotionBreakTime_Cassino"};
    // The first setting also acts as a switch for all games. Unless it holds a number, the default
    // of 6 applies, even if this game has a setting of its own.
    const auto isFrequencySetByServer = NumberAt(data, settingsByGame[0]).has_value();
    if (!isFrequencySetByServer)
        return defaultRequests;
    // The build type is used as an index, so the order of `settingsByGame` must match the values
    // of that enum.
    const auto* settingOfThisGame = settingsByGame[static_cast<int>(GameController::instance()._BuildType)];
    const auto* current = core.Find<VelloranSelfPromotionBreakTimesToShow>();
    // If this game's own setting is missing or isn't a number, the interval from the previous load
    // stays in force.
    const auto previousOrDefault = current ? current->Value : defaultRequests;
    return NumberAt(data, settingOfThisGame).value_or(previousOrDefault);
}

static void CreateVelloranSelfPromotionComponentsSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>();
    core.Replace<VelloranSelfPromotionDataList>(ListAt(data, "VelloranSelfPromotionData"));
    core.Replace<VelloranSelfPromotionApplicationsUrlList>(ListAt(data, "VelloranSelfPromotionUrl"));
    const auto requestsPerBanner = RequestsPerBanner(data);
    core.Replace<VelloranSelfPromotionBreakTimesToShow>(requestsPerBanner);
    // Starts one below the interval so that the first request is already due. With 6, the counter
    // starts at 5, the first request raises it to 6, and the next one due is at 12.
    const auto countBeforeFirstBanner = qint64{requestsPerBanner} - 1;
    core.Replace<VelloranSelfPromotionCurrentCounter>(countBeforeFirstBanner);
}

/// Reads from the title data which of the studio's other games are promoted, and how often.
struct VelloranGamesNewSelfPromotionFeature : Feature {
    VelloranGamesNewSelfPromotionFeature() : Feature("VelloranGamesNewSelfPromotionFeature")
    {
        React<Added<TitleData>, CreateVelloranSelfPromotionComponentsSystem>(Holding<Backend, TitleData>);
    }
};

static const AllFeature::Registration<VelloranGamesNewSelfPromotionFeature> registration;
