#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

#include <QColor>

/// Shows for a few seconds that a friend or group member has come online or gone offline.
class FriendsNotificationView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Words message MEMBER _message NOTIFY notified)
    Q_PROPERTY(QColor color MEMBER _color NOTIFY notified)

signals:
    void notified();

protected:
    void Start() override;

private:
    Words _message;
    QColor _color = Qt::white;
};

/// The windows for sent and received invitations to a game.
class FriendsGameInvitationView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString invitedName MEMBER _invitedName NOTIFY changed)
    Q_PROPERTY(QString inviterName MEMBER _inviterName NOTIFY changed)
    // `isQuick` and `requestedGame` describe the received invitation. `myGame` is the game that the player has selected. Both games are
    // values of `TypeOfGame`.
    Q_PROPERTY(bool isQuick MEMBER _isQuick NOTIFY changed)
    Q_PROPERTY(int requestedGame MEMBER _requestedGame NOTIFY changed)
    Q_PROPERTY(int myGame READ MyGame NOTIFY changed)
    Q_PROPERTY(bool canAccept READ CanAccept NOTIFY changed)

public:
    static int MyGame();
    static bool CanAccept() { return FriendsService::IsFreeToPlay(); }

    Q_INVOKABLE void OnAcceptRequestedGameTypeClicked() const;

protected:
    void Start() override;

private:
    void ListenToSentInvitations();
    void ListenToReceivedInvitations();
    Routine LoadNameInto(QString& name, const QString& id);

    QString _invitedName;
    QString _inviterName;
    bool _isQuick = true;
    int _requestedGame = 0;
    Routine _invitedLookup;
    Routine _inviterLookup;
};

/// Friend requests to and from the opponent of a match.
class IngameFriendRequestView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOffered READ IsOffered NOTIFY changed)
    /// Whether friend requests are enabled in matches. If not, the player can neither receive nor send them.
    Q_PROPERTY(bool takesRequests READ TakesRequests NOTIFY changed)
    Q_PROPERTY(QString askerName MEMBER _askerName NOTIFY changed)

public:
    static bool IsOffered();
    static bool TakesRequests() { return core.Is<SettingCanReceiveFriendRequest>(); }

protected:
    void Start() override;

private:
    void ListenToReceivedRequests();
    void ListenToSentRequests();

    QString _askerName;
};
