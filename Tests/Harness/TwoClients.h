#pragma once

#include "Tests/Harness/TcpProxy.h"
#include "Tests/Harness/TestServer.h"

#include <QProcess>

/// The state that a client reports after every frame. It covers the last search and the match that followed.
struct ClientReport {
    /// Empty until the client can search for a match.
    QString Id;
    /// True if the client is at the menu, and nothing is left of a search or match, such as the cards or the loading overlay.
    bool IsIdleAtMenu = false;
    /// The number of matches that have begun since the search began.
    int MatchesBegun = 0;
    bool IsAgainstBot = false;
    bool IsAgainstPerson() const { return MatchesBegun > 0 && !IsAgainstBot; }
    /// The coins won since the search began, minus the coins paid.
    int Coins = 0;
    /// "won" or "lost" after the match, or "both" if the client shows two winners. Empty before.
    QString Verdict;
    /// The total scores of seats 1 and 2 at the end of the match, such as "18-7". Empty before.
    QString Totals;
    /// True once the client has received the final scores.
    bool HasSeenResult = false;

    QString Write() const;
    static ClientReport Read(const QString& text);
};

/// Runs two real clients of the local server, each in a separate process of the program `client`. Their connections can be interrupted.
/// Time passes only in `Step`, for the server and both clients.
class TwoClients {
public:
    /// Both clients use `settings`, such as "Realtime/Transport=Udp", and receive `titleData` from the server, such as
    /// "IgnoreGameVariantForNow=1".
    explicit TwoClients(const QStringList& settings = {}, const QStringList& titleData = {});
    ~TwoClients();

    /// Makes both clients search for a match at this table, client 0 first.
    void Search(int tableId);
    void SearchAtOnce(int tableId, int otherTableId);
    /// Sends the client an order, such as "think", "play", "leave" or "pause". The client follows it in its next frame.
    void Order(int who, const QString& order) { _clients[who].Orders += order; }
    void OrderBoth(const QString& order) { Order(0, order), Order(1, order); }
    /// Interrupts the client's TCP connection to the room server for this time. The delayed data then arrives all at once.
    void CutLinkFor(int who, double seconds);
    /// Runs no frames of the client for this time, as if its process had frozen.
    void Freeze(int who, double seconds) { _clients[who].SecondsFrozen = seconds; }

    void Step();
    bool RunUntil(const std::function<bool()>& isTrue, double atMost = 60);
    void RunFor(double seconds);

    const ClientReport& ReportOf(int who) const { return _clients[who].Report; }
    bool AreIdleAtMenu() const { return ReportOf(0).IsIdleAtMenu && ReportOf(1).IsIdleAtMenu; }
    /// Returns the client's connection id at the room server, or 0 if it isn't connected.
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
