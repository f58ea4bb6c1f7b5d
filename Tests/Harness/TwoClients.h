#pragma once

#include "Tests/Harness/TcpProxy.h"
#include "Tests/Harness/TestServer.h"

#include <QProcess>

/// The state that a client reports after every frame. It covers the last search and the match that followed.
struct ClientReport {
    /// Empty until the client can search for a match.
    QString Id;
    /// True if the client is at the menu, with nothing left of a search or a match.
    bool IsIdleAtMenu = false;
    /// The number of matches that have begun since the search began.
    int MatchesBegun = 0;
    bool IsAgainstBot = false;
    bool IsAgainstPerson() const { return MatchesBegun > 0 && !IsAgainstBot; }
    /// The coins won since the search began, minus the coins paid.
    int Coins = 0;
    /// "won" or "lost" once the match has ended on this client, or "both" if the client shows two winners. Empty until then.
    QString Verdict;
    /// The total scores of seats 1 and 2, such as "18-7".
    QString Totals;
    /// True once the server has sent the final result.
    bool HasSeenResult = false;

    QString Write() const;
    static ClientReport Read(const QString& text);
};

/// Runs two real clients of the local server. Each is a separate process of the program `client`, and its link can be cut for a while. The
/// server and both clients share one clock.
class TwoClients {
public:
    /// Both clients use these settings, such as "Realtime/Transport=Udp". The server uses this title data, such as "BazarMode=SafeMode".
    explicit TwoClients(const QStringList& settings = {}, const QStringList& titleData = {});
    ~TwoClients();

    /// Makes both clients search for a match at this table, one after the other.
    void Search(int tableId);
    void SearchAtOnce(int tableId, int otherTableId);
    /// Sends the client an order, such as "think", "play", "leave" or "pause". The client obeys it before its next frame.
    void Order(int who, const QString& order) { _clients[who].Orders += order; }
    void OrderBoth(const QString& order) { Order(0, order), Order(1, order); }
    /// Blocks the client's link for this time. The delayed data then arrives all at once.
    void CutLinkFor(int who, double seconds);
    /// Runs no frames of the client for this time, as if its process were frozen.
    void Freeze(int who, double seconds) { _clients[who].SecondsFrozen = seconds; }

    void Step();
    bool RunUntil(const std::function<bool()>& isTrue, double atMost = 60);
    void RunFor(double seconds);

    const ClientReport& ReportOf(int who) const { return _clients[who].Report; }
    bool AreIdleAtMenu() const { return ReportOf(0).IsIdleAtMenu && ReportOf(1).IsIdleAtMenu; }
    /// Returns the client's connection id at the room server.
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
        /// Seconds since the client's last frame.
        double SecondsBehind = 0;
    };

    static void BeginFrame(Client& client);
    static void EndFrame(Client& client);

    Client _clients[2];
};
