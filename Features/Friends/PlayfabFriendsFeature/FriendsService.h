#pragma once

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

/// What rules and buttons ask about friends, and what they can do with one.
class FriendsService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static constexpr int BlockSlots = 50;
    /// The room server keeps no other tables.
    static constexpr auto GameWithFriends = TypeOfGame::Charbarg;

    /// None for a stranger.
    static CoreEntity Find(const QString& id);
    /// The id for a friend without a name; empty for a stranger.
    static QString NameOf(const QString& id);
    /// For lists: id, name, avatar, border, status (`Words`), mood, isReachable, hasUnread, isSelected.
    static QVariantMap RowOf(CoreEntity onlineFriend);
    /// Says whether one more friend fits. If not, the player is told.
    static bool HasFriendSlotOrSayWhy();

    /// What every invitation to a game passes first. If it does not, the player is told why.
    static bool MayInviteOrSayWhy();
    /// At the menu, in no room, no search and no match.
    static bool IsFreeToPlay();
    /// The player has accepted a friend's invitation, and does not know yet where they meet.
    static bool IsWaitingForFriendsRoom();
    /// The player is on the way to a table with this friend.
    static bool IsGoingToPlayWith(const QString& id);

    // The buttons of a friend.
    Q_INVOKABLE static void InviteToQuickMatch(const QString& id);
    Q_INVOKABLE static void InviteToStandardMatch(const QString& id);
    Q_INVOKABLE static void OnGiftClicked(const QString& id);
    /// To the friend who is selected for chat.
    Q_INVOKABLE static void OnSendStickerToFriendClick(int id);

    // Blocking, of friends and of strangers.
    Q_INVOKABLE static void AskToBlock(const QString& id) { core.Replace<BlockedAreYouSure>(id); }
    Q_INVOKABLE static void OnAreYouSureYes();
    Q_INVOKABLE static void OnAreYouSureNo() { core.Destroy<BlockedAreYouSure>(); }
    Q_INVOKABLE static void OnUnBlockMe(int slot);
};
