#pragma once

#include "Tests/Harness/TwoClients.h"

/// Matches between two real clients in which something breaks. Each gives what went wrong, or nothing.
class FaultWorld : public TwoClients {
public:
    struct Fault {
        QString Kind;
        /// The client that it befalls.
        int Victim = 0;
        /// Seconds after the plan's beginning.
        double StartsAfter = 0;
        /// Of an outage or a standstill.
        double Duration = 0;
    };
    struct Plan {
        int TableId = 1;
        /// What the moments count from: the search, the start of this turn, or the drop of the round's last card.
        enum Beginning { Search, Turn, LastCard } CountsFrom = Search;
        int TurnNumber = 1;
        /// From there on nobody plays for so long.
        double ThinkingTime = 0;
        std::vector<Fault> Faults;
    };

    QString Play(const Plan& plan);
    /// Outages and standstills that end, around the end of a turn and the result. All is drawn from the seed.
    QString PlayWithOutages(int seed);
    /// The kinds of fault take turns; all else is drawn from the seed, also a second kind.
    QString PlayWithOneFault(int seed) { return PlayWithFaults(seed, 1); }
    QString PlayWithTwoFaults(int seed) { return PlayWithFaults(seed, 2); }
    int CountFaultKinds() { return static_cast<int>(FaultKinds().size()); }

    int Matches = 0;
    /// Won against somebody who was gone before the first cards reached him, and so has not paid.
    int BegunAlone = 0;
    /// Given up, or ended with the computer.
    int SearchesWithoutMatch = 0;
    /// Both players have seen the server's result.
    int PlayedOut = 0;
    /// Played to equal totals, which by the rules both players win.
    int Ties = 0;
    int WithoutWinner = 0;
    /// The winner's link has died after he had heard the result and before the server knew that. So the other one was told that he is
    /// gone, and has won too. No message could settle that, and nobody loses by it.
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

    // The tools of the faults.

    /// One of the two clients, and if possible one that is in a room.
    int ClientInRoom() const { return Rooms.RoomPropertiesOf(ReportOf(0).Id).isEmpty() ? 1 : 0; }
    Records::Properties Room() const { return Rooms.RoomPropertiesOf(ReportOf(ClientInRoom()).Id); }
    void PushToRoom(const Records::Properties& changes) { Rooms.UpdateRoomPropertiesOf(ReportOf(ClientInRoom()).Id, changes); }
    /// As if its client had sent it.
    void SendAs(int who, int keyCode, const QString& content);
    /// The message is lost if `change` says false.
    void FilterMessagesTo(int who, std::function<bool(VlmNetworkMessage&)> change);
    void FilterMessagesFrom(int who, std::function<bool(VlmNetworkMessage&)> change);
};
