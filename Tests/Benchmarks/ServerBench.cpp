/*
 * Puts a separate server process under the load of many simultaneous matches and measures its
 * answer times and memory. Four threads each create and drive their own pairs of players through
 * epoll, while one more thread can flood the server and another samples its memory and ends the
 * run after 240 seconds. Two atomic flags tell these threads when to stop. The results stay in the
 * players and are read after the threads are joined.
 */
#include "Platform/Realtime/Framing.h"
#include "Tests/Harness/Peer.h"
#include "Tests/Harness/TestServer.h"

#include <arpa/inet.h>
#include <benchmark/benchmark.h>
#include <netinet/tcp.h>
#include <QProcess>
#include <QTemporaryDir>
#include <random>
#include <sys/epoll.h>
#include <sys/resource.h>
#include <thread>
#include <unistd.h>

using namespace VlmKeyCodes;

namespace {

double SecondsOf(const timespec& time)
{
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// Uses the real-time clock because the kernel takes the arrival times of received data from the
// same clock. A monotonic time could not be compared with them.
double Now()
{
    timespec time{};
    clock_gettime(CLOCK_REALTIME, &time);
    return SecondsOf(time);
}

enum class FileLimit { Usual, Highest };

// Changes only the soft limit of the calling process. A run with 2000 matches needs 4000 sockets
// for its players, far more than the usual 1024.
void SetFileLimit(FileLimit which)
{
    rlimit limit{};
    getrlimit(RLIMIT_NOFILE, &limit);
    limit.rlim_cur = which == FileLimit::Usual ? 1024 : limit.rlim_max;
    setrlimit(RLIMIT_NOFILE, &limit);
}

/// Runs the server as in normal use: in a separate process that starts with the usual limit for open files.
class ServerProcess {
public:
    ServerProcess()
    {
        // The modifier runs in the child process before the server is loaded. Without it, the
        // server would inherit the limit that the benchmark raised for its own sockets.
        _process.setChildProcessModifier([] { SetFileLimit(FileLimit::Usual); });
        _process.start(QCoreApplication::applicationDirPath() + "/server", ServerArguments(_folder.path()));
        _process.waitForReadyRead();
        _greeting = QString::fromUtf8(_process.readLine()).split(' ');
    }
    // Waits for the end of the process, because its folder is deleted right afterwards.
    ~ServerProcess() { _process.kill(), _process.waitForFinished(); }

    // Takes the word after the name, so "rooms-port 4000" gives 4000 for "rooms". If the name is
    // missing, `indexOf` returns -1 and the first word is converted instead, which gives 0 unless
    // it is a number.
    quint16 Port(const QString& name) const { return _greeting.value(_greeting.indexOf(name + "-port") + 1).toUShort(); }

    // The second number in `statm` is the count of resident pages. With pages of 4096 bytes, 25000
    // pages give 102.4 MB. The result is 0 if the file can't be opened.
    double Megabytes() const
    {
        QFile pages(QString("/proc/%1/statm").arg(_process.processId()));
        return pages.open(QFile::ReadOnly) ? pages.readAll().split(' ').value(1).toDouble() * 4096 / 1e6 : 0;
    }

private:
    QTemporaryDir _folder;
    QProcess _process;
    QStringList _greeting;
};

/// A plain system socket. Thousands of Qt sockets would be slower than the server that they measure.
class Socket {
public:
    // The socket doesn't block, so `connect` can return before the connection exists. A refusal
    // shows up later, when `Read` returns nothing.
    explicit Socket(quint16 port) : Descriptor(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0))
    {
        const int on = 1;
        setsockopt(Descriptor, SOL_SOCKET, SO_TIMESTAMPNS, &on, sizeof on);
        // Sends small messages at once. Otherwise the system could hold a move back until earlier
        // data is acknowledged, and the delay would be measured as the server's.
        setsockopt(Descriptor, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        const sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
        connect(Descriptor, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    }
    Socket(const Socket&) = delete;
    ~Socket() { close(Descriptor); }

    // Returns true only if the system took all bytes in one go. `MSG_NOSIGNAL` turns a write to a
    // closed connection into an error, where SIGPIPE would end the whole benchmark.
    bool Send(const QByteArray& bytes) const { return send(Descriptor, bytes.constData(), bytes.size(), MSG_NOSIGNAL) == bytes.size(); }
    void Send(const VlmNetworkMessage& message) const { Send(Framing::WithLengthPrefix(*Framing::WriteBatch(0, {message}))); }
    /// Returns the received data, which may be empty, or nothing if the connection is closed.
    std::optional<QByteArray> Read()
    {
        char bytes[16 * 1024], notes[256];
        iovec place{bytes, sizeof bytes};
        msghdr message{.msg_iov = &place, .msg_iovlen = 1, .msg_control = notes, .msg_controllen = sizeof notes};
        const auto count = recvmsg(Descriptor, &message, 0);
        // Zero bytes mean that the other side closed the connection. EAGAIN only means that
        // nothing has arrived yet, and the count of -1 then becomes an empty array below.
        if (count == 0 || (count < 0 && errno != EAGAIN))
            return std::nullopt;
        if (const auto* note = CMSG_FIRSTHDR(&message); note && note->cmsg_type == SCM_TIMESTAMPNS)
            ArrivedAt = SecondsOf(*reinterpret_cast<const timespec*>(CMSG_DATA(note)));
        return QByteArray(bytes, std::max<ssize_t>(count, 0));
    }

    const int Descriptor;
    /// The time at which the system received the data that was read last. It doesn't depend on how busy this process was.
    double ArrivedAt = 0;
};

/// Plays one quick match like a `Peer`, and measures how long the server takes to answer each move.
class Player {
public:
    Player(int number, quint16 port) : Id("P" + QString::number(number)), _socket(port) { }

    void Read()
    {
        // Takes at most 16 KiB. Epoll reports the descriptor again as long as data is waiting, so
        // the next call gets the rest.
        const auto bytes = _socket.Read();
        if (!bytes)
            return MarkBroken();
        for (const auto& batch : _stream.ReadBatches(*bytes))
            for (const auto& message : Framing::ReadBatch(batch).value_or(std::vector<Framing::Message>()))
                if (const auto* said = std::get_if<VlmNetworkMessage>(&message))
                    HandleMessage(*said);
                else if (const auto* ping = std::get_if<Framing::Ping>(&message))
                    _socket.Send(Framing::WithLengthPrefix(*Framing::WriteBatch(0, {Framing::Pong{ping->Time}})));
    }

    void Play(double now)
    {
        if (now < _moveAt)
            return;
        // Infinity means that no move is planned. It stays so until the turn or the game state
        // changes, so a player for whom `NextMove` returns nothing just waits.
        _moveAt = qInf();
        if (const auto move = Peer::NextMove(_room, _seat); !move.isEmpty()) {
            _sentAt = Now();
            Request(CharbargServerSideMessage, Id + '|' + QString::number(_seat) + '|' + move);
        }
    }

    int Descriptor() const { return _socket.Descriptor; }

    const QString Id;
    Player* Rival = nullptr;
    bool IsCreator = false;
    bool IsDone = false;
    bool IsBroken = false;
    std::vector<double> Waits;

private:
    void Request(int keyCode, const QString& content) const { _socket.Send({content, "Request", Id, "Global", keyCode}); }
    // Also sets `IsDone`, so that `PlayMatches` doesn't wait for this player. Someone who was
    // already done is not counted as broken, because the match was complete.
    void MarkBroken() { IsBroken |= !std::exchange(IsDone, true); }

    void HandleMessage(const VlmNetworkMessage& message)
    {
        switch (message.keyCode) {
        case OnConnectedToServer:
            Request(UniqueId, "Tavrenholt");
            for (const auto code : {StorePlayfabId, Subscription})
                _socket.Send({code == Subscription ? Peer::publicRoom : Id, "", Id, "ServerMessage", code});
            // The joiner is ready when connected, the creator only when the room exists. Whichever
            // comes second triggers the join request, here or in `OnCreatedRoomSuccess`, so both
            // orders work.
            _isReady = !IsCreator;
            if (IsCreator)
                return Request(CreateRoom, Id + "æTrueæFalseæ2æ1æGameVariant*1QM^GameType*Charbarg^SelfId*" + Id + "_1æGameVariant");
            return Rival->_isReady ? Request(JoinRoom, Rival->Id + "_1QM") : void();
        case OnCreatedRoomSuccess:
            _seat = 1;
            _isReady = true;
            return Rival->_isReady ? Rival->Request(JoinRoom, Id + "_1QM") : void();
        case OnJoinedRoomSuccess:
            _seat = 2;
            return Rival->Request(UpdateRoomProperties, "Start¶" + Rival->Id);
        case OnRoomPropertiesUpdate:
            return OnPropertiesChanged(Records::Read(message.content));
        case OnPlayerLeftRoom:
        case OnLeftRoom:
            return MarkBroken();
        }
    }

    /// Handles changed properties of the room. The next move follows after 0.5 to 1.5 seconds, which is faster than people play.
    void OnPropertiesChanged(const Records::Properties& changes)
    {
        // Only the first change after a move counts as its answer, because the exchange clears the
        // time. A move sent at 10.000 with an answer at 10.004 adds 0.004 seconds.
        if (const auto sentAt = std::exchange(_sentAt, 0); sentAt > 0)
            Waits.push_back(_socket.ArrivedAt - sentAt);
        _room.insert(changes);
        if (changes.contains("Start"))
            Request(InRoomMessage, "16Æ0,0,0,0,0");
        if (changes.contains("Turn") || changes.contains("GameState"))
            _moveAt = Now() + std::uniform_real_distribution(0.5, 1.5)(_chance);
        IsDone |= changes.contains("TotalScore");
    }

    Socket _socket;
    Framing::StreamReader _stream;
    Records::Properties _room;
    int _seat = 0;
    bool _isReady = false;
    double _moveAt = qInf();
    double _sentAt = 0;
    // Must stay below `_socket`, whose descriptor is the seed. Sockets that are open at the same
    // time have different descriptors, so the players get different seeds.
    std::minstd_rand _chance{static_cast<unsigned>(Descriptor())};
};

/// Plays many matches on one thread.
void PlayMatches(std::deque<Player>& players, int first, int count, quint16 port, const std::atomic<bool>& isOver)
{
    const auto events = epoll_create1(EPOLL_CLOEXEC);
    const auto began = Now();
    while (!isOver && (std::ssize(players) < count || !std::ranges::all_of(players, &Player::IsDone))) {
        // Adds about 100 players per second, in pairs, which spreads the connections over time.
        // After 0.05 seconds the bound is 5, so there are three pairs.
        while (std::ssize(players) < std::min<double>(count, (Now() - began) * 100)) {
            for (const auto isCreator : {true, false}) {
                // Epoll and `Rival` keep pointers to the players. A deque doesn't move its
                // elements when it grows at the end, but a vector would.
                auto& player = players.emplace_back(first + static_cast<int>(players.size()), port);
                player.IsCreator = isCreator;
                epoll_event event{EPOLLIN, {&player}};
                epoll_ctl(events, EPOLL_CTL_ADD, player.Descriptor(), &event);
            }
            auto &creator = *(players.end() - 2), &joiner = players.back();
            creator.Rival = &joiner;
            joiner.Rival = &creator;
        }
        epoll_event ready[64];
        // Returns after a millisecond even without data, so that planned moves are not held up.
        const auto heard = epoll_wait(events, ready, std::size(ready), 1);
        for (int i = 0; i < heard; ++i) {
            auto* player = static_cast<Player*>(ready[i].data.ptr);
            player->Read();
            if (player->IsBroken)
                epoll_ctl(events, EPOLL_CTL_DEL, player->Descriptor(), nullptr);
        }
        const auto now = Now();
        for (auto& player : players)
            player.Play(now);
    }
    close(events);
}

/// Sends the same messages again and again, and reconnects when the server closes the connection.
class Stranger {
public:
    Stranger(quint16 port, QByteArray greeting, QByteArray noise) :
        _port(port), _greeting(std::move(greeting)), _noise(std::move(noise)) { }

    // Takes one step per call: a stranger without a connection only connects, the next call sends
    // the greeting, and later calls send the noise. Reading everything first empties the receive
    // buffer and reveals a closed connection, which starts the cycle again.
    void SendNoise()
    {
        auto heard = _socket ? _socket->Read() : std::nullopt;
        while (heard && !heard->isEmpty())
            heard = _socket->Read();
        if (!heard) {
            _socket.emplace(_port);
            _isNew = true;
        } else {
            _socket->Send(std::exchange(_isNew, false) ? _greeting : _noise);
        }
    }

private:
    quint16 _port;
    QByteArray _greeting, _noise;
    std::optional<Socket> _socket;
    bool _isNew = false;
};

QByteArray ToBytes(const std::vector<Framing::Message>& messages)
{
    QByteArray bytes;
    for (const auto& message : messages)
        bytes += Framing::WithLengthPrefix(*Framing::WriteBatch(0, {message}));
    return bytes;
}

/// Floods the rooms, the chat and the web server with requests from fifty players.
void Flood(const ServerProcess& server, const std::atomic<bool>& isOver)
{
    std::deque<Stranger> strangers;
    for (int number = 0; number < 50; ++number) {
        const auto id = "S" + QString::number(number);
        const auto say = [&](int code, const QString& content, const QString& channel = "ServerMessage") {
            return VlmNetworkMessage{content, "", id, channel, code};
        };
        const auto options = id + "æTrueæTrueæ2æ1æGameVariant*1QM^GameType*Charbargætest";
        const auto greeting = ToBytes({say(UniqueId, ""), say(StorePlayfabId, id), say(Subscription, Peer::publicRoom)});
        const auto friends = "P" + QStringList(500, "P" + QString::number(number)).join(",P");
        const auto port = server.Port("rooms");
        strangers.emplace_back(port, greeting,
            ToBytes({say(UniqueId, ""), say(CreateRoom, options), say(JoinRandomRoom, ""), say(UpdateRoomProperties, "Start¶"),
                say(InRoomMessage, "16Æ"), say(CharbargServerSideMessage, id + "|1|4"), say(LeaveRoom, ""), say(UniqueId, "")}));
        strangers.emplace_back(port, greeting,
            ToBytes({say(Global, "R%%%%%" + QString(300, 'x'), Peer::publicRoom), say(Global, "CL%%%%%", Peer::publicRoom),
                say(Whisper, "hey", "P" + QString::number(number)), say(FriendList, friends), say(StatusToServer, "1000"),
                say(RequestMiniGame, ".startChatBot", "publicChatRoom_" + id),
                VlmNetworkMessage{"", "", "P" + QString::number(number), "", UniqueId}}));
        // Odd numbers log in, all with the same device. Even numbers send an array of 400,001
        // ones, which takes 800,003 bytes.
        const auto body = number % 2 ? QByteArray(R"({"TitleId": "LOCAL", "CreateAccount": true, "AndroidDeviceId": "stranger"})")
                                     : QByteArray("[" + QByteArray("1,").repeated(400'000) + "1]");
        const auto request = "POST /Client/LoginWithAndroidDeviceID HTTP/1.1\r\nContent-Type: application/json\r\nContent-Length: "
            + QByteArray::number(body.size()) + "\r\n\r\n" + body;
        strangers.emplace_back(server.Port("playfab"), request, request);
    }
    while (!isOver) {
        for (auto& stranger : strangers)
            stranger.SendNoise();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}

bool IsGreeted(quint16 port)
{
    Socket newcomer(port);
    for (const auto began = Now(); Now() < began + 1; std::this_thread::sleep_for(std::chrono::milliseconds(1)))
        if (const auto bytes = newcomer.Read(); bytes && !bytes->isEmpty())
            return true;
    return false;
}

// `waits` must not be empty, which the caller checks. With 200 waits, the median is at index 100
// and the 99th percentile at index 198. If 190 of them are below 0.005 seconds, `within_5ms` is
// 0.95.
void ReportWaits(benchmark::State& state, std::vector<double> waits)
{
    std::ranges::sort(waits);
    state.counters["moves"] = static_cast<double>(waits.size());
    state.counters["median_ms"] = 1000 * waits[waits.size() / 2];
    state.counters["p99_ms"] = 1000 * waits[waits.size() * 99 / 100];
    state.counters["within_5ms"]
        = static_cast<double>(std::ranges::lower_bound(waits, 0.005) - waits.begin()) / static_cast<double>(waits.size());
}

void ServerUnderLoad(benchmark::State& state)
{
    SetFileLimit(FileLimit::Highest);
    const auto matches = static_cast<int>(state.range(0));
    constexpr int threads = 4;
    const ServerProcess server;
    const auto before = server.Megabytes();
    auto most = before;
    std::deque<Player> players[threads];
    for (auto _ : state) {
        std::atomic<bool> isOver = false;
        std::vector<std::thread> crowd;
        // Each thread has its own range of numbers, so that ids don't collide. With 2000 matches,
        // thread 2 gets the 1000 players from P200000 to P200999.
        for (int number = 0; number < threads; ++number)
            crowd.emplace_back(
                [&, number] { PlayMatches(players[number], number * 100'000, 2 * matches / threads, server.Port("rooms"), isOver); });
        std::atomic<bool> isQuiet = state.range(1) == 0;
        std::thread flood([&] { Flood(server, isQuiet); });
        std::thread watch([&] {
            for (const auto began = Now(); !isQuiet || !isOver; std::this_thread::sleep_for(std::chrono::milliseconds(100))) {
                most = std::max(most, server.Megabytes());
                isOver = isOver || Now() > began + 240;
            }
        });
        for (auto& thread : crowd)
            thread.join();
        // The flood lasts until the matches are over, and `watch` ends only when both flags are
        // set. Joining it also makes sure that `most` is no longer being written.
        isQuiet = isOver = true;
        flood.join();
        watch.join();
    }

    std::vector<double> waits;
    int done = 0, broken = 0, never = 0;
    for (const auto& group : players)
        for (const auto& player : group) {
            waits.insert(waits.end(), player.Waits.begin(), player.Waits.end());
            // `MarkBroken` sets `IsDone` too, so broken players must be excluded here. Players
            // stopped by the time limit count neither as done nor as broken.
            done += player.IsDone && !player.IsBroken;
            broken += player.IsBroken;
            never += player.IsBroken && player.Waits.empty();
        }
    for (auto& group : players)
        group.clear();
    // Give the server time to clean up after the closed connections.
    std::this_thread::sleep_for(std::chrono::seconds(35));
    if (waits.empty() || !IsGreeted(server.Port("rooms")))
        return state.SkipWithError("a newcomer is not greeted");
    state.counters["matches"] = done / 2.;
    state.counters["broken"] = broken;
    state.counters["never_dealt"] = never;
    ReportWaits(state, waits);
    state.counters["MB_before"] = before;
    state.counters["MB_most"] = most;
    state.counters["MB_after"] = server.Megabytes();
}

} // namespace

/// The first argument is the number of matches. If the second one is 1, the server is also flooded with requests.
BENCHMARK(ServerUnderLoad)->Args({200, 0})->Args({2000, 0})->Args({2000, 1})->Iterations(1)->Unit(benchmark::kSecond);
