#pragma once

#include "Tests/Harness/TwoClients.h"

/// Plays matches between two real clients while faults occur. Each `Play` function returns a description of the first wrong result, such
/// as missing coins, or an empty string if there is none.
class FaultWorld : public TwoClients {
public:
    struct Fault {
        QString Kind;
        /// The index of the affected client, 0 or 1. Some kinds affect both clients.
        int Victim = 0;
        /// Seconds between the event in `Plan::CountsFrom` and the fault. Ignored by the kinds that begin before the search.
        double StartsAfter = 0;
        /// The length of the fault in seconds. Only used by the kinds "is cut off" and "stands still".
        double Duration = 0;
    };
    struct Plan {
        int TableId = 1;
        /// The event from which `StartsAfter` and `ThinkingTime` are counted: the search, the start of turn `TurnNumber`, or the drop of a
        /// round's last card.
        enum Beginning { Search, Turn, LastCard } CountsFrom = Search;
        int TurnNumber = 1;
        /// The number of seconds after this event in which neither client makes a move.
        double ThinkingTime = 0;
        std::vector<Fault> Faults;
    };

    QString Play(const Plan& plan);
    /// Plays a match with one or two outages, in which a client is cut off or freezes for a while. They begin some seconds after the start
    /// of a turn or after the last card of a round. The seed determines the table, the cards and the outages.
    QString PlayWithOutages(int seed);
    /// Plays a match with one fault. The seed determines the table, the cards and the fault, and consecutive seeds go through all kinds of
    /// faults.
    QString PlayWithOneFault(int seed) { return PlayWithFaults(seed, 1); }
    QString PlayWithTwoFaults(int seed) { return PlayWithFaults(seed, 2); }
    int CountFaultKinds() { return static_cast<int>(FaultKinds().size()); }

    int Matches = 0;
    /// Matches that began on only one client. That client must win them.
    int BegunAlone = 0;
    /// Searches after which neither client played against the other.
    int SearchesWithoutMatch = 0;
    /// Matches in which both clients received the final scores.
    int PlayedOut = 0;
    /// Played-out matches with equal scores, which means that both players win.
    int Ties = 0;
    int WithoutWinner = 0;
    /// Matches that both players won. One client received the final scores, but was gone before the server knew that. The server then told
    /// the other client that its opponent had left, which also counts as a win. This can't be ruled out, so it isn't reported as a
    /// failure.
    int WonTwice = 0;

private:
    struct Kind {
        QString Name;
        std::function<void(int victim, double length)> Cause;
        bool IsBeforeSearch = false;
    };

    std::vector<Kind> FaultKinds();
    QString PlayWithFaults(int seed, int count);
    QString PlaySeeded(int seed, const Plan& plan);
    void CarryOut(const Plan& plan);
    QString CheckReportOf(int who, const Plan& plan) const;
    QString CountAndCheckMatch();
    static QString Describe(const Plan& plan);
    void RepairAll();

    // Helpers for `FaultKinds`

    /// Returns the index of a client that is in a room, or 1 if neither is.
    int ClientInRoom() const { return Rooms.RoomPropertiesOf(ReportOf(0).Id).isEmpty() ? 1 : 0; }
    Records::Properties Room() const { return Rooms.RoomPropertiesOf(ReportOf(ClientInRoom()).Id); }
    void PushToRoom(const Records::Properties& changes) { Rooms.UpdateRoomPropertiesOf(ReportOf(ClientInRoom()).Id, changes); }
    /// Passes a message to the room server as if client `who` had sent it.
    void SendAs(int who, int keyCode, const QString& content);
    /// Calls `change` for each message to the client. `change` can modify the message, or drop it by returning false.
    void FilterMessagesTo(int who, std::function<bool(VlmNetworkMessage&)> change);
    void FilterMessagesFrom(int who, std::function<bool(VlmNetworkMessage&)> change);
};
