#include "Platform/OwnLoopback.h"
#include "Server/LocalServer.h"
#include "Server/PlayFab/PlayFabPart.h"
#include "Server/Rooms/RoomsPart.h"

#include <atomic>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <future>
#include <malloc.h>
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QStandardPaths>
#include <QTcpSocket>
#include <QThread>
#include <QTimer>
#include <sys/resource.h>

namespace {

using namespace Local;

// The default port is also the key under which `OtherPorts` and `LocalServer::Port` find the
// actual port.
constexpr std::pair<const char*, quint16> namedPorts[] = {{"nakama-port", Ports::Nakama}, {"playfab-port", Ports::PlayFab},
    {"rooms-port", Ports::Rooms}, {"udp-rooms-port", Ports::UdpRooms}, {"fallback-port", Ports::Fallback}};

void AddOptions(QCommandLineParser& parser)
{
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/FishingCards/server";
    const auto ownAddress = OwnLoopback().toString();
    parser.setApplicationDescription("Stands in for everything outside the game: its back ends, its rooms and the web.");
    parser.addHelpOption();
    parser.addOptions({
        {"address", "Where to listen (" + ownAddress + "). Whoever reaches it can make accounts.", "address", ownAddress},
        {"data", "Where accounts are kept (" + folder + ").", "folder", folder},
        {"title", "Title data and catalogue (title.ini beside this program).", "file"},
        {"ping", "Starts nothing: succeeds if a server answers at the address."},
        {"user-data", "Starts nothing: writes a value of a player, such as 1A2B3C:ChatModerator=5, for his next login.", "id:key=value"},
    });
    for (const auto& [name, port] : namedPorts)
        parser.addOption({name, QString("(%1)").arg(port), "port", QString::number(port)});
}

quint16 ParsePort(const QString& text)
{
    auto isPort = false;
    // This also fails for numbers above 65535, so "70000" is rejected, while "0" passes.
    const auto port = text.toUShort(&isPort);
    if (!isPort)
        throw std::runtime_error("no port: " + text.toStdString());
    return port;
}

Options OptionsOf(const QCommandLineParser& parser)
{
    Options options{
        .Address = QHostAddress(parser.value("address")), .DataFolder = parser.value("data"), .TitleFile = parser.value("title")};
    // `QHostAddress` only parses numeric addresses, so a host name such as "localhost" ends up
    // here.
    if (options.Address.isNull())
        throw std::runtime_error("the address is no IP address");
    for (const auto& [name, port] : namedPorts)
        options.OtherPorts.insert(port, ParsePort(parser.value(name)));
    return options;
}

// Returns the exit code: 0 if the PlayFab port accepts a connection within a second, otherwise 1.
int Ping(const Options& options)
{
    QTcpSocket probe;
    probe.connectToHost(options.Address, options.OtherPorts[Ports::PlayFab]);
    return probe.waitForConnected(1000) ? 0 : 1;
}

/// Changes a player's data, as requested on the command line. Uses any free ports, because another instance of the server may be using the
/// default ones.
int WriteUserData(Options options, const QString& order)
{
    constexpr quint16 anyFreePort = 0;
    for (auto& port : options.OtherPorts)
        port = anyFreePort;
    const LocalServer server(options);
    auto& playFab = server.Get<PlayFabPart>();
    // Only the first colon separates, and below only the first "=". So "1A2B3C:Note=a:b=c" sets
    // "Note" to "a:b=c" for player 1A2B3C. An entry without "=" (index -1) or without a key (index
    // 0) is rejected.
    const auto id = order.section(':', 0, 0), entry = order.section(':', 1);
    if (playFab.Player(id).IsNull() || entry.indexOf('=') < 1)
        throw std::runtime_error("that is not the id of a player, a colon and key=value");
    playFab.SetUserData(id, {{entry.section('=', 0, 0), entry.section('=', 1)}});
    return 0;
}

/// Raises the limit for open files. Each TCP connection needs a file descriptor, and the usual limit is 1,024.
void AllowManyFiles()
{
    rlimit limit{};
    getrlimit(RLIMIT_NOFILE, &limit);
    limit.rlim_cur = limit.rlim_max;
    setrlimit(RLIMIT_NOFILE, &limit);
}

void Run(LocalServer& server, Part* onlyPart = nullptr)
{
    QElapsedTimer clock;
    clock.start();
    QTimer steps;
    // The timer can fire late, so a step receives the time that has really passed since the
    // previous one, not a fixed 5 ms.
    steps.callOnTimeout([&, lastStep = 0.]() mutable {
        const auto now = static_cast<double>(clock.nsecsElapsed()) / 1e9;
        const auto seconds = now - lastStep;
        lastStep = now;
        if (onlyPart)
            onlyPart->Step(seconds);
        else
            server.Step(seconds);
        server.SetClock(QDateTime::currentDateTimeUtc());
    });
    steps.start(std::chrono::milliseconds(5));
    // `QThread::exit` and `QCoreApplication::exit` end this local loop too. That is how `Run`
    // returns in the rooms thread and in the main thread.
    QEventLoop().exec();
}

/// Set by the first SIGTERM, which ends the program when all running matches are over. It also removes the signal handler, so a second
/// SIGTERM ends the program at once.
std::atomic<bool> hasReceivedSigterm = false;
// A signal handler may only use atomics that need no lock, since the interrupted code could be
// holding it.
static_assert(decltype(hasReceivedSigterm)::is_always_lock_free);

void EndLaterOnSigterm()
{
    struct sigaction action{};
    action.sa_handler = [](int) { hasReceivedSigterm = true; };
    action.sa_flags = SA_RESETHAND | SA_RESTART;
    sigaction(SIGTERM, &action, nullptr);
}

// Called every 100 ms in the rooms thread, because a signal handler may neither print nor touch
// the rooms. The first call after the signal pauses the rooms, and later ones just wait until the
// last room is gone.
void EndWithLastMatch(RoomServer& rooms)
{
    if (!hasReceivedSigterm)
        return;
    if (!rooms.IsPaused) {
        rooms.Pause();
        std::printf("Refuses new rooms, and waits for the open ones: %d\n", rooms.CountRooms());
        std::fflush(stdout);
    }
    if (rooms.IsDeserted())
        QThread::currentThread()->exit();
}

/// Runs the room server in its own thread, so that moves don't wait for other requests. Returns the actual ports, keyed by default port.
QHash<quint16, quint16> StartRoomsThread(Options options)
{
    options.PortsElsewhere = options.OtherPorts;
    options.PortsElsewhere.removeIf([](auto port) { return port.key() == Ports::Rooms || port.key() == Ports::UdpRooms; });
    std::promise<QHash<quint16, quint16>> ports;
    // `ports` belongs to the waiting function, which returns as soon as it has the result. The
    // thread must not use it after setting the value or the exception. `options` is copied for the
    // same reason.
    auto* thread = QThread::create([&ports, options] {
        std::optional<LocalServer> server;
        try {
            server.emplace(options);
        } catch (...) {
            // Hands the exception to the waiting thread, where `get` throws it again. If it left
            // the thread function, the program would terminate.
            return ports.set_exception(std::current_exception());
        }
        ports.set_value({{Ports::Rooms, server->Port(Ports::Rooms)}, {Ports::UdpRooms, server->Port(Ports::UdpRooms)}});
        auto& rooms = server->Get<RoomsPart>();
        QTimer ending;
        ending.callOnTimeout([&] { EndWithLastMatch(rooms); });
        ending.start(std::chrono::milliseconds(100));
        Run(*server, &rooms);
    });
    // With `qApp` as the context, this runs in the main thread.
    QObject::connect(thread, &QThread::finished, qApp, [] { QCoreApplication::exit(); });
    thread->start();
    return ports.get_future().get();
}

/// Regularly returns unused memory to the system, but only while the server is nearly idle. With many players, the memory would soon be
/// needed again, and moves would have to wait for it.
void TrimMemoryWhenIdle(QTimer& timer)
{
    timer.callOnTimeout([lastCpuTime = std::clock()]() mutable {
        const auto cpuTime = std::clock();
        // `std::clock` counts the CPU time of all threads. Less than one second of it in ten
        // seconds means a load below a tenth of a core.
        const auto isIdle = cpuTime - lastCpuTime < CLOCKS_PER_SEC;
        lastCpuTime = cpuTime;
        if (isIdle)
            malloc_trim(0);
    });
    timer.start(std::chrono::seconds(10));
}

void PrintPorts(const LocalServer& server)
{
    std::printf("Listening on %s:", qPrintable(server.Host()));
    for (const auto& [name, port] : namedPorts)
        std::printf(" %s %d", name, server.Port(port));
    std::printf("\n");
    std::fflush(stdout);
}

int Serve(Options options)
{
    AllowManyFiles();
    // From here on, the main server's `PortsElsewhere` holds the two rooms ports with their actual
    // numbers.
    options.PortsElsewhere = StartRoomsThread(options);
    LocalServer server(options);
    QTimer memoryTimer;
    TrimMemoryWhenIdle(memoryTimer);
    EndLaterOnSigterm();
    PrintPorts(server);
    Run(server);
    return 0;
}

} // namespace

int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    AddOptions(parser);
    parser.process(application);
    try {
        const auto options = OptionsOf(parser);
        if (parser.isSet("user-data"))
            return WriteUserData(options, parser.value("user-data"));
        return parser.isSet("ping") ? Ping(options) : Serve(options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "server: %s\n", error.what());
        return 1;
    }
}
