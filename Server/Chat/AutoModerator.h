#pragma once

#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/LocalServer.h"

namespace Local {

/// Answers requests to chat in the public rooms in place of a moderator, so that none stays unanswered. If a real moderator is
/// connected, he has half a minute to answer first. Players who were ever kicked or muted are declined.
class AutoModerator {
public:
    AutoModerator(const LocalServer& server, VelloranMirrorServer& relay) : _server(server), _relay(relay) { }

    void OnRoomMessage(const VlmNetworkMessage& said);
    void Step(double seconds);

    /// Clients obey him because the title data list him as an administrator.
    static inline const QString Id = "DOORMAN";
    bool IsOnDuty = true;

private:
    struct Request {
        QString Room;
        /// Nothing while it is not known whether a moderator is there.
        std::optional<double> SecondsLeft;
    };

    void SearchForModerators();
    void FinishSearch(double secondsUntilAnswer);
    bool IsModerator(const QString& player) const;
    bool HasUserData(const QString& player, const QString& key) const;
    void AnswerRequestToChat(const QString& player, const QString& room) const;

    const LocalServer& _server;
    VelloranMirrorServer& _relay;
    /// The open requests, by the player who has asked.
    std::map<QString, Request> _requests;
    /// Where he looks for moderators, and the players there who may turn out to be one.
    QString _searchedRoom;
    QStringList _uncheckedPlayers;
};

} // namespace Local
