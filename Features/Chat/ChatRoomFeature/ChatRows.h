#pragma once

#include "Features/Chat/ChatRoomFeature/NameDecoration.h"
#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

/// Data and actions for the messages that `ChatRowList.qml` shows in chat rooms.
class ChatRows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Returns a message's data for `PublicChatElement.qml`, with `index` as the row's "id". Call this only once for each message, because
    /// the displayed time is the time of the call.
    static QVariantMap RowOf(int index, const RoomMessage& message, const NameDecoration& decoration);

    /// Opens the text's first link if it is a web address.
    Q_INVOKABLE static void OpenLink(const QString& text);
    Q_INVOKABLE static void SendTeamInvitationToMe(const QString& senderId);
};
