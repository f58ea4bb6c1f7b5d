#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BazarFeature/Components.h"

#include <optional>

/// By its name or by its number.
static std::optional<BazarModes> ReadMode(const QString& text)
{
    static const QStringList names = {"OfflineMode", "SafeMode", "OnlineMode", "ChatRoomMode", "ShowAllMode"};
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
    const auto mode = ReadMode(titleData.value("BazarMode").trimmed());
    const auto needsDefault = !mode && !core.Has<BazarMode>();
    if (mode || needsDefault)
        core.Replace<BazarMode>(mode.value_or(BazarModes::OfflineMode));

    const auto hasRestrictions = titleData.contains("BazarMode");
    const auto winsToEndRestrictions = WholeNumber(titleData.value("WinNumToBreakBazarMode"));
    if (hasRestrictions && winsToEndRestrictions)
        core.Replace<WinNumToBreakBazarMode>(*winsToEndRestrictions);
}

/// Reads how much of the game a store's build may show.
struct BazarFeature : Feature {
    BazarFeature() : Feature("BazarFeature")
    {
        React<Added<TitleData>, CreateBazaeModeWhenPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    }
};

static const AllFeature::Registration<BazarFeature> registration;
