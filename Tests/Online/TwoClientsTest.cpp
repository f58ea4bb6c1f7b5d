#include "Features/Common/GameModes/TableCatalogue.h"
#include "Tests/Harness/FaultWorld.h"
#include "Tests/Harness/Peer.h"

namespace {

/// Plays a match, and calls `meanwhile` in every frame. Returns the result of both players, the winner first, with the score and the
/// change in coins: "won 18-7 and 400, lost 18-7 and -500".
std::string Play(TwoClients& clients, int tableId, const std::function<void()>& meanwhile = [] { })
{
    clients.Search(tableId);
    EXPECT_TRUE(clients.RunUntil([&] { return meanwhile(), clients.AreIdleAtMenu(); }, 400));
    QStringList results;
    for (const auto who : {0, 1})
        results
            += QString("%1 %2 and %3").arg(clients.ReportOf(who).Verdict, clients.ReportOf(who).Totals).arg(clients.ReportOf(who).Coins);
    std::ranges::sort(results, std::greater());
    return results.join(", ").toStdString();
}

} // namespace

TEST(TwoClientsTest, PlayTheReferenceMatchAtEveryKindOfTable)
{
    TwoClients clients;
    clients.Rooms.FixedDeck = ReferenceDeck();
    clients.Rooms.FixedOpener = 1;
    for (const auto id : {1, 2, 3, 4, 101, 102}) {
        const auto terms = TableCatalogue::TermsOf(id);
        const auto* totals = id == 3 || id == 101 ? "68-22" : "18-7";
        const auto expected
            = QString("won %1 and %2, lost %1 and %3").arg(totals).arg(terms.WinReward - terms.EntryCoin).arg(-terms.EntryCoin);
        EXPECT_EQ(Play(clients, id), expected.toStdString()) << "table " << id;
    }
    EXPECT_EQ(clients.Rooms.CountRooms(), 0);
}

TEST(TwoClientsTest, PlayOverUdpAndSurviveALostConnection)
{
    // No server listens on this TCP port, so the clients must use UDP.
    TwoClients clients({"Realtime/Transport=Udp", "Realtime/TcpPort=0"});
    clients.Rooms.FixedDeck = ReferenceDeck();
    clients.Rooms.FixedOpener = 1;
    EXPECT_EQ(Play(clients, 1), "won 18-7 and 400, lost 18-7 and -500");

    const auto fallSilent = [&] {
        if (clients.Rooms.RoomPropertiesOf(clients.ReportOf(0).Id).value("RoundHand") == "3")
            clients.Rooms.Links.Silence(clients.ConnectionOf(0));
    };
    EXPECT_EQ(Play(clients, 1, fallSilent), "won 0-0 and 400, lost 0-0 and -500");
}

TEST(TwoClientsTest, MeetEvenIfBothHaveCreatedARoom)
{
    // Rule out matches against the computer, which could otherwise replace the other client.
    TwoClients clients({}, {"OnlinePvpMode_NEW=0.0.0|PlayerOnly"});
    clients.SearchAtOnce(1, 1);
    EXPECT_TRUE(clients.RunUntil([&] { return clients.ReportOf(0).IsAgainstPerson() && clients.ReportOf(1).IsAgainstPerson(); }, 100));
}

TEST(TwoClientsTest, DoNotMeetForMatchesOfDifferentLength)
{
    TwoClients clients({}, {"IgnoreGameVariantForNow=1"});
    clients.SearchAtOnce(1, 3);
    EXPECT_TRUE(clients.RunUntil([&] { return clients.ReportOf(0).MatchesBegun + clients.ReportOf(1).MatchesBegun == 2; }, 100));
    EXPECT_TRUE(clients.ReportOf(0).IsAgainstBot && clients.ReportOf(1).IsAgainstBot);
}

TEST(OnlineFaults, NoMatchHangsOrHasTwoWinnersOrCostsTwice)
{
    FaultWorld world;
    for (int seed = 0; seed < world.CountFaultKinds(); ++seed)
        EXPECT_EQ(world.PlayWithOneFault(seed).toStdString(), "");
    EXPECT_EQ(world.BegunAlone + world.WonTwice, 0);
    EXPECT_GT(world.Matches, 15);
    EXPECT_GT(world.SearchesWithoutMatch, 0);
}

TEST(OnlineFaults, AnOutageThatEndsLeavesOneWinner)
{
    FaultWorld world;
    using Faults = std::vector<FaultWorld::Fault>;
    constexpr auto turbo = 2;
    const auto play = [&](auto from, const Faults& faults) {
        EXPECT_EQ(world.Play({turbo, from, 6, 0, faults}).toStdString(), "");
        EXPECT_EQ(std::exchange(world.WithoutWinner, 0), 0);
    };
    for (const auto who : {0, 1}) {
        // A turn lasts up to 10 s. The client freezes until after the end of the turn, or its connection is interrupted at the end of the
        // turn or for the first 8 s.
        play(FaultWorld::Plan::Turn, {{"stops playing", who}, {"stands still", who, 1, 17}});
        play(FaultWorld::Plan::Turn, {{"stops playing", who}, {"is cut off", who, 9, 7}});
        play(FaultWorld::Plan::Turn, {{"stops playing", who}, {"is cut off", who, 0, 8}});
        // The result waits until the winner's connection works again. Once a client has received the final score, it needs no connection.
        world.PlayedOut = 0;
        play(FaultWorld::Plan::LastCard, {{"is cut off", who, 0, 8}});
        play(FaultWorld::Plan::LastCard, {{"loses its link", who, 1}});
        EXPECT_EQ(world.PlayedOut, 2) << who;
        // The connection returns just before the client would close it.
        for (const auto length : {9.7, 9.9})
            play(FaultWorld::Plan::LastCard, {{"is cut off", who, 0, length}});
        // The player gives up before learning that the match is decided.
        play(FaultWorld::Plan::LastCard, {{"is cut off", who, 0, 1.6}, {"gives up", who, 0.3}});
        // The result is due 1.7 s after the last card, or later if this card captures others.
        for (const auto* fault : {"has a silent link", "gives up", "is cut off"})
            play(FaultWorld::Plan::LastCard, {{fault, who, 1.7, 12}});
    }
    for (int seed = 0; seed < 4; ++seed)
        EXPECT_EQ(world.PlayWithOutages(seed).toStdString(), "");
    EXPECT_EQ(world.WonTwice, 0);
}
