/*
 * Keeps this device's copy of a match in line with the room server, which decides the turn, cards
 * and scores. Each change of the room's properties is passed to the systems whose keys it
 * contains, and they write the values into components. In the other direction, a tap marks a card
 * with `ChosenForCollect`, and that change may send a move. The systems are registered in the
 * order in which they depend on each other. When the player leaves the room, the final scores come
 * from the departure event instead.
 */
#include "Features/Online/MirrorOnlineFeature/MirrorOnlineFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/ChallengeProgress.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<MirrorOnlineFeature> registration;

static bool IsUnfinishedMatchOfPeople()
{
    // A `Winner` ends the updates, so properties that arrive after the match can't change its
    // result on this device.
    return GameModes::CurrentGame() == TypeOfGame::Charbarg && !GameModes::IsOfflineOrBot() && game.Count<Winner>() == 0;
}

static bool IsServerTable()
{
    return IsUnfinishedMatchOfPeople() && VelloranMirror::InRoom();
}

/// Sets the `Turn` component on a seat as soon as both seats exist. The server can report the turn before the match has started on this
/// device.
static Routine GiveTurnOnceSeated(int seat, QString room)
{
    // Being in a room is checked first, because the room's name can't be read otherwise. Comparing
    // the name stops a wait that began in one room from giving out the turn in the next. `room` is
    // passed by value, because the routine outlives its caller.
    const auto isStillAtTable = [room] { return IsServerTable() && VelloranMirror::CurrentRoom()->Name == room; };
    const auto areSeatsTaken = [] { return Seats::SeatOf(1) && Seats::SeatOf(2); };
    co_await Until([=] { return !isStillAtTable() || areSeatsTaken(); });
    // The wait also ends when the player leaves the table, so this must be checked again before
    // the seats are used.
    if (!isStillAtTable())
        co_return;
    // The turn is taken away before it is given, so that only one seat has it, and so that `Turn`
    // is added anew even if the same seat keeps it.
    game.Holder<Turn>().Remove<Turn>();
    Seats::SeatOf(seat).Add<Turn>();
}

static void UpdateTurnWhenOnRoomProperties_Mirror_System()
{
    if (const auto seat = RoomTable::Number("Turn"))
        GiveTurnOnceSeated(seat == 1 ? 1 : 2, VelloranMirror::CurrentRoom()->Name).Detach();
}

static void UpdateHandRoundWhenOnRoomProperties_Mirror_System()
{
    if (const auto hand = RoomTable::Number("RoundHand"))
        game.Replace<CurrentRoundHand>(*hand);
}

static void UpdateRoundWhenOnRoomProperties_Mirror_System()
{
    if (const auto round = RoomTable::Number("Round"))
        game.Replace<CurrentRound>(*round);
}

static void SetScores(GameEntity seat, const std::array<int, 7>& scores)
{
    // The order of the numbers is fixed by the room's text. For example, 2, 1, 5, 1, 0, 1, 9 means
    // two aces, one jack, five clubs, the ten of diamonds but not the two of clubs, one sweep and
    // a score of 9.
    const auto [aces, jacks, clubs, tenOfDiamonds, twoOfClubs, sweeps, score] = scores;
    seat.Replace<AcesCollectedThisRound>(aces);
    seat.Replace<JacksCollectedThisRound>(jacks);
    seat.Replace<ClubsCollectedThisRound>(clubs);
    seat.Set<TenOfDiamondsCollectedThisRound>(tenOfDiamonds != 0);
    seat.Set<TwoOfClubsCollectedThisRound>(twoOfClubs != 0);
    const auto isLocal = seat == Seats::SeatOf(Seats::LocalId());
    const auto sweepsSinceRoundReset = Tallies::TallyOf<SoorsCollectedThisRound>(seat);
    // The server sends the total of sweeps again with every score. Only a higher total counts: if
    // the tally is 1, another 1 changes nothing, while a 2 is stored and reported to the
    // challenges as 2, not as the increase.
    if (sweeps > sweepsSinceRoundReset) {
        seat.Replace<SoorsCollectedThisRound>(sweeps);
        if (isLocal)
            ChallengeProgress::CountOnlineSweep(sweeps);
    }
    seat.Replace<CurrentScore>(score);
    if (isLocal)
        ChallengeProgress::CountScores(aces, clubs);
}

static void ShowScores(const QString& scores)
{
    const auto scoresOfSeats = scores.split('|');
    // `value` gives an empty text if a seat's part is missing. Both parts are read before either
    // is applied, so the two seats can't show scores from different updates.
    const auto firstSeatScores = WholeNumbers<7>(scoresOfSeats.value(0));
    const auto secondSeatScores = WholeNumbers<7>(scoresOfSeats.value(1));
    if (!firstSeatScores || !secondSeatScores)
        return;
    SetScores(Seats::SeatOf(1), *firstSeatScores);
    SetScores(Seats::SeatOf(2), *secondSeatScores);
}

static void ShowTotals(const QString& totals)
{
    // The first number belongs to seat 1 and the second to seat 2. Unless both can be read, the
    // old totals stay.
    const auto ofSeats = WholeNumbers<2>(totals);
    if (!ofSeats)
        return;
    Seats::SeatOf(1).Replace<TotalScore>(ofSeats->front());
    Seats::SeatOf(2).Replace<TotalScore>(ofSeats->back());
}

static void UpdateScoreWhenOnRoomProperties_Mirror_System()
{
    ShowScores(RoomTable::Text("scores"));
}

static void CreateTotalScoreWhenOnRoomProperties_Mirror_System()
{
    ShowTotals(RoomTable::Text("TotalScore"));
}

/// Applies the last received scores when the player leaves the room, because they may not have been applied yet. If they are the final
/// scores of the match, they determine the winner. They are read from `OnLeftRoom`, because the room's own properties are no longer
/// available.
static void ShowFinalScoresSystem(CoreEntity departure)
{
    const auto& room = departure.Get<OnLeftRoom>().Properties;
    ShowScores(room["scores"].toString());
    // "FinalScore" takes precedence. Without it, the last "TotalScore" is used.
    ShowTotals(room[room.contains("FinalScore") ? "FinalScore" : "TotalScore"].toString());
}

static bool IsCardOfServerTable(GameEntity card)
{
    return card.Has<Card>() && IsServerTable();
}

static bool IsTableUpdate(CoreEntity update)
{
    return update.Has<OnRoomPropertiesUpdated>() && IsServerTable();
}

// The keys are named arrays because a string literal can't be a template argument of
// `UpdatesAnyOf`.
static constexpr char turnKey[] = "Turn";
static constexpr char stateKey[] = "GameState";
static constexpr char cardsKey[] = "cardsData";
static constexpr char handKey[] = "RoundHand";
static constexpr char roundKey[] = "Round";
static constexpr char scoresKey[] = "scores";

template <const char*... Keys>
static bool UpdatesAnyOf(CoreEntity update)
{
    // True if at least one of the keys has changed. With `turnKey` and `stateKey`, an update of
    // "GameState" alone is enough.
    return (HasChanged(update, Keys) || ...) && IsServerTable();
}

MirrorOnlineFeature::MirrorOnlineFeature() : Feature("MirrorOnlineFeature")
{
    using RoomUpdate = Added<OnRoomPropertiesUpdated>;
    using SeatsReadyForFirstScores = Added<StartGame>;
    // `IsServerTable` can't be used here, because the player is no longer in the room when
    // `OnLeftRoom` arrives.
    const auto hasSeatsForFinalScores = [](CoreEntity) { return IsUnfinishedMatchOfPeople() && Seats::SeatOf(1); };

    React<Added<Clicked>, AddChosenForCollectWhenOnCardClicked_Mirror_System>(IsCardOfServerTable);
    React<RoomUpdate, RemoveChosenForCollectWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<turnKey, stateKey>);
    React<RoomUpdate, AddChosenForCollectOnRoomPropertiesUpdated_Mirror_System>(UpdatesAnyOf<stateKey>);
    React<RoomUpdate, UpdateTurnWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<turnKey>);
    // Must come before the positions are read. Otherwise the first "cardsData" would find no cards
    // and be ignored.
    React<RoomUpdate, CreateCardWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<cardsKey>);
    React<Changed<ChosenForCollect>, ProcessWhenOnCardClicked_Mirror_System>(IsCardOfServerTable);
    React<RoomUpdate, CreateMirrorPositinWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<cardsKey>);
    React<Added<MirrorPosition>, ProcessCardWhenMirrorPosition_Mirror_System>();
    // Count the captures here. `CollectFeature` has already run in this frame, and would only count them in the next one, when the last
    // cards of a round have already been removed.
    React<Added<WonByPlayerCard>, UpdateCollectedCardNumWhenWonByPlayerSystem>(IsCardOfServerTable);
    React<Added<WonByPlayerCard>, ChallengeProgress::CountOnlineCaptureSystem>(IsCardOfServerTable);
    // Runs on every update, because it depends on "Turn", "GameState" and "DropedId" together. It
    // also looks up who holds each card, so the new positions must already be stored.
    React<RoomUpdate, MarkWhatCanBePlayed_Mirror_System>(IsTableUpdate);
    React<RoomUpdate, UpdateHandRoundWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<handKey>);
    React<RoomUpdate, UpdateRoundWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<roundKey>);
    React<RoomUpdate, UpdateScoreWhenOnRoomProperties_Mirror_System>(UpdatesAnyOf<scoresKey>);
    React<RoomUpdate, CreateTotalScoreWhenOnRoomProperties_Mirror_System>(IsTableUpdate);
    React<Added<OnLeftRoom>, ShowFinalScoresSystem>(hasSeatsForFinalScores);
    // Reads the scores again at the start, because an update may have come before the seats
    // existed.
    React<SeatsReadyForFirstScores, UpdateScoreWhenOnRoomProperties_Mirror_System>();
}
