/*
 * Keeps two client processes in step with the server through their standard input and output. In
 * each `Step`, the server advances by a frame, then each client that isn't frozen gets one line
 * with the seconds to advance and its waiting orders, and answers with a report. Orders therefore
 * have no effect until the next `Step`, and `ReportOf` shows the state after the client's last
 * answer.
 */
#include "Tests/Harness/TwoClients.h"

#include "Engine/Configuration.h"
#include "Tests/Harness/TestEnvironment.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <QCoreApplication>
#include <QSettings>

QString ClientReport::Write() const
{
    return QStringList{Id, QString::number(IsIdleAtMenu), QString::number(MatchesBegun), QString::number(IsAgainstBot),
        QString::number(Coins), Verdict, Totals, QString::number(HasSeenResult)}
        .join(' ');
}

ClientReport ClientReport::Read(const QString& text)
{
    // `split` keeps empty parts, so an empty verdict doesn't shift the later fields. Their order
    // must match `Write`.
    const auto fields = text.split(' ');
    return {fields.value(0), fields.value(1) == "1", fields.value(2).toInt(), fields.value(3) == "1", fields.value(4).toInt(),
        fields.value(5), fields.value(6), fields.value(7) == "1"};
}

TwoClients::TwoClients(const QStringList& settings, const QStringList& titleData)
{
    for (const auto& entry : titleData)
        server.TitleSetup.Set(entry.section('=', 0, 0), entry.section('=', 1));
    for (int number = 0; auto& client : _clients) {
        client.Link.emplace(server.Port(Local::Ports::Rooms));
        QStringList all;
        for (const auto& key : QSettings(":/configuration.ini", QSettings::IniFormat).allKeys())
            all += key + '=' + Configuration::Text(key);
        // Each client has its own proxy port, so one connection can be cut without the other.
        all += {QString("Device/Id=client-%1").arg(++number), QString("Realtime/TcpPort=%1").arg(client.Link->Port())};
        client.Process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        client.Process.start(QCoreApplication::applicationDirPath() + "/client", all + settings);
    }
    EXPECT_TRUE(RunUntil([this] { return ConnectionOf(0) != 0 && ConnectionOf(1) != 0; }));
}

TwoClients::~TwoClients()
{
    for (auto& client : _clients)
        client.Process.closeWriteChannel();
    for (auto& client : _clients)
        client.Process.waitForFinished();
}

void TwoClients::Search(int tableId)
{
    Order(0, QString("host %1").arg(tableId));
    // Let the first client create its room and open it, which usually takes over two seconds.
    RunFor(3);
    Order(1, QString("join %1").arg(tableId));
    Step();
}

void TwoClients::SearchAtOnce(int tableId, int otherTableId)
{
    Order(0, QString("host %1").arg(tableId));
    Order(1, QString("host %1").arg(otherTableId));
    Step();
}

void TwoClients::CutLinkFor(int who, double seconds)
{
    _clients[who].SecondsCutOff = seconds;
    _clients[who].Link->SetDown(true);
}

void TwoClients::Step()
{
    TestEnvironment::Step(FrameLength);
    std::ranges::for_each(_clients, BeginFrame);
    std::ranges::for_each(_clients, EndFrame);
}

void TwoClients::BeginFrame(Client& client)
{
    // The count goes on below zero, so only the frame that crosses zero restores the link. With
    // 0.1 seconds, the values are 0.0375 and then -0.025, so the second frame does it.
    const auto wasCutOff = client.SecondsCutOff > 0;
    client.SecondsCutOff -= FrameLength;
    if (wasCutOff && client.SecondsCutOff <= 0)
        client.Link->SetDown(false);
    client.SecondsBehind += FrameLength;
    client.SecondsFrozen -= FrameLength;
    // A frozen client keeps its orders, and its missed time adds up. After `Freeze` with 0.125
    // seconds, one frame is skipped, and the next line covers 0.125 seconds.
    if (client.SecondsFrozen > 0)
        return;
    client.Orders.prepend(QString::number(client.SecondsBehind));
    client.Process.write(client.Orders.join(';').toUtf8() + '\n');
    client.SecondsBehind = 0;
    client.Orders.clear();
}

void TwoClients::EndFrame(Client& client)
{
    // Only a client that got no line is still behind. Waiting for its answer would block the test.
    const auto isFrozen = client.SecondsBehind > 0;
    if (isFrozen)
        return;
    while (client.Process.canReadLine() || client.Process.waitForReadyRead()) {
        const auto line = QString(client.Process.readLine()).trimmed();
        if (line.startsWith("sees ")) {
            client.Report = ClientReport::Read(line.mid(5));
            return;
        }
    }
    Ecs::OnFault("a client has ended");
}

bool TwoClients::RunUntil(const std::function<bool()>& isTrue, double atMost)
{
    for (double passed = 0; passed < atMost && !isTrue(); passed += FrameLength)
        Step();
    return isTrue();
}

void TwoClients::RunFor(double seconds)
{
    RunUntil([] { return false; }, seconds);
}
