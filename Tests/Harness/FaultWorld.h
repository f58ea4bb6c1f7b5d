#pragma once

#include "Tests/Harness/TwoClients.h"

/// Plays matches between two real clients while faults occur. Each `Play` function returns a description of the failure, or an empty
/// string if the match ended correctly.
class FaultWorld : public TwoClients {
public:
    struct Fault {
        QString Kind;
        /// The index of the affected client, 0 or 1.
        int Victim = 0;
        /// Seconds between the event in `Plan::CountsFrom` and the fault.
        double StartsAfter = 0;
        /// Seconds until the fault ends. Only the kinds "is cut off" and "stands still" use it.
        double Duration = 0;
    };
    struct Plan {
        int TableId = 1;
        /// The event from which times are counted: the start of the search, the start of turn `TurnNumber`, or the drop of the round's
        /// last card.
        enum Beginning { Search, Turn, LastCard } CountsFrom = Search;
        int TurnNumber = 1;
        /// Neither client makes a move for this many seconds after that event.
        double ThinkingTime = 0;
        std::vector<Fault> Faults;
    };

    QString Play(const Plan& plan);
    /// Plays a match in which links are cut off or clients freeze for a while, near the end of a turn or of a round. The seed determines
    /// all details.
    QString PlayWithOutages(int seed);
    /// Plays a match with one or two faults. Consecutive seeds go through all kinds for the first fault. The seed also determines all
    /// other details.
    QString PlayWithOneFault(int seed) { return PlayWithFaults(seed, 1); }
    QString PlayWithTwoFaults(int seed) { return PlayWithFaults(seed, 2); }
    int CountFaultKinds() { return static_cast<int>(FaultKinds().size()); }

    int Matches = 0;
    /// Matches won against an opponent who left before receiving the first cards, and so didn't pay the entry fee.
    int BegunAlone = 0;
    /// Searches that were cancelled or ended in a match against the computer.
    int SearchesWithoutMatch = 0;
    /// Matches in which both clients received the server's result.
    int PlayedOut = 0;
    /// Matches with equal totals. By the rules, both players win them.
    int Ties = 0;
    int WithoutWinner = 0;
    /// Matches that both players won because a link broke at the end. The winner had received the result, but disconnected before the
    /// server knew that. The server therefore told the opponent that the winner had left, which also counts as a win. No message could
    /// prevent this, and neither player loses by it.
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

    // Helpers that simulate the faults.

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
