#pragma once

#include "Tests/Harness/TcpProxy.h"
#include "Tests/Harness/TestServer.h"

#include <QProcess>

/// What a client says after every frame of its search and of the match that comes of it.
struct ClientReport {
    /// Empty until a search can begin.
    QString Id;
    /// At the menu, with nothing left of a search or a match.
    bool IsIdleAtMenu = false;
    /// Matches that have begun since the search did.
    int MatchesBegun = 0;
    bool IsAgainstBot = false;
    bool IsAgainstPerson() const { return MatchesBegun > 0 && !IsAgainstBot; }
    /// Won since then, less what was paid.
    int Coins = 0;
    /// "won" or "lost" once the match has ended on this device.
    QString Verdict;
    /// "18-7"
    QString Totals;
    /// The server has told the result.
    bool HasSeenResult = false;

    QString Write() const;
    static ClientReport Read(const QString& text);
};

/// Two real clients of the local server. Each is a process of its own, the program `client`, on a link that can fail for
/// a while. All three live by one clock.
class TwoClients {
public:
    /// The settings are for both: "Realtime/Transport=Udp". So are the title data: "BazarMode=SafeMode".
    explicit TwoClients(const QStringList& settings = {}, const QStringList& titleData = {});
    ~TwoClients();

    /// Both look for a match at this table, the first one first.
    void Search(int tableId);
    void SearchAtOnce(int tableId, int otherTableId);
    /// "think", "play", "leave", "pause" … It is obeyed before the next frame.
    void Order(int who, const QString& order) { _clients[who].Orders += order; }
    void OrderBoth(const QString& order) { Order(0, order), Order(1, order); }
    /// Nothing passes on its link for so long, and then all at once.
    void CutLinkFor(int who, double seconds);
    /// The process stands still for so long.
    void Freeze(int who, double seconds) { _clients[who].SecondsFrozen = seconds; }

    void Step();
    bool RunUntil(const std::function<bool()>& isTrue, double atMost = 60);
    void RunFor(double seconds);

    const ClientReport& ReportOf(int who) const { return _clients[who].Report; }
    bool AreIdleAtMenu() const { return ReportOf(0).IsIdleAtMenu && ReportOf(1).IsIdleAtMenu; }
    /// Its connection to the room server.
    int ConnectionOf(int who) const { return Rooms.ConnectionOf(ReportOf(who).Id); }

    static constexpr double FrameLength = 1 / 16.0;

    TestServer server;
    Local::RoomServer& Rooms = server.Rooms();

private:
    struct Client {
        std::optional<TcpProxy> Link;
        QProcess Process;
        QStringList Orders;
        ClientReport Report;
        double SecondsCutOff = 0;
        double SecondsFrozen = 0;
        /// Since its last frame.
        double SecondsBehind = 0;
    };

    static void BeginFrame(Client& client);
    static void EndFrame(Client& client);

    Client _clients[2];
};
