/*
 * Decides what happens when the player accepts a table. The checks run in a fixed order, and the
 * first that fails ends the request: backend login, an unpaid fee, the balance, the connection,
 * the table itself and finally the penalty for leaving. If they pass, `Search` begins against the
 * computer or a person. Other systems follow the search and keep a preference that outlives the
 * application, so that a player who exits after an opponent was found pays on the next attempt.
 */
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
#include "Features/Online/OnlineFeatures/MatchmakingRules.h"
#include "Features/Online/PhotonMatchMakingFeature/Search.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/StartGameFeature/Components.h"

/// The preference that stores the table's fee from the moment an opponent is found until the match starts. If the player exits the
/// application during this time, they must pay the fee when they next try to search. Only used if the back end has the setting
/// "DodgeMatchMaking".
static constexpr auto unpaidDodgeFeeKey = PrefsKeys::IsInMatchmakingKey;

static void SetUniqueIdWithPlayfabIdSystem(CoreEntity backend)
{
    VelloranMirror::SetUniqueId(backend.Get<BackendId>().id);
    VelloranMirrorClientManager::instance().JoinServer();
}

static bool IsTableClosed()
{
    const auto* closingWord = GameModes::CurrentTraits().ClosingWord;
    // `Modes` is a list separated by "-". Because it is split, only a whole word closes a table,
    // not a part of a longer word.
    const auto isModeClosed = GameModes::IsOnlineTable() && core.Get<NotAllowedGameModes>().Modes.split('-').contains(closingWord);
    const auto isOnlyPlayedAgainstComputer = GameModes::CurrentGame() != TypeOfGame::Charbarg;
    // Games other than Charbarg have no human opponents, so they are closed wherever the computer
    // is excluded, for example at friends' tables and in tournaments.
    return isModeClosed || (isOnlyPlayedAgainstComputer && !MatchmakingRules::MayMeetBot());
}

/// Returns whether the player can pay the table's fee, and shows a message if they can't. Friends' tables are free, so players can use
/// them even if a penalty has made their balance negative.
static bool CanAffordTableOrSayWhy()
{
    if (GameModes::IsFriendsTable())
        return true;
    const auto [coins, gems] = MatchFees::CurrentFee();
    const auto hasCoins = ValueOf<Credit>() >= coins;
    const auto hasGems = ValueOf<Gem>() >= gems;
    // Only one message appears: if both coins and gems are short, the player is told about the
    // coins.
    if (!hasCoins)
        core.Create<NotEnoughCredit>();
    else if (!hasGems)
        core.Create<NotEnoughGem>();
    return hasCoins && hasGems;
}

static bool HasLeftTooOftenToday()
{
    // The check is for more than this, so two leaves have no consequences yet, but the third does.
    constexpr int mostLeavesADay = 2;
    return LeaveGamePenalty::LeavesToday() > mostLeavesADay;
}

static void SearchForPersonOrSayWhyNot()
{
    // The message speaks of the server, but the reason is an interstitial ad in progress. The back
    // end decides whether the search has to wait for it.
    if (BackendTitleService::Setting("CheckAdsBeforeMm") && core.Is<InterstitialInProgress>())
        Say({"در حال بررسی سرور، لطفا کمی صبر کنید", "Checking Server status, Please wait a little.",
                "جارٍ التحقق من حالة الخادم، يرجى الانتظار قليلاً."},
            {.Seconds = 4});
    else if (!core.Has<GameVariant>())
        Say({"اطلاعات بازی بصورت کامل از سرور دانلود نشده است، لطفا بازی را مجددا اجرا کنید",
                "The game information is not fully downloaded from the server, please run the game again.",
                "لم يتم تنزيل معلومات اللعبة بالكامل من الخادم ، يرجى تشغيل اللعبة مرة أخرى."},
            {.Seconds = 4});
    else
        Search::Begin();
}

static void BeginSearchOrSayWhyNot()
{
    const auto isComputerAllowed = MatchmakingRules::MayMeetBot() || GameModes::IsFriendsTable();
    const auto isAgainstComputer = MatchmakingRules::PairingMode() == OnlinePvpModes::BotOnly && isComputerAllowed;
    // Charbarg can be played against people, so `BotOnly` comes from a setting there. The player
    // is then spared the penalty even at strangers' tables. In other games, the computer is the
    // usual opponent, and the penalty still applies at strangers' tables.
    const auto hasServerReplacedPeopleByComputer = isAgainstComputer && GameModes::CurrentGame() == TypeOfGame::Charbarg;
    const auto isHarmlessToLeave = isAgainstComputer && !GameModes::IsStrangersTable();
    const auto isPenaltyWaived = hasServerReplacedPeopleByComputer || isHarmlessToLeave;
    if (HasLeftTooOftenToday() && !isPenaltyWaived)
        Windows::Open("leave-penalty");
    else if (isAgainstComputer)
        Search::BeginAgainstComputer();
    else
        SearchForPersonOrSayWhyNot();
}

static void AuthenticateToMasterServerWithOnChoseGameModePanelAcceptClickedSystem()
{
    if (!BackendService::HasAnyLogin())
        return Say({"شما به سرور اطلاعات بازی متصل نیستید (یا اینترنت شما وصل نیست)، لطفا بازی را مجدد باز کنید.",
                       "You are not connected to the backend server, please restart the game!",
                       "أنت غير متصل بخادم الواجهة الخلفية، يرجى إعادة تشغيل اللعبة!"},
            {.Seconds = 5});
    // While the setting is off, a stored fee isn't charged, and the first step of the next search
    // deletes it.
    const auto mustPayForDodgedMatch = Preferences::Has(unpaidDodgeFeeKey) && BackendTitleService::Setting("DodgeMatchMaking");
    // Paying uses up this request: `PunishDodgedMatchmakingPlayersSystem` takes the fee and
    // deletes the preference, and the player has to accept the table again.
    if (mustPayForDodgedMatch) {
        core.Create<DodgedMatchMaking>(Preferences::Int(unpaidDodgeFeeKey));
        return;
    }
    if (!CanAffordTableOrSayWhy())
        return;
    const auto hasChosenNoOnlineTable = GameModes::CurrentMode() == GameMode::OfflineMatch;
    // An empty id is treated like a missing connection, even if the internet is available.
    if (!core.Is<InternetAvailable>() || BackendService::LocalId().isEmpty())
        core.Set<NoInternet>();
    else if (IsTableClosed())
        Say({"در حال حاضر این مود بازی موقتا از سمت سرور بسته شده است",
            "Currently, this game mode is temporarily closed from the server side.",
            "حاليًا ، تم إغلاق وضع اللعبة هذا مؤقتًا من جانب الخادم."});
    else if (hasChosenNoOnlineTable)
        core.Create<ChoseRoomFirstWarning>();
    else
        BeginSearchOrSayWhyNot();
}

static void StoreDodgeFeeSystem(CoreEntity search)
{
    const auto step = search.Get<SearchStep>().At;
    // Depends on the order of `SearchStep::Step`. Steps up to `IdentifyingOpponent` delete the
    // fee, so a search that falls back to one of them costs nothing. `OpponentFound` and
    // `WaitingForCards` store it, but only the coins, not the gems.
    if (step < SearchStep::OpponentFound)
        Preferences::Delete(unpaidDodgeFeeKey);
    else if (BackendTitleService::Setting("DodgeMatchMaking") && GameModes::IsStrangersTable())
        Preferences::Set(unpaidDodgeFeeKey, MatchFees::CurrentFee().Coins);
}

static void RemoveInMatchMakingPrefsWithGameStartSystem()
{
    Preferences::Delete(unpaidDodgeFeeKey);
}

static void PunishDodgedMatchmakingPlayersSystem(CoreEntity dodge)
{
    // A stored fee of 500 changes the credit by -500. The preference is deleted afterwards, or the
    // next request would charge the same fee again.
    core.Create<IncreaseCredit>(-dodge.Get<DodgedMatchMaking>().quickMatchFee);
    core.Create<MMRUpdater>(-25);
    Preferences::Delete(unpaidDodgeFeeKey);
}

/// Checks whether the player may play at the chosen table, then starts the search for an opponent.
struct PhotonAuthenticateFeature : Feature {
    PhotonAuthenticateFeature() : Feature("PhotonAuthenticateFeature")
    {
        React<Added<BackendId>, SetUniqueIdWithPlayfabIdSystem>();
        React<Added<OnChoseGameModePanelAcceptClicked>, AuthenticateToMasterServerWithOnChoseGameModePanelAcceptClickedSystem>();
        React<Added<DodgedMatchMaking>, PunishDodgedMatchmakingPlayersSystem>();
        React<Added<SearchStep>, StoreDodgeFeeSystem>();
        React<Added<StartGame>, RemoveInMatchMakingPrefsWithGameStartSystem>();
        // An interruption by the server isn't the player's doing, so it clears the fee just as the
        // start of a match does.
        React<Added<MatchMakingInterrupted>, RemoveInMatchMakingPrefsWithGameStartSystem>();
    }
};

static const AllFeature::Registration<PhotonAuthenticateFeature> registration;
