#pragma once

#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/LocalServer.h"

namespace Local {

/// Answers players' requests for permission to chat in the public rooms if no moderator does. If it finds a moderator in the room, it
/// first gives them half a minute to answer. Players with a chat ban in their PlayFab user data are rejected, even after the ban has
/// expired.
class AutoModerator {
public:
    AutoModerator(const LocalServer& server, VelloranMirrorServer& relay) : _server(server), _relay(relay) { }

    void OnRoomMessage(const VlmNetworkMessage& said);
    void Step(double seconds);

    /// The automatic moderator's id. Clients accept its decisions because "ModeratorsIds" in the title data contains this id.
    static inline const QString Id = "DOORMAN";
    bool IsOnDuty = true;

private:
    struct Request {
        QString Room;
        /// The time until this request is answered automatically. Not set until the search for a moderator in the room has ended.
        std::optional<double> SecondsLeft;
    };

    void SearchForModerators();
    void FinishSearch(double secondsUntilAnswer);
    bool IsModerator(const QString& player) const;
    bool HasUserData(const QString& player, const QString& key) const;
    void AnswerRequestToChat(const QString& player, const QString& room) const;

    const LocalServer& _server;
    VelloranMirrorServer& _relay;
    /// The unanswered requests, by the id of the player who made them.
    std::map<QString, Request> _requests;
    /// The room that is being searched for a moderator.
    QString _searchedRoom;
    /// The players in `_searchedRoom` who haven't been checked yet.
    QStringList _uncheckedPlayers;
};

} // namespace Local
