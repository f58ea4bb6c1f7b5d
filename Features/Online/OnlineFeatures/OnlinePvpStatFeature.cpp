/*
 * Keeps `OnlinePvpMode` set from the start: first to a default, then to the back end's value for
 * the running version when the title data arrives. Unknown or missing names leave the current mode
 * as it is. `MatchmakingRules::PairingMode` reads the result.
 */
#include "Engine/Configuration.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"

static void SetPvpModeIfKnown(const QString& name)
{
    // In the order of `OnlinePvpModes`, because the index is cast to the enum: "PlayerOnly" is at
    // index 2, like the enumerator.
    static const QStringList names{"PlayerAndBot", "BotOnly", "PlayerOnly"};
    if (names.contains(name))
        core.Replace<OnlinePvpMode>(static_cast<OnlinePvpModes>(names.indexOf(name)));
}

static void CreateOnlinePvpModeInitializeSystem()
{
    core.Replace<OnlinePvpMode>(OnlinePvpModes::PlayerAndBot);
}

static void CreateOnlinePvpModeWithPlayfabTitleDataSystem()
{
    const auto modesOfVersions = BackendTitleService::Setting("OnlinePvpMode_NEW").value_or("");
    SetPvpModeIfKnown(MatchmakingRules::ValueForThisVersion(modesOfVersions, '_', '|').value_or(""));
    // Comes last, so that in debug mode a valid name in the configuration overrides the back
    // end's.
    if (GameController::instance().IsDebugMode)
        SetPvpModeIfKnown(Configuration::Text("Debug/OnliePvpMode"));
}

/// Determines whether the opponents at Charbarg's online tables are people, the computer or both.
struct OnlinePvpStatFeature : Feature {
    OnlinePvpStatFeature() : Feature("OnlinePvpStatFeature")
    {
        AtStart<CreateOnlinePvpModeInitializeSystem>();
        React<Added<TitleData>, CreateOnlinePvpModeWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    }
};

static const AllFeature::Registration<OnlinePvpStatFeature> registration;
