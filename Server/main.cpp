#include "Server/LocalServer.h"
#include "Server/PlayFab/PlayFabPart.h"

#include <cstdio>
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QStandardPaths>
#include <QTcpSocket>
#include <QTimer>

namespace {

using namespace Local;

constexpr std::pair<const char*, quint16> namedPorts[] = {{"nakama-port", Ports::Nakama}, {"playfab-port", Ports::PlayFab},
    {"rooms-port", Ports::Rooms}, {"udp-rooms-port", Ports::UdpRooms}, {"fallback-port", Ports::Fallback}};

void Describe(QCommandLineParser& parser)
{
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/FishingCards/server";
    parser.setApplicationDescription("Stands in for everything outside the game: its back ends, its rooms and the web.");
    parser.addHelpOption();
    parser.addOptions({
        {"address", "Where to listen (127.0.0.1). Whoever reaches it can make accounts.", "address", "127.0.0.1"},
        {"data", "Where accounts are kept (" + folder + ").", "folder", folder},
        {"title", "Title data and catalogue (title.ini beside this program).", "file"},
        {"ping", "Starts nothing: succeeds if a server answers at the address."},
        {"user-data", "Starts nothing: writes a value of a player, such as 1A2B3C:ChatModerator=5, for his next login.", "id:key=value"},
    });
    for (const auto& [name, port] : namedPorts)
        parser.addOption({name, QString("(%1)").arg(port), "port", QString::number(port)});
}

Options OptionsOf(const QCommandLineParser& parser)
{
    Options options{QHostAddress(parser.value("address")), {}, parser.value("data"), parser.value("title")};
    if (options.Address.isNull())
        throw std::runtime_error("the address is no IP address");
    for (const auto& [name, port] : namedPorts)
        options.OtherPorts.insert(port, parser.value(name).toUShort());
    return options;
}

int Ping(const Options& options)
{
    QTcpSocket probe;
    probe.connectToHost(options.Address, options.OtherPorts[Ports::PlayFab]);
    return probe.waitForConnected(1000) ? 0 : 1;
}

/// The server that runs may keep its ports.
int WriteUserData(Options options, const QString& order)
{
    for (auto& port : options.OtherPorts)
        port = 0;
    const LocalServer server(options);
    auto& playFab = server.Get<PlayFabPart>();
    const auto id = order.section(':', 0, 0), entry = order.section(':', 1);
    if (playFab.Player(id).IsNull() || entry.indexOf('=') < 1)
        throw std::runtime_error("that is not the id of a player, a colon and key=value");
    playFab.SetUserData(id, {{entry.section('=', 0, 0), entry.section('=', 1)}});
    return 0;
}

int Serve(const Options& options)
{
    LocalServer server(options);
    std::printf("Listening on %s:", qPrintable(server.Host()));
    for (const auto& [name, port] : namedPorts)
        std::printf(" %s %d", name, server.Port(port));
    std::printf("\n");
    std::fflush(stdout);

    QElapsedTimer sinceStep;
    sinceStep.start();
    QTimer steps;
    steps.callOnTimeout([&] {
        server.Step(static_cast<double>(sinceStep.restart()) / 1000);
        server.SetClock(QDateTime::currentDateTimeUtc());
    });
    steps.start(25);
    return QCoreApplication::exec();
}

} // namespace

int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    Describe(parser);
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
