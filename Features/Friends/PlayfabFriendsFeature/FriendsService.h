#pragma once

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// What rules and buttons ask about friends, and what they can do with one.
class FriendsService : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static constexpr int NormalFriendsCap = 50;
    static constexpr int ExtraFriendsCap = 50;
    static constexpr int FriendsCap = NormalFriendsCap + ExtraFriendsCap;
    static constexpr int BlockSlots = 50;

    /// None for a stranger.
    static CoreEntity Find(const QString& id);
    /// Says whether one more friend fits. If not, the player is told.
    static bool HasRoom();

    /// What every invitation to a game passes first. If it does not, the player is told why.
    static bool MayInvite();
};
