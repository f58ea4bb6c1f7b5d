#pragma once

#include <array>
#include <QString>
#include <random>
#include <vector>

namespace Local {

constexpr int OtherSeat(int seat)
{
    return 3 - seat;
}

/// The cards and rules of one round of Charbarg. Cards are numbered from 1 to 52: clubs, diamonds, hearts and spades, each from Ace to
/// King. The seats are 1 and 2.
class CharbargTable {
public:
    using CardIds = std::vector<int>;

    /// Returns a shuffled deck. The first cards on the table include no Jack, at most one Queen and at most one King.
    static CardIds Shuffle(std::mt19937& random);

    /// Deals the first hands and the first cards on the table.
    explicit CharbargTable(CardIds deck);

    // These functions make a move, or change nothing and return false if the cards don't allow it. The caller must check whose turn it is.

    bool Drop(int seat, int card);
    /// Takes these cards with the card that was dropped last.
    bool Take(int seat, CardIds cards);

    bool CanDroppedCardTake() const;
    bool AreHandsEmpty() const { return CountInHands() == 0; }
    bool AreHandsFull() const { return CountInHands() == 8; }
    bool IsLastHand() const { return _dealt == _deck.size(); }
    void DealHands();
    /// Gives the cards that are left on the table to the player who made the last capture.
    void GiveRestToLastTaker();

    int Dropped() const { return _dropped; }
    int Hand() const { return _hand; }
    int Score(int seat) const;
    /// Returns "card-seat-place" for each card, separated by "|". The place is the numeric value of a `Place`.
    QString CardsData() const;
    /// Returns "aces-jacks-clubs-tenOfDiamonds-twoOfClubs-sweeps-score" for each seat, separated by "|".
    QString Scores() const;

private:
    enum class Place { Deck, OnTable, InHand, Won };
    struct Position {
        Place Where = Place::Deck;
        int Seat = 0;

        friend bool operator==(const Position&, const Position&) = default;
    };
    struct Tally {
        int Aces = 0;
        int Jacks = 0;
        int Clubs = 0;
        int TenOfDiamonds = 0;
        int TwoOfClubs = 0;
    };

    void Deal(Position to);
    CardIds CardsAt(Position position) const;
    int CountInHands() const;
    /// Returns the cards on the table that the dropped card might take. Doesn't check which of them add up to 11 with the dropped card.
    CardIds TakeableCards() const;
    bool IsCapture(const CardIds& sortedCards) const;
    int SweepsFor(const CardIds& taken) const;
    Tally TallyOf(int seat) const;

    CardIds _deck;
    std::size_t _dealt = 0;
    /// Indexed by card, beginning at 1.
    std::array<Position, 53> _positions{};
    /// Indexed by seat, beginning at 1.
    std::array<int, 3> _sweeps{};
    int _hand = 0;
    int _dropped = 0;
    int _lastTaker = 1;
};

} // namespace Local
