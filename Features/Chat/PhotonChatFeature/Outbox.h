#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include <functional>
#include <vector>

/// What the player says to rooms and to others. The relay returns whatever has reached anybody. What it has not returned
/// when the connection is lost goes out again with the next one.
class Outbox {
public:
    struct Line {
        QString Text;
        /// A player, or the channel of a room.
        QString To;
        bool IsPrivate = false;
        std::function<void()> OnHeard = {};
        /// The game's time stands still while the machine sleeps.
        QDateTime SaidAt = PlayfabTimeService::UtcNow();
        /// In game time; 0 while it waits.
        double SentAt = 0;
        /// The player knows that it waits.
        bool IsTold = false;
    };

    void Add(const Line& line);
    void Forget(const QString& to);
    void Acknowledge(const QString& sender, const QString& text, const QString& to);
    void OnConnected() { _sending = SendWaiting(); }
    void OnDisconnected();
    void ResendTo(const QString& player);

private:
    static void Send(Line& line);
    void TellOfWaiting();
    Routine SendWaiting();

    std::vector<Line> _lines;
    Routine _sending;
};
