#pragma once

#include "Server/Chat/VelloranMirrorServer.h"
#include "Server/LocalServer.h"

namespace Local {

/// Stands in for the moderators of the public rooms, so that a request to chat never goes unanswered. While a real one
/// is connected he leaves it to him for half a minute. He declines those who have ever been kicked or muted.
class Doorman {
public:
    Doorman(const LocalServer& server, VelloranMirrorServer& relay) : _server(server), _relay(relay) { }

    void OnSaid(const VlmNetworkMessage& said);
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

    void LookForModerators();
    bool IsModerator(const QString& player) const;
    bool HasUserData(const QString& player, const QString& key) const;
    void Answer(const QString& player, const QString& room) const;

    const LocalServer& _server;
    VelloranMirrorServer& _relay;
    /// By who has asked.
    std::map<QString, Request> _requests;
    /// Players in the room who may turn out to be moderators.
    QStringList _unknown;
};

} // namespace Local
