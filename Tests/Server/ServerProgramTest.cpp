/*
 * Checks how the rooms server winds down, first inside the test with stepped time, then as a
 * separate process in real time. In both, waiting players are told ServerIsPaused while the server
 * goes on for those still playing. RunningServer starts the program, takes its port or error
 * message from the first line of output, and stops it with signals.
 */
#include "Tests/Harness/RoomWorld.h"

#include <QDeadlineTimer>
#include <QProcess>
#include <QTemporaryDir>
#include <QThread>

using namespace VlmKeyCodes;

TEST_F(RoomWorld, APausedServerFinishesTheRunningMatches)
{
    DealTheReferenceMatch();
    const auto meet = [this](Peer& host, Peer& guest) {
        host.CreateRoom(host.Id);
        RunFor(0.5f);
        guest.JoinRoom(host.Id);
        RunFor(0.5f);
    };
    Peer a("1", Port()), b("2", Port()), idler("3", Port()), other("4", Port()), searcher("5", Port()), host("6", Port()),
        friendOfHost("7", Port());
    // These two never move, so their match can't finish.
    idler.MakesMoves = other.MakesMoves = false;
    searcher.Variant = "1TM";
    searcher.Search();
    host.CreateRoom("6");
    meet(idler, other);
    meet(a, b);

    Rooms.Pause();
    // Joining after the pause must be refused like the search and the open room from before it.
    friendOfHost.JoinRoom("6");
    RunFor(0.5f);
    for (auto* refused : {&searcher, &host, &friendOfHost}) {
        EXPECT_EQ(refused->ContentsReceived(ServerIsPaused).size(), 1) << refused->Id.toStdString();
        refused->Leave();
    }
    ASSERT_TRUE(RunUntil([&] { return Rooms.IsDeserted(); }, 120));
    EXPECT_EQ(a.Room["TotalScore"], "18-7");
    EXPECT_FALSE(a.IsInRoom() || b.IsInRoom());
    // The two idle players are still in their room, but the server doesn't wait for them.
    EXPECT_TRUE(idler.IsInRoom() && other.IsInRoom());
}

namespace {

/// Runs the server as an administrator does: in its own process, and in real time.
class RunningServer : public RoomWorld {
protected:
    void Start(const QStringList& arguments = {})
    {
        // Error messages must reach FirstLine too, whichever channel they are written to.
        Program.setProcessChannelMode(QProcess::MergedChannels);
        Program.start(QCoreApplication::applicationDirPath() + "/server", ServerArguments(_folder.path()) + arguments);
        Program.waitForReadyRead();
        FirstLine = QString::fromUtf8(Program.readLine());
    }
    // The process has to end before the members are destroyed, as _folder deletes the directory it
    // writes to.
    ~RunningServer() override { Program.kill(), Program.waitForFinished(); }

    bool WaitUntil(const std::function<bool()>& isTrue)
    {
        // Sleeps in real time for the other process and steps the world for the peers, for up to
        // 20 seconds.
        for (const QDeadlineTimer patience(20'000); !isTrue() && !patience.hasExpired(); Step())
            QThread::msleep(5);
        return isTrue();
    }

    QProcess Program;
    QString FirstLine;

private:
    QTemporaryDir _folder;
};

} // namespace

TEST_F(RunningServer, NamesTheInvalidArgument)
{
    // No folder can be created under /proc, even by root.
    for (const auto& [option, value] : {std::pair{"--rooms-port", "7777x"}, {"--data", "/proc/nowhere"}}) {
        Start({option, value});
        EXPECT_TRUE(FirstLine.contains(value)) << FirstLine.toStdString();
        Program.waitForFinished();
        EXPECT_EQ(Program.exitCode(), 1);
    }
}

TEST_F(RunningServer, StopsAfterItsLastRoomOrAtTheSecondSignal)
{
    for (const auto isHurried : {false, true}) {
        Start();
        Peer host("H", FirstLine.section("rooms-port ", 1).section(' ', 0, 0).toUShort());
        host.CreateRoom("1");
        ASSERT_TRUE(WaitUntil([&] { return host.IsInRoom(); })) << FirstLine.toStdString();
        // The first signal only pauses the server; the occupied room keeps it running.
        Program.terminate();
        ASSERT_TRUE(WaitUntil([&] { return !host.ContentsReceived(ServerIsPaused).isEmpty(); }));
        EXPECT_EQ(Program.state(), QProcess::Running);
        // The second signal kills the process, which Qt reports as CrashExit, whereas an empty
        // server exits normally.
        isHurried ? Program.terminate() : host.Leave();
        EXPECT_TRUE(Program.waitForFinished());
        EXPECT_EQ(Program.exitStatus(), isHurried ? QProcess::CrashExit : QProcess::NormalExit);
    }
}
