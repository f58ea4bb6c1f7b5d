#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

#include <QColor>

/// Says for a while that a friend has come or gone.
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

/// The windows of an invitation to a game, on either side.
class FriendsGameInvitationView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString invitedName MEMBER _invitedName NOTIFY changed)
    Q_PROPERTY(QString inviterName MEMBER _inviterName NOTIFY changed)
    // Of the invitation that was received. Games go by the numbers of `TypeOfGame`.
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

/// Asking the opponent for friendship, and being asked.
class IngameFriendRequestView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOffered READ IsOffered NOTIFY changed)
    /// The player takes requests. If he doesn't, he can't send any either.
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
