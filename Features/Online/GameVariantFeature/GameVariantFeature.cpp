/*
 * Turns the backend's title data into the game variant that this device plays with, and keeps the
 * app version in step with it. When `TitleData` arrives, one setting goes into `Preferences` and
 * another into the `GameVariant` component. Adding that component starts the next step, which
 * picks the variant for `GameController` and then updates the app version. A new `CurrentTable`
 * repeats only that last update.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Platform/Chance.h"

static void CreatePlusGamesVsNormalPlayerAllowedWithPlayfabTitleDataSystem()
{
    if (const auto value = BackendTitleService::Setting("PlusGamesVsNormalPlayers"))
        Preferences::Set("PlusGamesVsNormalPlayers", *value);
}

static void CreateGameVariantWithPlayfabTitleDataSystem()
{
    // A missing or empty setting leaves the present `GameVariant` alone, so the variant isn't
    // chosen again.
    if (const auto value = BackendTitleService::Setting("GameVariant"); value && !value->isEmpty())
        core.Replace<GameVariant>(*value);
}

static void SetVariantOfThisVersionSystem(CoreEntity variants)
{
    auto& controller = GameController::instance();
    // The controller's two switches override the title data, the fake variant first. Even so, they
    // are applied here only once a `GameVariant` has been added, because that starts this system.
    if (controller.FakeGameVariant)
        controller.GameVariant = "Test";
    else if (controller.randomGameVariant)
        controller.GameVariant = Chance::NewUuid().toString(QUuid::Id128);
    else if (const auto variant = MatchmakingRules::ValueForThisVersion(variants.Get<GameVariant>().Value, '|', '-'))
        controller.GameVariant = *variant;
    // Must follow the choice above. If there is no value for this version, the controller keeps
    // its earlier variant.
    MatchmakingRules::SetAppVersionFromVariantAndTable();
    if (GameModes::IsOnlineTable())
        DebugService::LogError("this is app vers3: " + VelloranMirror::instance().AppSettings.AppVersion);
}

static void UpdateAppVersionWithCurrentTableSystem()
{
    MatchmakingRules::SetAppVersionFromVariantAndTable();
}

/// Determines the game variant of this version of the application. The title data can assign different variants to different versions, to
/// prevent their players from being matched with each other.
struct GameVariantFeature : Feature {
    GameVariantFeature() : Feature("GameVariantFeature")
    {
        React<Added<TitleData>, CreatePlusGamesVsNormalPlayerAllowedWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<TitleData>, CreateGameVariantWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<GameVariant>, SetVariantOfThisVersionSystem>();
        React<Added<CurrentTable>, UpdateAppVersionWithCurrentTableSystem>();
    }
};

static const AllFeature::Registration<GameVariantFeature> registration;
