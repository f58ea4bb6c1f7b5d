/*
 * Drives the app's own services and a `Peer` through online matches. `OnlinePlayer` logs in,
 * searches and taps cards one at a time, and reads the game's entities back as text in the format
 * that the room server uses. `MatchWorld` builds on it: the constructor logs in, `StartMatch`
 * brings both players into one room, and `PlayUntil` repeats single taps until a condition holds.
 */
#include "Tests/Harness/MatchWorld.h"

#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Online/DisconnectFeature/DisconnectView.h"
#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateService.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

bool OnlinePlayer::LogInWithCoins(const std::function<void()>& step)
{
    PhotonMatchmakingView::instance();
    PhotonAuthenticateService::instance();
    DisconnectView::instance();
    BackButtonManager::instance().Menu = &MenuClass::instance();
    const auto isReady = [] { return core.Has<GameVariant>() && core.Is<InternetAvailable>() && VelloranMirror::IsEstablished(); };
    for (int frames = 0; frames < 2000 && !isReady(); ++frames)
        step();
    // Set after the wait, so that it replaces whatever the login has put there.
    core.Replace<Credit>(1'000'000);
    return isReady();
}

void OnlinePlayer::SearchForMatch(int tableId)
{
    auto* table = new GameModeVeiw(&TablesSevice::instance());
    table->SetId(tableId);
    InputService::OnOnlineGameClickedSystem();
    table->ChoseMe();
    InputService::OnJoinRoomClickedSystem();
}

void OnlinePlayer::TapTowardsMove(const Players::Fingers& fingers)
{
    if (!VelloranMirror::InRoom() || !Seats::IsLocalInTurn())
        return;
    Records::Properties room;
    for (const auto& [key, value] : std::as_const(VelloranMirror::CurrentRoom()->customProperties).asKeyValueRange())
        room[key] = value.toString();
    // The first id is the card to play, the rest are those to collect. For "17-3-4" the first call
    // taps 17; once the state is "ShouldPick", 17 is taken off and later calls tap 3, then 4,
    // unless 17 is a jack. In other states, a hand card that is already chosen means there is
    // nothing to tap.
    auto ids = Peer::NextMove(room, Seats::LocalId()).split('-');
    if (room["GameState"] == "ShouldPick") {
        if (Cards::FaceOf(ids.takeFirst().toInt()).Rank == Cards::Jack)
            return;
    } else if (!game.All<ChosenForCollect, InHandCard>().empty()) {
        return;
    }
    for (const auto& id : ids)
        if (const auto card = Cards::WithId(id.toInt()); card && !card.Is<ChosenForCollect>())
            return fingers.Tap(card);
}

QString OnlinePlayer::CardsData()
{
    QStringList entries;
    // An entry is id-seat-place, with place 0 for the deck, 1 for the table, 2 for a hand and 3
    // for won cards, so card 12 in the hand of seat 2 is "12-2-2". The tests are independent: a
    // card with two of these components gives two entries.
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

QString OnlinePlayer::Totals()
{
    return QString("%1-%2").arg(Seats::SeatOf(1).Get<TotalScore>().Score).arg(Seats::SeatOf(2).Get<TotalScore>().Score);
}

QString OnlinePlayer::WinnerSeats()
{
    QString seats;
    for (const auto seat : game.All<Winner>())
        seats += QString::number(seat.Get<Player>().PlayerId);
    return seats;
}

bool OnlinePlayer::IsIdleAtMenu()
{
    return core.Is<OnMainMenu>() && !core.Is<OpponentWanted>() && !VelloranMirror::InRoom() && game.Count<Player>() == 0
        && game.Count<Card>() == 0;
}

MatchWorld::MatchWorld()
{
    // EXPECT, because gtest's ASSERT macros can't be used in a constructor. A failed login is
    // reported, but the constructor goes on.
    EXPECT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
    RunFor(1);
}

void MatchWorld::Choose(Peer& rival, int tableId)
{
    if (tableId < 2 || tableId > 4)
        return;
    // Table 2 is index 0 of both lists, so table 3 gets "OnlineStandardMatch" and "1RM".
    rival.TableMode = QStringList{"OnlineTurbo", "OnlineStandardMatch", "VisibleMatch"}[tableId - 2];
    rival.Variant = QStringList{"1TM", "1RM", "1VM"}[tableId - 2];
}

bool MatchWorld::StartMatch(Peer& rival, int tableId)
{
    Choose(rival, tableId);
    rival.Search();
    // The peer must be in its room before the player searches, so that there is a room to join.
    RunUntil([&] { return rival.IsInRoom(); });
    OnlinePlayer::SearchForMatch(tableId);
    return RunUntil([] { return Seats::IdInTurn() != 0; }, 15);
}

bool MatchWorld::PlayUntil(const std::function<bool()>& isTrue, float atMost)
{
    const auto isTrueOrTap = [&] {
        if (isTrue())
            return true;
        OnlinePlayer::TapTowardsMove();
        return false;
    };
    return RunUntil(isTrueOrTap, atMost);
}

int MatchWorld::Coins()
{
    return core.Get<Credit>().Value;
}
