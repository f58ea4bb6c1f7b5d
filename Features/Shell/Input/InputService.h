/*
 * Forwards taps from QML to the rest of the application without calling the features directly. A
 * tap usually becomes a component in `core`, to which the feature concerned reacts, so the methods
 * return before the outcome is known. Taps that are counted go through the two private templates,
 * which also send an analytics event: `ToggleAndReport` for switches and `CreateAndReport` for
 * requests. The other methods use `core.Create` themselves or have a longer body in the source
 * file. As the methods are static and the class has no fields, all state lies in `core` and the
 * services.
 */
#pragma once

#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/PlusMembershipFeature/PlusMembership.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Shell/SettingsFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

#include <QtQml/qqmlregistration.h>

/// Button actions for QML, for example `InputService.OnLootBoxClickedAction()`. Most of them create a component to which a feature reacts,
/// or turn a setting on or off.
class InputService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    // Matches
    Q_INVOKABLE static void OnGameStartClickedSystem();
    // Created without an analytics event, like the other requests here that call `core.Create`
    // directly.
    Q_INVOKABLE static void OnStartNextRoundClickedSystem() { core.Create<OnNextRoundClicked>(); }
    Q_INVOKABLE static void OnOnlineGameClickedSystem();
    Q_INVOKABLE static void OnJoinRoomClickedSystem() { core.Create<OnChoseGameModePanelAcceptClicked>(); }

    // Switches in the settings
    Q_INVOKABLE static void OnSettingSoundClickedAction() { ToggleAndReport<SettingSound>("Settings_SFX_"); }
    Q_INVOKABLE static void OnSettingMusicClickedAction() { ToggleAndReport<SettingMusic>("Settings_Music_"); }
    Q_INVOKABLE static void OnSettingNotifClickedAction() { ToggleAndReport<SettingNotificationAllowed>("Settings_Notif_"); }
    Q_INVOKABLE static void OnSettingBadWordsClickedAction() { ToggleAndReport<SettingBadWords>("Settings_BadWords_"); }
    Q_INVOKABLE static void OnSettingTextChatClickedAction() { ToggleAndReport<SettingTextChat>("Settings_TextChat_"); }
    Q_INVOKABLE static void OnSettingDoesntAcceptFriendRequestsClickedAction()
    {
        // The flag has the opposite sense to the method's name: it is true while requests can be
        // received. An event that ends in "True" therefore means that the player has just allowed
        // them.
        ToggleAndReport<SettingCanReceiveFriendRequest>("Settings_AllowFriendRequest_");
    }
    Q_INVOKABLE static void OnSettingAcceptsGameInvitationsInChatPanelClickedAction()
    {
        ToggleAndReport<SettingAcceptsGameInvitationsFromChatRoom>("Settings_GameReq_");
    }
    Q_INVOKABLE static void OnSettingSpecialEffectsClickedAction() { ToggleAndReport<SettingSpecialParticles>("Settings_SPP_"); }
    Q_INVOKABLE static void OnAutoCollectSfxClickedAction() { ToggleAndReport<AutoCollectSfx>("AutoCollect_Sfx_"); }
    // The flag stands for the mute, not for the chat, so "IngameChatMute_True" is sent when the
    // player has just muted it.
    Q_INVOKABLE static void OnMuteIngameChatClicked() { ToggleAndReport<SelfIngameChatMute>("IngameChatMute_"); }
    /// Requires a Plus subscription.
    Q_INVOKABLE static void OnSettingAutoCollectClickedAction();

    // Other settings
    Q_INVOKABLE static void OnSettingConsumeGiftClickedAction(const QString& str)
    {
        // The text is passed on as it was entered. It isn't trimmed, and an empty string also
        // creates a request.
        CreateAndReport<OnSettingGiftCodeClaimClicked>("Settings_GiftCodeClicked", str);
    }
    /// Returns the web address of the application's Telegram channel. Returns an empty URL if none is known, or if
    /// `ContactUsService::IsTelegramAllowed` returns false.
    static QUrl SocialChannel();
    Q_INVOKABLE static void OnSettingTelegramClicked();
    Q_INVOKABLE static void OnReffralCodeClicked();
    Q_INVOKABLE static void CopyToClipboard(const QString& s);

    // Friends
    Q_INVOKABLE static void OnFriendsPanelRefreshClicked();
    Q_INVOKABLE static void OnAddFriendClickedAction(const QString& id);
    // Removal takes two steps. This one names the friend and is reported;
    // `OnRemoveFriendAcceptClickedAction` then confirms it.
    Q_INVOKABLE static void OnRemoveFriendClickedAction(const QString& id)
    {
        CreateAndReport<OnFriendRemoveRequestClicked>("Friends_Remove", id);
    }
    // Passes no id, so it only makes sense after `OnRemoveFriendClickedAction` has named the
    // friend.
    Q_INVOKABLE static void OnRemoveFriendAcceptClickedAction() { core.Create<AcceptedRemoveOnlineFriend>(); }
    Q_INVOKABLE static void OnNoneFriendMessagePanelAcceptClickedAction() { core.Create<OnAcceptNewFriendRequestFromANoneFriendClicked>(); }
    Q_INVOKABLE static void OnSendIngameFriendRequestClickedAction()
    {
        // No player id is passed here, in contrast to `OnAddFriendClickedAction`. The same holds
        // for the accept and decline actions below.
        CreateAndReport<OnIngameFriendRequestClicked>("IngameFriends_Request_Sent");
    }
    Q_INVOKABLE static void OnAcceptedReceivedIngameFriendRequestClickedAction()
    {
        CreateAndReport<OnReceivedIngameFriendRequestAcceptClicked>("IngameFriends_Request_Accept");
    }
    Q_INVOKABLE static void OnDeclinedReceivedIngameFriendRequestClickedAction()
    {
        CreateAndReport<OnReceivedIngameFriendRequestDeclineClicked>("IngameFriends_Decline");
    }
    // Accepting and declining create different components, so a feature can react to one without
    // checking a value.
    Q_INVOKABLE static void OnFriendGameInvitationAcceptClicked() { core.Create<AcceptedGameRequestFromFriend>(); }
    Q_INVOKABLE static void OnFriendGameInvitationDeclineClicked() { core.Create<DeclinedGameRequestFromFriend>(); }

    // Chat. Empty messages aren't sent.
    Q_INVOKABLE static void OnFriendClickedForChatAction(const QString& frndPlayfabId)
    {
        // The id is passed on unchanged, without the conversion that `OnAddFriendClickedAction`
        // applies to typed input.
        core.Create<OnFriendClickedForChat>(frndPlayfabId);
    }
    Q_INVOKABLE static void OnChatSendClickedAction(const QString& message);
    Q_INVOKABLE static void OnChatPanelClosedClickedAction() { core.Create<OnChatPanelClosedClicked>(); }
    Q_INVOKABLE static void OnIngameChatSendClicked(const QString& message);
    Q_INVOKABLE static void OnChatReportClicked() { core.Create<OnReportPlayerForChatClicked>(); }

    // Loot boxes, tournaments, challenges and leaderboards
    Q_INVOKABLE static void OnLootBoxClickedAction() { core.Create<OnLootBoxClicked>(); }
    // Takes effect as a request like the others: the component is created here, and the reset is
    // up to whatever reacts to it.
    Q_INVOKABLE static void OnResetLootBoxClickedAction() { core.Create<ResetLootBox>(); }
    Q_INVOKABLE static void OnMenuTournamentClicked() { core.Create<OnTournamentMenuButtonClicked>(); }
    Q_INVOKABLE static void OnStartNewTournamentClicked() { core.Create<OnNewTournamentStartClicked>(); }
    Q_INVOKABLE static void OnResetTournamentClicked() { core.Create<OnTournamentFinishedClicked>(); }
    /// Requires a Plus subscription.
    Q_INVOKABLE static void OnGiveNextChallengeClicked();
    /// Selects an all-time leaderboard by the index of its tab.
    Q_INVOKABLE static void OnLeaderboardClickedAction(int panelNum);

private:
    // Flips the flag `Flag` in `core` and reports its new value. `Flag` must be a component that
    // can be set and queried without an entity, because both calls go to `core` itself.
    template <class Flag>
    static void ToggleAndReport(const QString& event)
    {
        core.Set<Flag>(!core.Is<Flag>());
        // The flag is read again after the change, so the event carries the new state. If the
        // sound was on, a tap sends "Settings_SFX_False".
        AnalyticsService::SendCustomEvent(event + (core.Is<Flag>() ? "True" : "False"));
    }

    // Reports a tap and creates the component `Request` from `fields`, in the order in which they
    // are given. With no fields, the component is created with its defaults.
    template <class Request, class... Fields>
    static void CreateAndReport(const QString& event, const Fields&... fields)
    {
        // Only the event's name goes to analytics. The fields, such as a chat message, a gift code
        // or a friend's id, are given to the component alone.
        AnalyticsService::SendCustomEvent(event);
        core.Create<Request>(fields...);
    }
};
