#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Online/OnlineFeatures/OnlineRules.h"
#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateService.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"

static const AllFeature::Place<PhotonAuthenticateFeature> place;

static void SetUniqueIdWithPlayfabIdSystem(CoreEntity backend)
{
    VelloranMirror::SetUniqueId(backend.Get<BackendId>().id);
    VelloranMirrorClientManager::instance().JoinServer();
}

static void RemoveAuthenticatingToMasterServerInProgressSystem()
{
    core.Remove<AuthenticatingToMasterServerInProgress>();
}

static bool IsFeeAffordable()
{
    const auto [coins, gems] = MatchFees::Current();
    return GameModes::IsFriendsTable() || (ValueOf<Credit>() >= coins && ValueOf<Gem>() >= gems);
}

/// So is a table at which neither a person nor the computer could sit.
static bool IsTableClosed()
{
    return (GameModes::IsOnlineTable() && core.Get<NotAllowedGameModes>().Modes.split('-').contains(GameModes::Current().ClosingWord))
        || (GameModes::CurrentGame() != TypeOfGame::Charbarg && !OnlineRules::MayMeetBot());
}

/// The first check that fails is what the player is told.
static void AuthenticateToMasterServerWithOnChoseGameModePanelAcceptClickedSystem()
{
    if (!BackendService::HasAnyLogin())
        return Say({"شما به سرور اطلاعات بازی متصل نیستید (یا اینترنت شما وصل نیست)، لطفا بازی را مجدد باز کنید.",
                       "You are not connected to the backend server, please restart the game!",
                       "أنت غير متصل بخادم الواجهة الخلفية، يرجى إعادة تشغيل اللعبة!"},
            5);
    if (BackendTitleService::Setting("DodgeMatchMaking") && Preferences::Has(PrefsKeys::IsInMatchmakingKey)) {
        core.Create<DodgedMatchMaking>(Preferences::Int(PrefsKeys::IsInMatchmakingKey));
        return;
    }
    if (VelloranMirror::InRoom())
        VelloranMirror::OnManualDisconnect();

    if (!IsFeeAffordable())
        core.Create<NotEnoughCredit>();
    else if (!core.Is<InternetAvailable>() || BackendService::LocalId().isEmpty())
        core.Set<NoInternet>();
    else if (IsTableClosed())
        Say({"در حال حاضر این مود بازی موقتا از سمت سرور بسته شده است",
            "Currently, this game mode is temporarily closed from the server side.",
            "حاليًا ، تم إغلاق وضع اللعبة هذا مؤقتًا من جانب الخادم."});
    else if (GameModes::CurrentGame() != TypeOfGame::Charbarg && GameModes::IsStrangersTable() && LeaveGamePenalty::LeavesToday() > 2)
        Windows::Open("leave-penalty");
    else if (OnlineRules::PairingMode() == OnlinePvpModes::BotOnly && (OnlineRules::MayMeetBot() || GameModes::IsFriendsTable()))
        PhotonAuthenticateService::instance().BotOnlyAuthentiate();
    else if (LeaveGamePenalty::LeavesToday() <= 2)
        PhotonAuthenticateService::AuthenticateToMasterServer(ConnectToMirrorFrom::MatchMaking);
    else
        Windows::Open("leave-penalty");
}

static void CreateConnectedToMasterSystem()
{
    core.Set<ConnectedToMaster>();
}

static void RemoveConnectedToMasterSystem()
{
    core.Remove<ConnectedToMaster>();
}

PhotonAuthenticateFeature::PhotonAuthenticateFeature() : Feature("PhotonAuthenticateFeature")
{
    React<Added<BackendId>, SetUniqueIdWithPlayfabIdSystem>();
    // On a live connection the report comes inside the next system, and is gone when it is seen here.
    React<Added<OnConnectedToMaster, OnDisconnectedFromMaster>, RemoveAuthenticatingToMasterServerInProgressSystem>(Unfiltered{});
    React<Added<OnChoseGameModePanelAcceptClicked>, AuthenticateToMasterServerWithOnChoseGameModePanelAcceptClickedSystem>();
    React<Added<OnConnectedToMaster>, CreateConnectedToMasterSystem>();
    React<Added<OnDisconnectedFromMaster>, RemoveConnectedToMasterSystem>();
}
