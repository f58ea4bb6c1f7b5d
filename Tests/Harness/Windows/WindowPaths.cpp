/*
 * Lists how windows are opened from the menu and which button closes them again. A step is either
 * the name of an item to tap or a function that gets the `SeasonedGame`; the constants before the
 * table are such functions. Building the table runs none of them. They act only when a caller
 * follows a path, through the global `core`, a service or the connected friend. Every path starts
 * at the menu, so a row repeats the taps of the window it lies behind. Some steps leave a lasting
 * change, which is why the place of a row can matter.
 */
#include "Tests/Harness/Windows/WindowPaths.h"

#include "Engine/ItemTree.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/Widgets/DebugItem.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"
#include "Features/Shell/FirstTimesFeature/Components.h"
#include "Features/Shell/Input/ReportBugService.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Windows/Steps.h"

namespace {

using namespace Steps;

// Lets the scene run between two steps, for windows or buttons that need some time before the next
// step. The number is captured by value, because the step runs long after this function has
// returned.
Step Wait(float seconds)
{
    return [=](SeasonedGame& app) { app.Scene.RunFor(seconds); };
}

/// Opens a window directly, because it doesn't appear at the first start of the application.
Step Directly(const QString& window)
{
    // `[=]` copies the name. A captured reference would dangle, because the string made from the
    // literal in the table is gone when the step runs.
    return [=](SeasonedGame&) { Windows::Open(window); };
}

// Fills a chat with three messages from the friend, in Persian, English and Arabic, so that the
// window shows text in both writing directions and an emoji. The friend subscribes to the room
// before speaking in it.
void FriendTalksIn(SeasonedGame& app, const QString& room)
{
    app.Friend().Subscribe(room);
    for (const QString text : {"سلام! کسی هست یک دست چهاربرگ بزنیم؟ 🔥", "Three sweeps in one round today", "من يلعب معي الليلة؟"}) {
        app.Friend().Say("R%" + app.Friend().Id + "\u06511004\u06510\u0651Gold%Nima%4,2,3,0,1,0,0,2,0,5%9:5:30%" + text, room);
        app.Scene.RunFor(0.3f);
    }
}

// A lambda selects the constructor of `Step` for invocable objects, which sets `Event` and leaves
// `Button` empty. A string literal in the table does the opposite.
const Step roomTalks = [](SeasonedGame& app) { FriendTalksIn(app, Peer::publicRoom); };
const Step groupTalks = [](SeasonedGame& app) { FriendTalksIn(app, "Tavrenholt_" + SeasonedGame::GroupName); };
// The name of this item contains the friend's id, which is known only while a `SeasonedGame`
// exists. A plain string in the table couldn't express it.
const Step friendInRoster = [](SeasonedGame& app) { app.Tap("member-" + app.Friend().Id); };

// Makes the debug items visible, among them the way to "Test panel". This step doesn't hide them
// again, and the paths that use it are in the last group of the table.
const Step debugMode = [](SeasonedGame& app) {
    for (auto* tools : ItemsInside<DebugItem>(app.Scene.Window.contentItem()))
        tools->setVisible(true);
};
// Three is the number at which a search is refused. The matchmaking tests use two as their normal
// state, and searches still begin with it.
const Step hasLeftThrice = [](SeasonedGame&) { LeaveGamePenalty::SetLeavesToday(3); };
// Sends the report through the service, without filling in the form of "report-bug". The thanks
// can therefore be reached from the settings in one step.
const Step bugReport = [](SeasonedGame&) { ReportBugService::instance().SendReport("A card is missing."); };
// With no window in front of the menu, the back key asks whether to close the application. This
// one step is the whole way to "close-application".
const Step backKey = [](SeasonedGame&) { BackButtonManager::instance().OnBackKey(); };
// Index 2 is the third reward. The path continues with the event of a click on the reward, so it
// needs no tap.
const Step rewardIsDue = [](SeasonedGame&) { core.Replace<DailyReward_Consecutive>(DailyRewards[2]).Set<DailyRewardClaimable>(); };
/// An earlier match may have completed the daily challenge. The challenge's window then opens by itself and must be closed.
const Step menuIsCleared = [](SeasonedGame& app) { app.Guide.CloseMenuWindows(); };
// The date is computed when the step runs. `State<PlusMembershipExpirationTime>(...)` would
// compute it when the step is created, at the start of the program, and every later use would get
// that old date.
const Step plusRunsOut = [](SeasonedGame&) { core.Replace<PlusMembershipExpirationTime>(VlDateTime::Now().AddDays(3)); };
// This also needs the time at which the step runs. The text is the reason of the ban, in Persian:
// insulting other players in the chat room.
const Step ban = [](SeasonedGame&) { core.Replace<Ban>(VlDateTime::Now().AddDays(7), "توهین به بازیکنان دیگر در چت روم"); };
// `State` is enough here, because the text is constant. Three paths begin with this step; it
// replaces the notes of an earlier path instead of adding a second set.
const Step updateNotes = State<UpdateNotes>("Faster matches, new card backs and a winter festival.");

// Ends at the player's first turn, so the next step can tap or move at once.
const Step onlineMatch = [](SeasonedGame& app) { app.StartOnlineMatch(); };
// A step of its own, because "opponent-friend-request" has to put the request in place after the
// match has started but before the player moves.
const Step makeMove = [](SeasonedGame& app) { app.MakeMove(); };
// Plays until the score window is up. The condition is checked before each tap, so nothing is
// tapped once the score is there. After each tap, the scene runs for 0.3 seconds, and 2000 taps
// limit a match that never ends to 600 seconds. The score window must exist even while it is
// closed, because it is asked from the first round on.
const Step playToResult = [](SeasonedGame& app) {
    for (int taps = 0; taps < 2000 && !SeasonedGame::WindowCalled("score")->IsUp(); ++taps, app.Scene.RunFor(0.3f))
        OnlinePlayer::TapTowardsMove();
};

} // namespace

// The table is built in the first call and lives until the program ends, so callers may keep the
// reference. It copies the steps above, which are initialised at the start of the program, and
// must therefore not be requested by the static initialisation of another file.
const std::vector<WindowPath>& WindowPaths()
{
    // A row without a third value is closed with "Close". For example, "pay-gems" taps "Shop",
    // "Coins" and "product-101", and is closed with "No". "coins-received" takes the same way,
    // then taps "Yes" and is closed with "Great". Steps run from left to right, and their order
    // counts: "gift-declined" first records that the player has asked the friend for a gift, and
    // only then does the friend's answer arrive. A new row whose steps change what other windows
    // show belongs in the last group.
    static const std::vector<WindowPath> paths = {
        // The introduction and the settings
        {"first-welcome", {State<FirstTimeStep>(0)}, "Next"},
        {"first-taking", {State<FirstTimeStep>(0), "Next"}, "Next"},
        {"first-special", {State<FirstTimeStep>(0), "Next", "Next"}, "Next"},
        {"first-points", {State<FirstTimeStep>(0), "Next", "Next", "Next"}, "Let's play"},
        {"settings", {"Settings"}},
        {"rules", {"Settings", "Rules"}},
        {"passcode", {"Settings", "Lock chat and friends", "key-4", "key-7"}},
        {"report-bug", {"Settings", "Report a bug"}},
        {"report-thanks", {"Settings", bugReport}},
        {"contact-us", {"Settings", "Contact us"}},
        {"patch-notes", {"Settings", "What's new"}, "Great"},
        {"rate-us", {"Settings", "Rate the game", "Star 4"}},
        {"rate-us-thanks", {"Settings", "Rate the game", "Star 4", "Submit"}, "OK"},
        {"close-application", {backKey}, "Stay"},

        // Messages from the back ends
        {"granted", {Event<GrantedRecieved>(GrantedType::Credit, 2500)}, "OK"},
        {"server-message", {Event<ServerMessageRecieved>("12-The winter tournament begins on Friday, with double prizes.|v0")}, "OK"},
        {"client-message", {Event<ClientMessageRecieved>("3-We have found your purchase and added the gems. Sorry for the wait!")}, "OK"},
        {"optional-update", {updateNotes, Event<OptionalUpdate>()}, "Later"},
        {"forced-update", {updateNotes, Event<ForceUpdate>()}, WindowPath::None},
        {"minimum-version", {updateNotes, State<UnderMinumumVersion>()}, WindowPath::None},
        {"ban", {ban}, WindowPath::None},

        // The shop and the collection
        {"shop", {"Shop"}},
        {"pay-gems", {"Shop", "Coins", "product-101"}, "No"},
        {"coins-received", {"Shop", "Coins", "product-101", "Yes"}, "Great"},
        {"gems-received", {Event<PurchaseSuccessful>(302)}, "Great"},
        {"not-enough-coins", {Event<NotEnoughCredit>()}},
        {"please-buy-plus", {Event<PleaseBuyPlusAccount>()}},
        {"bundle", {"Bundle"}},
        {"pay-bundle", {"Bundle", "For money"}, "No"},
        {"weekly-offer", {"This week"}},
        {"collection", {"Collection"}},
        {"item-purchase", {"Collection", "Avatars", "item-1006", "collection-action"}, "Not now"},
        {"card-face-purchase", {"Collection", "Faces", "next-0", "unlock-0"}, "Not now"},

        // Progress
        {"leaderboards", {"League"}},
        {"weekly-rewards", {"League", "Week", "Rewards"}},
        {"weekly-reward", {Event<WeeklyRewardPaid>(2)}, "Great"},
        {"achievements", {"Achievements"}},
        {"daily-challenge", {"Challenge"}},
        {"daily-reward", {"Daily reward"}},
        {"loot-boxes", {"Loot boxes"}},
        {"bonuses", {"Bonuses"}},
        {"boost-active", {"Bonuses", "boost-7"}, "Great"},
        {"reward-envelope", {rewardIsDue, Event<ClickOnDailyRewardReceived>()}},
        {"festival", {"Yalda"}},
        {"festival-poem", {Wait(7), "Yalda", "Draw a poem"}},
        {"tournament", {"Open the tournament"}},
        {"tournament-failed", {Event<TournamentLoadFailed>()}, WindowPath::ByItself},
        {"battle-pass-starter", {Directly("battle-pass-starter")}},
        {"battle-pass", {"Battle pass"}},
        {"battle-pass-quests", {"Battle pass", "Quests"}},
        {"battle-pass-levels", {"Battle pass", "Level up"}},
        {"battle-pass-premium", {"Battle pass", "Go premium"}},
        {"battle-pass-obtained", {State<PurchasePreminmBattlePass>(PurchasePreminmBattlePassType::plus, 250, 100)}, "Great"},

        // The profile and gifts
        {"profile", {"My profile"}},
        {"rename", {"My profile", "Rename"}},
        {"refused-name", {State<NameContainsBadCharacters>("%")}},
        {"gifts", {"My profile", "My gifts"}},
        {"not-enough-gifts", {Event<NotEnoughGifts>()}},
        {"gift-offered", {"Friends", "My friends", "Options for Nima", "Gift"}},
        {"gift-declined", {AboutFriend<GiftRequestSent>(), FriendWrites(ChatCommands::GiftRequestDeclined)}},
        {"gift-accepted", {AboutFriend<GiftRequestSent>(), FriendWrites(ChatCommands::GiftRequestAccepted)}},
        {"gift-request", {FriendWrites(ChatCommands::GiftRequestSent)}, "No, thanks"},
        {"gift-received", {FriendWrites(ChatCommands::GiftRequestSent), "100 gems", "Accept", FriendWrites(ChatCommands::SentActualGift)}},

        // Friends and the group
        {"friends", {"Friends", "Group", groupTalks, "My friends"}},
        {"friend-chat",
            {"Friends", "My friends", FriendWrites("سلام! یک دست بازی کنیم؟"), FriendWrites("Best of three?"), "Chat with Nima"}},
        {"remove-friend", {"Friends", "My friends", "Options for داریوش", "Remove"}, "No"},
        {"block-player", {"Friends", "My friends", "Options for مریم رضایی", "Block"}, "No"},
        {"blocked-players", {Event<BlockedPerson>("5F2A77C01B9D3E48", "Kamran", 1), "Friends", "My friends", "Blocked"}},
        {"paid-friend-add", {AboutFriend<AddThisFriendAfterUserPaid>()}, "Cancel"},
        {"friends-full", {Event<ReachedMaximumAmountOfFriends>()}},
        {"invitation-declined", {AboutFriend<SentGameRequestFromFriend>(), FriendWrites(ChatCommands::DeclinedYourGameRequest)}},
        {"invitation-received", {FriendWrites(ChatCommands::GameInvitation(FriendMatchMode::Quick, TypeOfGame::Charbarg))}, "Not now"},
        {"friend-busy", {Event<FriendIsCurrentlyBusyAndCantReceiveGameInvitaion>()}},
        {"friend-match-failed", {Event<FriendMatchFailedToStart>()}},
        {"group-member", {"Friends", "Group", "Roster", friendInRoster}},
        {"leave-group", {"Friends", "Group", "Leave group"}, "Stay"},

        // The chat room
        {"chat-room", {"Chat room", Wait(1), roomTalks}},
        {"room-profile", {"Chat room", Wait(1), roomTalks, "Sender"}},
        {"mini-games", {"Chat room", "Mini-games"}},
        {"mini-game-leaderboard", {"Chat room", "Mini-games", "The best"}},
        {"moderator-duty", {State<ChatModerator>(2)}, "Accept"},
        {"chat-room-invitation", {State<GivingGiftsToNewPlayer>(5, 3), State<InviteToChatroom>()}},

        // Matches
        {"tables", {"Play online", "table-1"}},
        {"choose-table-first", {Event<ChoseRoomFirstWarning>()}, WindowPath::ByItself},
        {"search", {"Play online", "table-1", "Find an opponent", Wait(2)}, "Cancel"},
        {"matchmaking-failed", {Event<FailedToReceiveMatchMakingData>()}},
        {"dodge-penalty", {Event<DodgedMatchMaking>(500)}},
        {"leave-penalty", {hasLeftThrice, "Play online", "table-1", "Find an opponent"}},
        {"leave-game", {"Play the computer", Wait(5), "Leave"}, "Play on"},
        {"way-out", {"Play the computer", Wait(5), "Leave", "Leave"}, WindowPath::ByItself},
        {"match-chat", {onlineMatch, "Match chat"}},
        {"match-stickers", {onlineMatch, "Match stickers"}},
        {"opponent-friend-request", {onlineMatch, AboutFriend<IngameFriendRequestReceived>(), makeMove}, "Decline"},
        {"score", {onlineMatch, playToResult, Wait(2)}, "Menu"},

        // These come last, because most of them change what other windows show.
        {"resubscribe", {plusRunsOut, Wait(4), menuIsCleared, "Renew Plus"}},
        {"invitation-sent", {plusRunsOut, Wait(4), "Friends", "My friends", "Options for Omid the Unbeatable", "Quick"}},
        {"plus-received", {Event<PurchaseSuccessful>(200)}, "Great"},
        {"chat-room-gift", {State<AddPlusMemberShipForInviteNewPlayer>(3)}},
        {"test", {debugMode, "Test panel"}},
        {"administration", {debugMode, "Test panel", "Administration"}},
        {"room-inspector", {debugMode, "Test panel", "Room inspector"}},
        {"ridad-warning", {"Ridad"}},
    };
    return paths;
}
