/*
 * Translates changes in the game's state into named analytics events. Each system reacts to one
 * added component and passes a name to `AnalyticsService`, often built from a fixed prefix and a
 * value. Other code can send an event of its own by creating a `SendCustomAnalyticEvent` entity,
 * which is used up here.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

// `CurrentRound` is added for later rounds too. This filter lets only round 1 through, so the
// match events aren't repeated in every round.
static bool IsFirstRound(GameEntity entity)
{
    const auto* round = entity.Find<CurrentRound>();
    return round && round->Value == 1;
}

static void CanNotConnectToPhotonAnalytics(CoreEntity)
{
    // A lost connection only counts on the main menu and without a match against a bot.
    // Disconnections during a match aren't reported here.
    if (core.Is<OnMainMenu>() && !core.Is<OnlineMatchVsBot>())
        AnalyticsService::SendCustomEvent("FailedToConnectToMaster_ClientTimeout");
}

static void OnlineGameAnalyticsSystem()
{
    if (!GameModes::IsOnlineTable())
        return;
    // An online match sends three events: the start, the kind of opponent and the mode.
    AnalyticsService::SendCustomEvent("OnlineMatch_Started");
    AnalyticsService::SendCustomEvent(core.Is<OnlineMatchVsBot>() ? "OnlineMatch_VsBot" : "OnlineMatch_VsPlayer");
    AnalyticsService::SendCustomEvent(QString("OnlineMatch_Mode_") + GameModes::CurrentTraits().AnalyticsName);
}

static void SendLootEventSystem(CoreEntity loot)
{
    // The value of the loot type is the index into this array, so the order must match the enum,
    // and a new type needs an entry here. Value 0 gives "Loot_CardBack".
    static constexpr const char* kinds[] = {"CardBack", "Avatar", "Emoji", "Credit", "Title"};
    AnalyticsService::SendCustomEvent(QString("Loot_") + kinds[static_cast<int>(loot.Get<LootType>().Type)]);
}

static void SendQuickMatchFeeEventSystem()
{
    // The table is only read once the mode is known to be a quick match. An entry fee of 500 gives
    // "QuickMatchFee_500".
    if (GameModes::CurrentMode() == GameMode::OnlineQuickMatch)
        AnalyticsService::SendCustomEvent("QuickMatchFee_" + QString::number(core.Get<CurrentTable>().table->EntryCoin));
}

static void SendCustomEventSystem(CoreEntity request)
{
    AnalyticsService::SendCustomEvent(request.Get<SendCustomAnalyticEvent>().Name);
    // The request is destroyed only after its name has been read. Without this, handled requests
    // would pile up in `core`.
    request.Destroy();
}

/// Sends analytics events about opened panels, online matches, loot box prizes and lost connections.
struct AnalyticsFeature : Feature {
    AnalyticsFeature() : Feature("AnalyticsFeature")
    {
        React<Added<SendCustomAnalyticEvent>, SendCustomEventSystem>();
        React<Added<OnDisconnectedFromMaster>, CanNotConnectToPhotonAnalytics>();
        // The same filter is used again below for the fee, so the first round of a quick match
        // triggers both systems.
        React<Added<CurrentRound>, OnlineGameAnalyticsSystem>(IsFirstRound);
        React<Added<LootType>, SendLootEventSystem>();
        React<Added<CurrentRound>, SendQuickMatchFeeEventSystem>(IsFirstRound);
    }
};

static const AllFeature::Registration<AnalyticsFeature> registration;
