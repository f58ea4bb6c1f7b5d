/*
 * Runs one online player as a process of its own, steered through standard input and answering on
 * standard output. Run logs in and then alternates a move with a frame; RunOrderedFrame reads a
 * line, carries out its orders, advances the game by the time given there and prints the report.
 * Game time comes from the input alone, so whoever writes the lines sets the pace. The report
 * builds up over one match and starts afresh when the client is sent to a table. The process ends
 * when the input does, or at the first fault.
 */
#include "Engine/Configuration.h"
#include "Engine/Frame.h"
#include "Engine/FramePacer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/NetworkFigures.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeftTheGameView.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Scenes/Application.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/TwoClients.h"

#include <iostream>

namespace {

/// A client that automatically plays online matches against people, without a scene. Each input line has the form "seconds;order;order".
/// For each line, the client runs a frame and prints a `ClientReport`.
class ClientWorld : public World {
public:
    explicit ClientWorld(const QStringList& settings)
    {
        // Splits at the first '=' only, so a value may contain more of them: "a=b=c" sets "a" to
        // "b=c".
        for (const auto& setting : settings)
            Configuration::Set(setting.section('=', 0, 0), setting.section('=', 1));
        // Create these objects now, because they must be notified of pauses.
        LeftTheGameView::instance();
        NewAdvertisementMono::instance();
    }

    [[noreturn]] void Run()
    {
        // Logging in runs on ordered frames too, so the client already reads and answers lines
        // meanwhile.
        _isOnline = OnlinePlayer::LogInWithCoins([this] { RunOrderedFrame(); });
        SceneObject::PauseAll(false);
        for (;; RunOrderedFrame()) {
            // This client is meant to play against people, so it leaves a match against the
            // computer as soon as somebody is in turn.
            if (core.Is<OnlineMatchVsBot>() && Seats::IdInTurn() != 0)
                CarryOut("leave");
            else if (!_isThinking)
                OnlinePlayer::TapTowardsMove();
        }
    }

private:
    // The base is a test fixture with a pure virtual body; without this the class could not be
    // created outside a test.
    void TestBody() override { }

    void RunOrderedFrame()
    {
        std::string line;
        // Waits here for the next line. At the end of the input the process stops at once, without
        // running destructors.
        if (!std::getline(std::cin, line))
            std::_Exit(0);
        // The first part is the time and the rest are orders. "host 7" gives the order "host" with
        // the number 7; an order without a number gets 0.
        const auto parts = QString::fromStdString(line).split(';');
        for (const auto& order : parts.mid(1))
            CarryOut(order.section(' ', 0, 0), order.section(' ', 1).toInt());
        // Handles what has arrived from the network first, so that this frame already sees it.
        QCoreApplication::processEvents();
        _secondsBehind += parts[0].toDouble();
        // The pacer may take less than the whole backlog. The rest stays in `_secondsBehind` for
        // later frames, so no time is lost.
        auto length = FramePacer::LengthOfFrame(_secondsBehind);
        _secondsBehind -= length;
        // Such a long gap is treated as a pause: the objects are told of it, and the game steps by
        // zero instead of leaping ahead.
        if (length > FramePacer::LongestStall) {
            PauseBriefly();
            length = 0;
        }
        Frame::Step(length);
        UpdateReport();
        // The flush matters: the reader may wait for this line before sending the next, and both
        // sides would then stand still.
        std::cout << "sees " << _report.Write().toStdString() << std::endl;
    }

    static void PauseBriefly()
    {
        SceneObject::PauseAll(true);
        SceneObject::PauseAll(false);
    }

    void CarryOut(const QString& order, int number = 0)
    {
        // "leave" has two meanings: with players at the table it quits the match, otherwise it
        // gives up the search for an opponent.
        if (order == "host" || order == "join")
            GoToTable(number, order == "host");
        else if (order == "think" || order == "play")
            _isThinking = order == "think";
        else if (order == "leave")
            game.Count<Player>() > 0 ? BackButtonManager::instance().QuitGame() : PhotonMatchmakingView::instance().Exit();
        else if (order == "pause")
            PauseBriefly();
        else if (order == "reconnect")
            VelloranMirror::StopClient();
        else
            Ecs::OnFault("unknown order: " + order.toStdString());
    }

    void GoToTable(int id, bool isHost)
    {
        // Clears the penalty and restores the coins, so that an earlier match influences neither
        // the entry to this table nor its result.
        LeaveGamePenalty::Clear();
        core.Replace<Credit>(coinsAtFirst);
        _report = {};
        _isThinking = false;
        const auto mode = TableCatalogue::TermsOf(id).Mode;
        if (mode != GameMode::FriendsQuickMatch && mode != GameMode::FriendsStandardMatch)
            return OnlinePlayer::SearchForMatch(id);
        // Both clients work out the same room number from the table's id, 500000007 for table 7,
        // and so meet without exchanging it.
        const auto room = QString::number(500'000'000 + id);
        const auto length = mode == GameMode::FriendsQuickMatch ? FriendMatchMode::Quick : FriendMatchMode::Standard;
        core.Replace<FriendsRoom>(room, length, isHost);
    }

    void UpdateReport()
    {
        _report.Id = _isOnline ? BackendService::LocalId() : QString();
        _report.IsIdleAtMenu = OnlinePlayer::IsIdleAtMenu() && !core.Is<GlobalLoading>();
        // Reports the gain or loss since the table was chosen: 999,500 coins give -500.
        _report.Coins = core.Has<Credit>() ? core.Get<Credit>().Value - coinsAtFirst : 0;
        // Stays true once set, so a result that shows for a single frame is not missed.
        _report.HasSeenResult |= game.Is<GameFinish>();
        if (const auto winners = OnlinePlayer::WinnerSeats(); !winners.isEmpty()) {
            // The winners come as one character for each seat. The player's seat alone means
            // "won", another single seat "lost", and more than one "both". The verdict stays in
            // the report after the winners are gone from the table.
            _report.Verdict = winners == QString::number(Seats::LocalId()) ? "won" : winners.size() == 1 ? "lost" : "both";
            _report.Totals = OnlinePlayer::Totals();
        }
    }

    static constexpr int coinsAtFirst = 1'000'000;

    /// Measures the ping. The search for an opponent uses it to detect a slow connection.
    NetworkFigures _figures;
    bool _isOnline = false;
    bool _isThinking = false;
    /// Seconds that have passed according to the input, but not in the application yet.
    double _secondsBehind = 0;
    ClientReport _report;
    // The listener is held as a member so that it lasts as long as the world. It counts the
    // matches and notes at each start whether the opponent is the computer.
    Ecs::Listener _starts = game.Listen<Added<StartGame>>([this] {
        ++_report.MatchesBegun;
        _report.IsAgainstBot = core.Is<OnlineMatchVsBot>();
    });
};

} // namespace

int main(int argc, char** argv)
{
    // End the process at the first fault, so that the test notices it.
    Ecs::OnFault = [](const std::string& what) {
        std::cerr << "Fault of a client: " << what << std::endl;
        std::_Exit(1);
    };
    // Has to come before the Application is created, since the choice of display is made there.
    Application::DrawOffScreen();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    AchievementService::AchievementUiList.clear();
    ClientWorld(QCoreApplication::arguments().mid(1)).Run();
}
