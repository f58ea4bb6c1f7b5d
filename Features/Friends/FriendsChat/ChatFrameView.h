#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Contexts.h"

/// The chat with the selected friend, and notifications of unread messages from friends and strangers.
class ChatFrameView : public SceneObject, public Singleton<ChatFrameView> {
    Q_OBJECT
    QML_ELEMENT
    /// The "text", "stickerId" and "isMine" of each message, newest first.
    Q_PROPERTY(Rows* lines READ Lines CONSTANT)
    /// The friend's data from `FriendsService::RowOf`. `partner` and `partnerName` keep their values while the window closes.
    Q_PROPERTY(QVariantMap partner MEMBER _partner NOTIFY changed)
    Q_PROPERTY(QString partnerName MEMBER _partnerName NOTIFY changed)
    Q_PROPERTY(bool hasUnread READ HasUnread NOTIFY changed)
    Q_PROPERTY(bool hasStranger READ HasStranger NOTIFY changed)
    Q_PROPERTY(QString strangerName MEMBER _strangerName NOTIFY changed)

public:
    Rows* Lines() { return &_lines; }
    static bool HasUnread() { return core.Is<GotNewMessage>(); }
    static bool HasStranger() { return core.Has<GotNewChatMessageFromANoneFriend>(); }

signals:
    /// Emitted before the window shows the chat with another friend.
    void partnerSelected();

protected:
    void Start() override;

private:
    void ShowSelectedFriend();
    void ShowConversation();
    Routine LoadNameInto(QString& name, const QString& id, const QString& placeholder);

    Rows _lines{this};
    QVariantMap _partner;
    QString _partnerName;
    QString _strangerName;
    Routine _partnerLookup;
    Routine _strangerLookup;
};
