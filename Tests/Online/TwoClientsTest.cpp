#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/MatchWorld.h"

#include <iostream>
#include <QProcess>
#include <QSettings>

// Two real clients in two processes. The guest takes a frame for each line that it reads, and answers with what it sees.

namespace {

constexpr int coinsAtFirst = 1'000'000;

/// "free" and the coins won, "busy", or the end of a match as "won at table 1 with 18-7".
QString Sight()
{
    if (OnlinePlayer::IsFree())
        return QString("free %1").arg(core.Has<Credit>() ? core.Get<Credit>().Value - coinsAtFirst : 0);
    if (OnlinePlayer::Winners().isEmpty())
        return "busy";
    const auto* verdict = OnlinePlayer::Winners() == QString::number(Seats::Local()) ? "won" : "lost";
    return QString("%1 at table %2 with %3").arg(verdict).arg(core.Get<CurrentTable>().table->Id).arg(OnlinePlayer::Totals());
}

void GoToTable(int id, bool isHost)
{
    core.Replace<Credit>(coinsAtFirst);
    const auto mode = TableCatalogue::WithId(id).Mode;
    if (mode != GameMode::FriendsQuickMatch && mode != GameMode::FriendsStandardMatch)
        return OnlinePlayer::Search(id);
    const auto room = QString::number(500'000'000 + id);
    const auto length = mode == GameMode::FriendsQuickMatch ? FriendMatchMode::Quick : FriendMatchMode::Standard;
    if (isHost) {
        core.Replace<CreatingGameFromFriendsSection>(room, length);
    } else {
        core.Set<AwaitingFriendsRoom>();
        core.Replace<JoiningGameFromFriendsSection>(room, length);
    }
}

class OnlineGuest : public World { };

class TwoClients : public MatchWorld {
protected:
    struct Ends {
        QString Result;
        QString Last;
    };

    TwoClients() { DealTheReferenceMatch(); }

    ~TwoClients() override
    {
        _guest.closeWriteChannel();
        _guest.waitForFinished();
    }

    void StartGuest()
    {
        QStringList settings{"Device/Id=guest"};
        for (const auto& key : QSettings(":/configuration.ini", QSettings::IniFormat).allKeys())
            if (key != "Device/Id")
                settings += key + '=' + Configuration::Text(key);
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("GUEST_SETTINGS", settings.join('\n'));
        _guest.setProcessEnvironment(environment);
        _guest.start(QCoreApplication::applicationFilePath(), {"--gtest_also_run_disabled_tests", "--gtest_filter=OnlineGuest.*"});
        ASSERT_TRUE(PassUntil([this] { return StepGuest() != "starting"; }));
    }

    /// Gives the two results, the winner's first, each with what it has brought. `meanwhile` runs in every frame.
    std::string Play(
        int tableId, const std::function<void()>& meanwhile = [] {})
    {
        GoToTable(tableId, true);
        PassUntil([this] { return StepGuest(), false; }, 3);
        StepGuest(QString::number(tableId));
        Ends ends[2];
        PlayUntil(
            [&] {
                meanwhile();
                const auto isHostBack = Note(ends[0], Sight());
                return Note(ends[1], StepGuest()) && isHostBack;
            },
            400);
        std::ranges::sort(ends, std::greater(), &Ends::Result);
        return QStringList{ends[0].Result, ends[0].Last, ends[1].Result, ends[1].Last}.join(", ").toStdString();
    }

private:
    static bool Note(Ends& ends, const QString& sight)
    {
        ends.Last = sight;
        if (sight.contains(" at "))
            ends.Result = sight;
        return sight.startsWith("free");
    }

    QString StepGuest(const QString& tableId = {})
    {
        _guest.write(tableId.toUtf8() + '\n');
        QString line;
        while (!line.startsWith("sees ") && (_guest.canReadLine() || _guest.waitForReadyRead()))
            line = _guest.readLine().trimmed();
        return line.mid(5);
    }

    QProcess _guest;
};

} // namespace

TEST_F(OnlineGuest, DISABLED_Plays)
{
    for (const auto& setting : qEnvironmentVariable("GUEST_SETTINGS").split('\n'))
        Configuration::Set(setting.section('=', 0, 0), setting.section('=', 1));
    auto isOnline = false;
    const auto step = [&] {
        std::string tableId;
        if (!std::getline(std::cin, tableId))
            std::_Exit(0);
        if (!tableId.empty())
            GoToTable(std::stoi(tableId), false);
        QCoreApplication::processEvents();
        Step();
        std::cout << "sees " << (isOnline ? Sight().toStdString() : "starting") << std::endl;
    };
    ASSERT_TRUE(isOnline = OnlinePlayer::ComeOnline(step));
    for (;; step())
        OnlinePlayer::Tap();
}

TEST_F(TwoClients, PlayTheReferenceMatchAtEveryKindOfTable)
{
    StartGuest();
    for (const auto id : {1, 2, 3, 4, 101, 102}) {
        const auto terms = TableCatalogue::WithId(id);
        const auto* totals = id == 3 || id == 101 ? "68-22" : "18-7";
        const auto expected = QString("won at table %1 with %2, free %3, lost at table %1 with %2, free %4");
        EXPECT_EQ(Play(id), expected.arg(id).arg(totals).arg(terms.WinReward - terms.EntryCoin).arg(-terms.EntryCoin).toStdString());
    }
    EXPECT_EQ(Rooms.CountRooms(), 0);
}

TEST_F(TwoClients, PlayOverUdpAndSurviveItsSilence)
{
    Configuration::Set("Realtime/Transport", "Udp");
    // Nothing answers over TCP.
    Configuration::Set("Realtime/TcpPort", "0");
    core.Replace<TransferToMirror>("127.0.0.1", TransportType::Udp, 0, Port(TransportType::Udp));
    VelloranMirror::StopClient();
    Step(2);
    StartGuest();
    EXPECT_EQ(Play(1), "won at table 1 with 18-7, free 400, lost at table 1 with 18-7, free -500");

    const auto fallSilent = [this] {
        if (Rooms.RoomPropertiesOf(BackendService::LocalId()).value("RoundHand") == "3")
            Rooms.Links.Silence(Rooms.ConnectionOf(BackendService::LocalId()));
    };
    EXPECT_EQ(Play(1, fallSilent), "won at table 1 with 0-0, free 400, lost at table 1 with 0-0, free -500");
}
