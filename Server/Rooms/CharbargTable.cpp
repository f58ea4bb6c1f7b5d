/*
 * Keeps one round as a position for each card, from which the possible captures and the card
 * points are worked out when needed. Sweeps are counted separately, during captures. A turn is a
 * successful Drop, followed by a Take if the dropped card can take anything, because captures are
 * judged against the card dropped last. The caller deals new hands when both are empty, and gives
 * away the rest of the table before it reads the final scores.
 */
#include "Server/Rooms/CharbargTable.h"

#include <algorithm>
#include <bitset>
#include <numeric>
#include <QStringList>
#include <span>

namespace Local {

namespace {

constexpr int deckSize = 52;
constexpr int jack = 11;
constexpr int queen = 12;
constexpr int king = 13;
constexpr int takingSum = 11;
constexpr int twoOfClubs = 2;
constexpr int tenOfDiamonds = 23;
constexpr int mostSweeps = 5;

int RankOf(int card)
{
    // For example, card 23 gives 22 % 13 + 1 = 10, and card 26 gives 25 % 13 + 1 = 13, a King.
    return (card - 1) % 13 + 1;
}

int CountRank(std::span<const int> cards, int rank)
{
    return static_cast<int>(std::ranges::count(cards, rank, RankOf));
}

} // namespace

CharbargTable::CardIds CharbargTable::Shuffle(std::mt19937& random)
{
    CardIds deck(deckSize);
    std::iota(deck.begin(), deck.end(), 1);
    // The constructor deals cards 0 to 7 to the two hands, so the next four land on the table. The
    // span views the deck itself, so the loop's condition sees each new shuffle.
    const auto table = std::span(deck).subspan(8, 4);
    do
        std::ranges::shuffle(deck, random);
    while (CountRank(table, jack) > 0 || CountRank(table, queen) > 1 || CountRank(table, king) > 1);
    return deck;
}

CharbargTable::CharbargTable(CardIds deck) : _deck(std::move(deck))
{
    DealHands();
    Deal({Place::OnTable});
}

void CharbargTable::DealHands()
{
    ++_hand;
    Deal({Place::InHand, 1});
    Deal({Place::InHand, 2});
}

void CharbargTable::Deal(Position to)
{
    // A deck of 52 lasts for the first 12 cards and five more pairs of hands. Dealing beyond its
    // end throws, so check IsLastHand first.
    for (int i = 0; i < 4; ++i)
        _positions.at(_deck.at(_dealt++)) = to;
}

bool CharbargTable::Drop(int seat, int card)
{
    // The range check must come first, because the card number is used as an index.
    if (card < 1 || card > deckSize || _positions[card] != Position{Place::InHand, seat})
        return false;
    _positions[card] = {Place::OnTable};
    _dropped = card;
    return true;
}

bool CharbargTable::Take(int seat, CardIds cards)
{
    // IsCapture needs sorted cards for its subset test.
    std::ranges::sort(cards);
    if (!IsCapture(cards))
        return false;
    // The cards must move before SweepsFor runs, because it checks whether the table is empty now.
    _positions[_dropped] = {Place::Won, seat};
    for (const auto card : cards)
        _positions[card] = {Place::Won, seat};
    // With four sweeps, a Jack that scores two more still ends at five.
    _sweeps[seat] = std::min(_sweeps[seat] + SweepsFor(cards), mostSweeps);
    _lastTaker = seat;
    return true;
}

void CharbargTable::GiveRestToLastTaker()
{
    for (const auto card : CardsAt({Place::OnTable}))
        _positions[card] = {Place::Won, _lastTaker};
}

CharbargTable::CardIds CharbargTable::CardsAt(Position position) const
{
    CardIds cards;
    for (int card = 1; card <= deckSize; ++card)
        if (_positions[card] == position)
            cards.push_back(card);
    return cards;
}

int CharbargTable::CountInHands() const
{
    return static_cast<int>(std::ranges::count(_positions, Place::InHand, &Position::Where));
}

CharbargTable::CardIds CharbargTable::TakeableCards() const
{
    const auto rank = RankOf(_dropped);
    // A King or Queen takes only its own rank. For number cards, Jacks pass this filter too, but
    // their rank of 11 makes every sum too high.
    const auto canBeTaken = [&](int card) { return rank > jack ? RankOf(card) == rank : RankOf(card) <= jack; };
    auto cards = CardsAt({Place::OnTable});
    std::erase_if(cards, [&](int card) { return card == _dropped || !canBeTaken(card); });
    return cards;
}

bool CharbargTable::CanDroppedCardTake() const
{
    const auto rank = RankOf(_dropped);
    if (rank >= jack)
        return !TakeableCards().empty();
    std::bitset<takingSum + 1> sums;
    sums.set(rank);
    // Bit n is set if the dropped card and some of the cards seen so far add up to n. Dropping a 4
    // on 2 and 5 gives {4}, {4, 6}, then {4, 6, 9, 11}. Sums above 11 are shifted out.
    for (const auto card : TakeableCards())
        sums |= sums << RankOf(card);
    return sums[takingSum];
}

bool CharbargTable::IsCapture(const CardIds& sortedCards) const
{
    const auto takeable = TakeableCards();
    // Takeable cards are distinct, so a card that is listed twice also fails this test.
    if (sortedCards.empty() || !std::ranges::includes(takeable, sortedCards))
        return false;
    const auto rank = RankOf(_dropped);
    // A Jack must take everything it can, not a selection.
    if (rank == jack)
        return sortedCards == takeable;
    if (rank > jack)
        return sortedCards.size() == 1;
    return std::transform_reduce(sortedCards.begin(), sortedCards.end(), rank, std::plus(), RankOf) == takingSum;
}

/// Returns the number of sweeps that a capture scores. A capture that empties the table is one sweep, with these exceptions:
///
/// - A capture with the last card of a round never scores a sweep.
/// - A Jack that takes only another Jack scores two sweeps. Any other capture with a Jack scores none.
int CharbargTable::SweepsFor(const CardIds& taken) const
{
    const auto isTableEmpty = CardsAt({Place::OnTable}).empty();
    const auto endsRound = IsLastHand() && AreHandsEmpty();
    if (!isTableEmpty || endsRound)
        return 0;
    if (RankOf(_dropped) != jack)
        return 1;
    const auto isLoneJack = taken.size() == 1 && RankOf(taken[0]) == jack;
    return isLoneJack ? 2 : 0;
}

CharbargTable::Tally CharbargTable::TallyOf(int seat) const
{
    Tally tally;
    for (const auto card : CardsAt({Place::Won, seat})) {
        tally.Aces += RankOf(card) == 1;
        tally.Jacks += RankOf(card) == jack;
        tally.Clubs += card <= king;
        tally.TenOfDiamonds += card == tenOfDiamonds;
        tally.TwoOfClubs += card == twoOfClubs;
    }
    return tally;
}

int CharbargTable::Score(int seat) const
{
    const auto tally = TallyOf(seat);
    // There are 13 clubs, so only one player can have seven. Fewer score nothing.
    const auto pointsForClubs = tally.Clubs >= 7 ? 7 : 0;
    return tally.Aces + tally.Jacks + pointsForClubs + 3 * tally.TenOfDiamonds + 2 * tally.TwoOfClubs + 5 * _sweeps[seat];
}

QString CharbargTable::CardsData() const
{
    std::string text;
    for (int card = 1; card <= deckSize; ++card) {
        // Cards in the deck or on the table have seat 0, so the ten of diamonds on the table is
        // written as "23-0-1".
        const auto [where, seat] = _positions[card];
        text += std::to_string(card) + '-' + std::to_string(seat) + '-' + std::to_string(static_cast<int>(where)) + '|';
    }
    text.pop_back();
    return QString::fromStdString(text);
}

QString CharbargTable::Scores() const
{
    QStringList seats;
    for (const auto seat : {1, 2}) {
        const auto tally = TallyOf(seat);
        QStringList fields;
        for (const auto field : {tally.Aces, tally.Jacks, tally.Clubs, tally.TenOfDiamonds, tally.TwoOfClubs, _sweeps[seat], Score(seat)})
            fields += QString::number(field);
        seats += fields.join('-');
    }
    return seats.join('|');
}

} // namespace Local
