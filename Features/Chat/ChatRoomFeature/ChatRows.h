#pragma once

#include "Features/Chat/ChatRoomFeature/NameDecoration.h"
#include "Features/Chat/ChatRoomFeature/RoomMessage.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

/// The rows of the public room and of a group's, as `ChatRowList.qml` shows them.
class ChatRows : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// What a row of the room shows: an "id", a "senderId", and a value for each property of `PublicChatElement.qml`. The row is
    /// dated by this call, so a view makes it once and keeps it.
    static QVariantMap RowOf(int index, const RoomMessage& message, const NameDecoration& decoration);

    /// Opens the first address of the text, if that is one of the web.
    Q_INVOKABLE static void OpenLink(const QString& text);
    Q_INVOKABLE static void SendTeamInvitationToMe(const QString& senderId);
};
