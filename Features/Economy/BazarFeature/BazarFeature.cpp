/*
 * Turns the back end's title data into the components `BazarMode` and `WinNumToBreakBazarMode`,
 * which the views and the catalogue consult. This happens whenever title data is added to the
 * entity that holds `Backend`. For the Google market the system returns early, so neither
 * component is created here.
 */
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BazarFeature/Components.h"

#include <optional>

static std::optional<BazarModes> ReadMode(const QString& text)
{
    static const QStringList names = {"OfflineMode", "SafeMode", "OnlineMode", "ChatRoomMode", "ShowAllMode"};
    // Accepts a name or its index, so "OnlineMode" and "2" give the same mode. The names must stay
    // in the order of the enumerators in `BazarModes`, because the index is cast to the enum.
    for (int mode = 0; mode < names.size(); ++mode)
        if (text == names[mode] || text == QString::number(mode))
            return static_cast<BazarModes>(mode);
    return {};
}

static void CreateBazaeModeWhenPlayfabTitleDataSystem(CoreEntity backend)
{
    if (GameController::instance().CurrentMarket == GameController::Markets::Google)
        return;
    const auto& titleData = backend.Get<TitleData>().value;
    constexpr auto fewestFeatures = BazarModes::OfflineMode;
    const auto allowedFeatures = ReadMode(titleData.value("BazarMode").trimmed());
    // A missing or unreadable mode leads to `OfflineMode` only if there is no mode yet. Otherwise
    // the mode received earlier stays in force.
    const auto needsDefault = !allowedFeatures && !core.Has<BazarMode>();
    if (allowedFeatures || needsDefault)
        core.Replace<BazarMode>(allowedFeatures.value_or(fewestFeatures));
    const auto areFeaturesSetByServer = titleData.contains("BazarMode");
    const auto winsToEndRestrictions = WholeNumber(titleData.value("WinNumToBreakBazarMode"));
    if (areFeaturesSetByServer && winsToEndRestrictions)
        core.Replace<WinNumToBreakBazarMode>(*winsToEndRestrictions);
}

/// Reads the `BazarMode` from the title data. It determines which features are hidden in the builds for Bazaar and Myket.
struct BazarFeature : Feature {
    BazarFeature() : Feature("BazarFeature")
    {
        React<Added<TitleData>, CreateBazaeModeWhenPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    }
};

static const AllFeature::Registration<BazarFeature> registration;
