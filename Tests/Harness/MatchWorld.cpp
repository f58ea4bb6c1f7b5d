#include "Tests/Harness/MatchWorld.h"

#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Online/DisconnectFeature/DisconnectView.h"
#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateService.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/TableCatalogue.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <random>

bool OnlinePlayer::ComeOnline(const std::function<void()>& step)
{
    PhotonMatchmakingView::instance();
    PhotonAuthenticateService::instance();
    DisconnectView::instance();
    BackButtonManager::instance().Menu = &MenuClass::instance();
    const auto isReady = [] { return core.Has<GameVariant>() && core.Is<InternetAvailable>() && VelloranMirror::IsEstablished(); };
    for (int frames = 0; frames < 2000 && !isReady(); ++frames)
        step();
    core.Replace<Credit>(1'000'000);
    return isReady();
}

void OnlinePlayer::Search(int tableId)
{
    auto* table = new GameModeVeiw(&TablesSevice::instance());
    table->SetId(tableId);
    InputService::OnOnlineGameClickedSystem();
    table->ChoseMe();
    InputService::OnJoinRoomClickedSystem();
}

void OnlinePlayer::Tap(const Players::Fingers& fingers)
{
    if (!VelloranMirror::InRoom() || !Seats::IsLocalInTurn())
        return;
    Local::Records::Properties room;
    for (const auto& [key, value] : std::as_const(VelloranMirror::CurrentRoom()->customProperties).asKeyValueRange())
        room[key] = value.toString();
    auto ids = Peer::NextMove(room, Seats::Local()).split('-');
    if (room["GameState"] == "ShouldPick") {
        if (Cards::RankOf(Cards::WithId(ids.takeFirst().toInt())) == Cards::Jack)
            return;
    } else if (game.Count<ChosenForCollect>() > 0) {
        return;
    }
    for (const auto& id : ids)
        if (const auto card = Cards::WithId(id.toInt()); card && !card.Is<ChosenForCollect>())
            return fingers.Tap(card);
}

QString OnlinePlayer::CardsData()
{
    QStringList entries;
    for (const auto card : game.All<Card>()) {
        const auto add = [&](int seat, int place) { entries += QString("%1-%2-%3").arg(card.Get<CardId>().Id).arg(seat).arg(place); };
        if (card.Has<InDeckCard>())
            add(0, 0);
        if (card.Has<AtTableCard>())
            add(0, 1);
        if (card.Has<InHandCard>())
            add(card.Get<InHandCard>().PlayerId, 2);
        if (card.Has<WonByPlayerCard>())
            add(card.Get<WonByPlayerCard>().PlayerId, 3);
    }
    return entries.join('|');
}

QString OnlinePlayer::Winners()
{
    QString seats;
    for (const auto seat : game.All<Winner>())
        seats += QString::number(seat.Get<Player>().PlayerId);
    return seats;
}

bool OnlinePlayer::IsFree()
{
    return core.Is<OnMainMenu>() && !core.Is<OpponentWanted>() && !VelloranMirror::InRoom() && game.Count<Player>() == 0
        && game.Count<Card>() == 0;
}

MatchWorld::MatchWorld()
{
    EXPECT_TRUE(OnlinePlayer::ComeOnline([this] { Step(); }));
    Pass(1);
}

bool MatchWorld::StartMatch(Peer& rival, int tableId)
{
    if (tableId == 2 || tableId == 3 || tableId == 4) {
        rival.TableMode = QStringList{"OnlineTurbo", "OnlineStandardMatch", "VisibleMatch"}[tableId - 2];
        rival.Variant = QStringList{"1TM", "1RM", "1VM"}[tableId - 2];
    }
    rival.Search();
    PassUntil([&] { return rival.IsInRoom(); });
    OnlinePlayer::Search(tableId);
    return PassUntil([] { return Seats::InTurn() != 0; }, 15);
}

bool MatchWorld::PlayUntil(const std::function<bool()>& isTrue, float atMost)
{
    return PassUntil(
        [&] {
            if (isTrue())
                return true;
            OnlinePlayer::Tap();
            return false;
        },
        atMost);
}

int MatchWorld::Coins()
{
    return core.Get<Credit>().Value;
}

QString MishapWorld::PlayWithMishap(int seed)
{
    std::mt19937 chance(static_cast<unsigned>(seed));
    const auto draw = [&](int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); };
    const auto me = BackendService::LocalId();
    const auto terms = TableCatalogue::WithId(1 + draw(3));
    Peer rival("rival" + QString::number(seed), Port());
    rival.TableMode = QStringList{"OnlineQuickMatch", "OnlineTurbo", "OnlineStandardMatch"}[terms.Id - 1];
    rival.Variant = QStringList{"1QM", "1TM", "1RM"}[terms.Id - 1];
    rival.WantedSeat = 1 + draw(2);
    Rooms.Chance.seed(static_cast<unsigned>(seed));
    Rooms.Incoming = Rooms.Outgoing = {};
    LeaveGamePenalty::Clear();
    core.Replace<Credit>(100'000);

    const auto mine = [&] { return Rooms.ConnectionOf(me); };
    const auto theirs = [&] { return Rooms.ConnectionOf(rival.Id); };
    const auto lose = [&](std::initializer_list<int> codes) {
        Rooms.Incoming
            = [=, codes = QList<int>(codes)](const QString& id, auto& message) { return id != me || !codes.contains(message.keyCode); };
    };
    const auto push = [&](const Local::Records::Properties& changes) { Rooms.PushToRoomOf(me, changes); };
    const std::vector<std::pair<const char*, std::function<void()>>> mishaps{
        {"my link is closed", [&] { Rooms.Links.Close(mine()); }},
        {"my link falls silent", [&] { Rooms.Links.Silence(mine()); }},
        {"I get an unknown message", [&] { Rooms.Links.SendBatch(mine(), QByteArray::fromHex("0000000000000000 02 0300")); }},
        {"I get half a batch", [&] { Rooms.Links.SendBatch(mine(), QByteArray::fromHex("0000000000000000 40 6e11")); }},
        {"my requests get no answer",
            [&] {
                lose({1, 3, 302});
            }},
        {"I am paused", [&] { SceneObject::PauseAll(true), SceneObject::PauseAll(false); }},
        {"I give up",
            [&] { game.Count<Player>() > 0 ? BackButtonManager::instance().QuitGame() : PhotonMatchmakingView::instance().Exit(); }},
        {"the server is updated",
            [&] {
                Rooms.Links.Send(mine(), {"", "", "", "Global", VlmKeyCodes::ServerIsPaused});
            }},
        {"the overlay is on and my link is closed",
            [&] {
                push({{"GlobalLoading", "On"}}), Step(2), Rooms.Links.Close(mine());
            }},
        {"the rival's link is closed", [&] { Rooms.Links.Close(theirs()); }},
        {"the rival's link falls silent", [&] { Rooms.Links.Silence(theirs()); }},
        {"the rival leaves", [&] { rival.Leave(); }},
        {"the rival marks a result that there is not and leaves",
            [&] {
                rival.Send({"WinnerCreated_" + rival.Id + "¶Seen", "Request", "", "Global", VlmKeyCodes::UpdateRoomProperties}),
                    rival.Leave();
            }},
        {"the rival stops playing", [&] { rival.Plays = false; }},
        {"the rival moves my cards", [&] { rival.SendInRoom(3, "4-1"), rival.SendInRoom(17, "1-2-3-4-5-6-7-8"); }},
        {"the cards are pushed twice",
            [&] {
                push({{"cardsData", Rooms.RoomPropertiesOf(me).value("cardsData")}});
            }},
        {"a push can't be read",
            [&] {
                push({{"scores", "1-x|"}, {"RoundHand", ""}});
            }},
    };
    const auto& [name, happen] = mishaps[static_cast<std::size_t>(seed) % mishaps.size()];
    const auto moment = static_cast<float>(draw(2) == 0 ? draw(900) : draw(4000)) / 100;
    const auto rivalComesAt = draw(2) == 0 ? 0.f : 3.f;

    // What the rival would make of it as a client with clocks.
    enum { Open, Won, Lost } rivalsVerdict = Open;
    bool hasStalled = false;
    rival.OnMessage = [&](const VlmNetworkMessage& message) {
        hasStalled = !rival.Plays && !rival.NextMove().isEmpty();
        if (message.keyCode == VlmKeyCodes::OnPlayerLeftRoom && rivalsVerdict == Open)
            rivalsVerdict = hasStalled ? Lost : Won;
    };

    int localSeat = 0, starts = 0;
    bool isBotMatch = false, hasSeenResult = false;
    QString winners;
    const auto started = game.Listen<Added<StartGame>>([&] {
        ++starts;
        localSeat = Seats::Local();
        isBotMatch = core.Is<OnlineMatchVsBot>();
    });
    OnlinePlayer::Search(terms.Id);
    const auto begin = Clock::Now();
    bool hasSearched = false, hasHappened = false;
    const auto isOver = PlayUntil(
        [&] {
            if (Clock::Now() - begin >= rivalComesAt && !std::exchange(hasSearched, true))
                rival.Search();
            if (Clock::Now() - begin >= moment + frame * 2 && !std::exchange(hasHappened, true))
                happen();
            if (isBotMatch)
                Players::TapAsLocal();
            if (game.Count<Winner>() > 0)
                winners = OnlinePlayer::Winners();
            hasSeenResult |= game.Is<GameFinish>();
            return hasHappened && hasSearched && OnlinePlayer::IsFree() && !core.Is<GlobalLoading>();
        },
        2000);
    Pass(12);
    rival.OnMessage = {};
    rival.Vanish();
    Step(2);

    const auto fault
        = [&, name = name](const QString& what) { return QString("seed %1, %2 at %3 s: %4").arg(seed).arg(name).arg(moment).arg(what); };
    if (!isOver || !OnlinePlayer::IsFree())
        return fault("the player does not get back to the menu");
    const auto hasWon = winners == QString::number(localSeat);
    if (const auto due = starts == 0 ? 0 : (hasWon ? terms.WinReward : 0) - terms.EntryCoin; starts > 1 || Coins() - 100'000 != due)
        return fault(QString("%1 coins in place of %2").arg(Coins() - 100'000).arg(due));
    ++(starts == 0 ? BrokenOffSearches : Matches);
    if (winners.size() != starts)
        return fault("the winners are '" + winners + "'");
    if (starts == 0 || isBotMatch)
        return {};

    const auto totals = rival.Room.value("TotalScore").split('-');
    const auto lead = totals.value(rival.Seat - 1).toInt() - totals.value(2 - rival.Seat).toInt();
    if (hasSeenResult != rival.HasSeenResult()) {
        ++ResultsSeenByOneSide;
        return {};
    }
    // Equal totals count as a win on both sides.
    if (hasSeenResult)
        return hasWon == (lead <= 0) ? QString() : fault("the winner is not the one with the higher total");
    return hasWon != (rivalsVerdict == Won) ? QString() : fault(hasWon ? "both have won" : "nobody has won");
}
