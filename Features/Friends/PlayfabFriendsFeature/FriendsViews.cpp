/*
 * Connects the notices, game invitations and friend requests in `core` to the windows and
 * properties that show them. Each view registers its listeners in Start. An added component fills
 * the properties and opens a window, and its removal closes the window again, so code that ends an
 * invitation or a request only has to remove the component. Names of other players may arrive
 * later than the window, through a lookup that emits `changed` again.
 */
#include "Features/Friends/PlayfabFriendsFeature/FriendsViews.h"

#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

void FriendsNotificationView::Start()
{
    Listen<Added<FriendsNotification>>(core, [this](CoreEntity entity) {
        const auto& news = entity.Get<FriendsNotification>();
        _message = news.message;
        // White is for coming online, yellow for going offline.
        _color = news.IsOnline ? QColor(Qt::white) : NoticeYellow;
        emit notified();
    });
}

int FriendsGameInvitationView::MyGame()
{
    return static_cast<int>(GameModes::CurrentGame());
}

void FriendsGameInvitationView::OnAcceptRequestedGameTypeClicked() const
{
    // Only switches the selected game to the one in the invitation, and doesn't accept the
    // invitation. The check keeps a click from changing the game during a match or a search.
    // Adding `GameType` then emits `changed`, so `myGame` is read again.
    if (CanAccept())
        core.Replace<GameType>(static_cast<TypeOfGame>(_requestedGame));
}

void FriendsGameInvitationView::Start()
{
    ListenToSentInvitations();
    ListenToReceivedInvitations();
    Listen<Added<FriendMatchFailedToStart>>(core, [](CoreEntity failure) {
        PhotonMatchmakingView::instance().Exit();
        Windows::Open("friend-match-failed");
        // The entity serves as a one-time message, so it is removed once it has been handled.
        failure.Destroy();
    });
}

void FriendsGameInvitationView::ListenToSentInvitations()
{
    Listen<Added<SentGameRequestFromFriend>>(core, [this](CoreEntity invitation) {
        // The lookup is kept in a member beside the name it writes to. Sent and received
        // invitations have separate ones, so neither replaces the other's lookup.
        _invitedLookup = LoadNameInto(_invitedName, invitation.Get<SentGameRequestFromFriend>().FriendsPlayfabId);
        Windows::Open("invitation-sent");
    });
    Listen<Removed<SentGameRequestFromFriend>>(core, [] { Windows::Close("invitation-sent"); });
    Listen<Added<FriendDeclinedGameRequestFromMe>>(core, [] {
        Windows::Close("room-profile");
        Windows::Close(PhotonChatService::PublicRoomWindow);
        // The answer can come when the player is already in another match or searching for one. In
        // that case, the notice is left out.
        if (FriendsService::IsFreeToPlay())
            Windows::Open("invitation-declined");
    });
    Listen<Added<FriendIsCurrentlyBusyAndCantReceiveGameInvitaion>>(core, [] { Windows::Open("friend-busy"); });
}

void FriendsGameInvitationView::ListenToReceivedInvitations()
{
    Listen<Added<GameType>, Added<OnMainMenu>, Removed<OnMainMenu>, Removed<OpponentWanted>>(core, [this] { emit changed(); });
    Listen<Added<ReceivedGameRequestFromFriend>>(core, [this](CoreEntity entity) {
        const auto& invitation = entity.Get<ReceivedGameRequestFromFriend>();
        _isQuick = invitation.Mode == FriendMatchMode::Quick;
        _requestedGame = static_cast<int>(invitation.GameType);
        _inviterLookup = LoadNameInto(_inviterName, invitation.FriendsPlayfabId);
        constexpr double minSecondsBetweenWindows = 10;
        // A repeated invitation still updates the properties above, but the player has already
        // accepted one and is waiting for the room's name, so they aren't asked again.
        const auto isAcceptedAlready = FriendsService::IsWaitingForFriendsRoom();
        if (!isAcceptedAlready)
            Windows::OpenUrgently("invitation-received", minSecondsBetweenWindows);
    });
    Listen<Removed<ReceivedGameRequestFromFriend>>(core, [] { Windows::Close("invitation-received"); });
}

// `name` must be a member of this view. The callback keeps a reference to it and may run after
// this method has returned, when a local variable would be gone.
Routine FriendsGameInvitationView::LoadNameInto(QString& name, const QString& id)
{
    const auto show = [this, &name](const QString& found) {
        name = found;
        emit changed();
    };
    // For a friend, `NameOf` supplies the name that is already known. For a stranger, it is empty.
    return OtherPlayers::LookUpName(id, FriendsService::NameOf(id), "نامشخص", show);
}

static Words StateText(IngameFriendRequestProhibitedReason reason)
{
    // Leaving out `default` lets compilers warn when a new reason has no text. A value outside the
    // enumerators falls through to the empty text below.
    switch (reason) {
        using enum IngameFriendRequestProhibitedReason;
    case DoesntAccept:
        return {"حریف درخواست دوستی نمی‌پذیرد.", "Your opponent does not accept friend requests.",
            "خصمك لا يقبل طلبات الصداقة."};
    case AlreadyDeclined:
        return {"حریف درخواست دوستی شما را رد کرد.", "Your opponent declined your friend request.", "رفض خصمك طلب صداقتك."};
    case WaitingForAccept:
        return {"درخواست دوستی در انتظار پاسخ است.", "The friend request is waiting for an answer.", "طلب الصداقة بانتظار الرد."};
    case AlreadyAccepted:
        return {"درخواست دوستی پذیرفته شد!", "The friend request was accepted!", "تم قبول طلب الصداقة!"};
    case AlreadyFriendsBeforeMatch:
        return {"شما از قبل با هم دوست هستید.", "You are already friends.", "أنتما صديقان بالفعل."};
    }
    return {};
}

bool IngameFriendRequestView::IsOffered()
{
    // Friend requests are offered in these three modes. In every other mode, the result is false.
    const auto mode = GameModes::CurrentMode();
    return mode == GameMode::OnlineQuickMatch || mode == GameMode::OnlineStandardMatch || mode == GameMode::VisibleMatch;
}

/// The name of the window in which the player answers the opponent's friend request. For messages about the player's own request, use
/// `Say` instead of a window, because a window would cover the table while the match clock is running.
static constexpr auto opponentsQuestion = "opponent-friend-request";

void IngameFriendRequestView::Start()
{
    const auto notify = [this] { emit changed(); };
    Listen<Added<CurrentTable>, Added<SettingCanReceiveFriendRequest>, Removed<SettingCanReceiveFriendRequest>>(core, notify);
    // The first call makes the page read the values that were set before this view started.
    notify();
    ListenToReceivedRequests();
    ListenToSentRequests();
}

void IngameFriendRequestView::ListenToReceivedRequests()
{
    Listen<Added<IngameFriendRequestReceived>>(core, [this] {
        // Stored now because the window may open much later, in the menu, when the match with this
        // opponent is over.
        _askerName = Opponent::Name();
        emit changed();
        // During play, the question opens urgently. On the score screen or on the way back to the
        // menu, it waits until the menu is free.
        const auto canWait = game.Is<OnGameFinishScoreScreen>() || BackButtonManager::instance().IsReturningToMenu();
        if (canWait)
            Windows::OpenWhenMenuIsFree(opponentsQuestion);
        else
            Windows::OpenUrgently(opponentsQuestion);
    });
    Listen<Removed<IngameFriendRequestReceived>>(core, [] { Windows::Close(opponentsQuestion); });
    // Closes the window with the opponent's friend request while the match result is shown, because the result is visible for only a few
    // seconds. The window opens again in the menu.
    const auto postponeQuestionToMenu = [] {
        // Without a pending request there is nothing to postpone, and the menu would show a
        // question that nobody asked.
        if (!core.Has<IngameFriendRequestReceived>())
            return;
        Windows::Close(opponentsQuestion);
        Windows::OpenWhenMenuIsFree(opponentsQuestion);
    };
    // The score screen is a component of `game`, while the requests are in `core`, so this
    // listener must be registered on `game`.
    Listen<Added<OnGameFinishScoreScreen>>(game, postponeQuestionToMenu);
}

void IngameFriendRequestView::ListenToSentRequests()
{
    Listen<Added<IngameFriendRequestSent>>(
        core, [] { Say({"درخواست دوستی فرستاده شد.", "Your friend request was sent.", "تم إرسال طلب الصداقة."}, {.Seconds = 1.5f}); });
    const auto sayWhyPlayerCannotAsk = [] {
        // The reason is a separate component and is read at this moment, so it must be in place
        // when the listener runs. If there is none, nothing is said.
        if (const auto* prohibition = core.Find<IngameFriendRequestProhibited>())
            Say(StateText(prohibition->Reason));
    };
    Listen<Added<ShowIngameFriendRequestState>>(core, sayWhyPlayerCannotAsk);
}
