/*
 * Loads a room server with 1,000 matches at once and measures how long moves wait in it. The
 * server runs on a thread of its own, while the benchmark's thread drives all players. PlayBriskly
 * notes when a move is sent, and the server's message handler computes the wait after handling it.
 * A promise hands over the port at the start, and the plain result fields may be read only after
 * the server's thread has ended.
 */
#include "Engine/Clock.h"
#include "Engine/Random.h"
#include "Server/Rooms/RoomServer.h"
#include "Tests/Harness/Peer.h"

#include <benchmark/benchmark.h>
#include <future>
#include <QElapsedTimer>
#include <QThread>
#include <QTimer>
#include <sys/resource.h>

namespace {

// Monotonic seconds can be compared between threads, but thread CPU time is that of the calling
// thread.
double SecondsOn(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void AllowManySockets()
{
    // Both ends of each connection are in this process, so 2,000 players need some 4,000
    // descriptors. A process may raise its soft limit up to the hard one.
    rlimit limit{};
    getrlimit(RLIMIT_NOFILE, &limit);
    limit.rlim_cur = limit.rlim_max;
    setrlimit(RLIMIT_NOFILE, &limit);
}

/// A room server on a thread of its own and in real time, which notes how long each move has waited for its push.
class MeasuredServer : public QThread {
public:
    explicit MeasuredServer(int players) : SentAt(players) { }

    std::promise<quint16> Port;
    /// By the players' ids, which are numbers.
    std::vector<std::atomic<double>> SentAt;
    std::vector<double> Waits;
    int MostRooms = 0;
    double BusySeconds = 0;

private:
    void run() override
    {
        Local::RoomServer rooms;
        // The capture takes the server's own handler before the assignment replaces it, so
        // messages still reach the server.
        rooms.Links.OnMessage = [this, &rooms, receive = rooms.Links.OnMessage](int connection, const VlmNetworkMessage& message) {
            const auto isMove = message.keyCode == VlmKeyCodes::CharbargServerSideMessage;
            const auto sentAt = isMove ? SentAt[message.sender.toInt()].load() : 0;
            receive(connection, message);
            if (isMove)
                Waits.push_back(SecondsOn(CLOCK_MONOTONIC) - sentAt);
            MostRooms = std::max(MostRooms, rooms.CountRooms());
        };
        QElapsedTimer realTime;
        realTime.start();
        QTimer steps;
        connect(&steps, &QTimer::timeout, [&] { rooms.Links.Step(static_cast<double>(realTime.restart()) / 1000); });
        steps.start(25);
        // Port 0 lets the system choose a free port. Setting the value releases the benchmark's
        // thread, which waits for it.
        Port.set_value(rooms.Links.Listen(TransportType::Tcp, "127.0.0.1", 0));
        exec();
        BusySeconds = SecondsOn(CLOCK_THREAD_CPUTIME_ID);
    }
};

/// Thinks for half a second to a second and a half, which is faster than people play.
Routine PlayBriskly(Peer& peer, std::atomic<double>& sentAt)
{
    co_await Seconds(Random::Float(0.5f, 1.5f));
    if (const auto move = peer.NextMove(); !move.isEmpty()) {
        // Noted before sending, or the server could read the time of an earlier move.
        sentAt = SecondsOn(CLOCK_MONOTONIC);
        peer.SendMove(move);
    }
}

/// Whole quick matches over TCP, all at once. A move's wait runs from its sending until both pushes are written.
void RoomServerUnderLoad(benchmark::State& state)
{
    AllowManySockets();
    const auto players = 2 * static_cast<int>(state.range());
    MeasuredServer server(players);
    server.start();
    const auto port = server.Port.get_future().get();

    // A deque, because adding a peer must not move the others: their handlers and routines hold
    // references to them.
    std::deque<Peer> peers;
    const auto join = [&] {
        auto& peer = peers.emplace_back(QString::number(peers.size()), port);
        peer.Plays = peer.Remembers = false;
        peer.OnMessage = [&server, &peers, &peer](const VlmNetworkMessage& message) {
            // The second player of each pair creates the room, and the one before it joins by
            // name: player 1 creates, player 0 joins.
            if (message.keyCode == VlmKeyCodes::OnCreatedRoomSuccess)
                peers[peer.Id.toInt() - 1].JoinRoom(peer.RoomName);
            if (message.content.contains(u"Turn¶") || message.content.contains(u"GameState¶"))
                PlayBriskly(peer, server.SentAt[peer.Id.toInt()]).Detach();
        };
        // By name: two who search in the same moment would miss each other.
        if (peers.size() % 2 == 0)
            peer.CreateRoom(peer.Id);
    };

    const auto began = SecondsOn(CLOCK_MONOTONIC);
    auto now = began;
    for (auto _ : state) {
        // Without the count, the loop would end at once, as all_of is true while there are no
        // peers.
        while (now - began < 180 && (std::ssize(peers) < players || !std::ranges::all_of(peers, &Peer::HasSeenResult))) {
            // 400 players join per second, so all 2,000 are there after about five seconds.
            while (std::ssize(peers) < std::min<double>(players, (now - began) * 400))
                join();
            QThread::msleep(1);
            QCoreApplication::processEvents();
            const auto before = std::exchange(now, SecondsOn(CLOCK_MONOTONIC));
            Clock::Step(static_cast<float>(now - before));
            Routine::StepAll();
        }
    }
    Routine::StopAll();
    server.quit();
    server.wait();

    if (!std::ranges::all_of(peers, &Peer::HasSeenResult))
        return state.SkipWithError("not every match came to its end");
    auto& waits = server.Waits;
    std::ranges::sort(waits);
    state.counters["rooms"] = server.MostRooms;
    state.counters["moves"] = static_cast<double>(waits.size());
    state.counters["median_ms"] = 1000 * waits[waits.size() / 2];
    state.counters["p99_ms"] = 1000 * waits[waits.size() * 99 / 100];
    state.counters["share_of_a_core"] = server.BusySeconds / (now - began);
}

} // namespace

BENCHMARK(RoomServerUnderLoad)->Arg(1000)->Iterations(1)->Unit(benchmark::kSecond);
