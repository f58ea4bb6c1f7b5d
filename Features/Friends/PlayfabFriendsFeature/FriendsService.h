#pragma once

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

class FriendsService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static constexpr int BlockSlots = 50;
    /// The only game that can be played with friends, because the room server doesn't support the other games.
    static constexpr auto GameWithFriends = TypeOfGame::Charbarg;

    /// Returns the friend's entity, or a null entity if the latest friend list doesn't contain this id.
    static CoreEntity Find(const QString& id);
    /// Returns the friend's name, or their id if they have no name. Empty if the player isn't a friend.
    static QString NameOf(const QString& id);
    /// Returns a friend's data for lists: id, name, avatar, border, status (`Words`), mood, isReachable, hasUnread, isSelected.
    static QVariantMap RowOf(CoreEntity onlineFriend);
    /// Returns whether the player can add one more friend. If not, shows a message to the player.
    static bool HasFriendSlotOrSayWhy();

    /// Returns whether the player may invite somebody to a game. If not, shows the reason. Call this before every invitation.
    static bool MayInviteOrSayWhy();
    /// Returns whether the player is in the main menu, and neither in a match nor searching for an opponent.
    static bool IsFreeToPlay();
    /// Returns whether the player has accepted a friend's invitation and is waiting for the name of the room.
    static bool IsWaitingForFriendsRoom();
    /// Returns whether the player has arranged a match with this friend that hasn't started yet.
    static bool IsGoingToPlayWith(const QString& id);

    // Actions in the friend list and in the chat with a friend
    Q_INVOKABLE static void InviteToQuickMatch(const QString& id);
    Q_INVOKABLE static void InviteToStandardMatch(const QString& id);
    Q_INVOKABLE static void OnGiftClicked(const QString& id);
    /// Sends a sticker to the friend whose chat is open.
    Q_INVOKABLE static void OnSendStickerToFriendClick(int id);

    // Blocking friends and strangers
    Q_INVOKABLE static void AskToBlock(const QString& id) { core.Replace<BlockedAreYouSure>(id); }
    Q_INVOKABLE static void OnAreYouSureYes();
    Q_INVOKABLE static void OnAreYouSureNo() { core.Destroy<BlockedAreYouSure>(); }
    Q_INVOKABLE static void OnUnBlockMe(int slot);
};
