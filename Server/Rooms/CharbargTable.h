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

/// The cards of one round of Charbarg, and its rules. Cards are the numbers 1 to 52: clubs, diamonds, hearts and
/// spades, each from the Ace to the King. Seats are 1 and 2.
class CharbargTable {
public:
    using CardIds = std::vector<int>;

    /// The first cards on the table hold no Jack, at most one Queen and at most one King.
    static CardIds Shuffle(std::mt19937& random);

    /// Deals the first hand.
    explicit CharbargTable(CardIds deck);

    // Each says whether the move was allowed; if not, nothing has changed.

    bool Drop(int seat, int card);
    /// The card that was just dropped takes these.
    bool Take(int seat, CardIds cards);

    bool CanDroppedCardTake() const;
    bool AreHandsEmpty() const { return CountInHands() == 0; }
    bool AreHandsFull() const { return CountInHands() == 8; }
    bool IsLastHand() const { return _dealt == _deck.size(); }
    void DealHands();
    /// What is left on the table goes to who took last.
    void GiveRestToLastTaker();

    int Dropped() const { return _dropped; }
    int Hand() const { return _hand; }
    int Score(int seat) const;
    /// "card-seat-place" of every card, joined by "|".
    QString CardsData() const;
    /// Of both seats: aces, jacks, clubs, ten of diamonds, two of clubs, sweeps and score.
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
    /// The cards on the table that the dropped one could have a part in taking.
    CardIds TakeableCards() const;
    bool IsCapture(const CardIds& sortedCards) const;
    int SweepsFor(const CardIds& taken) const;
    Tally TallyOf(int seat) const;

    CardIds _deck;
    std::size_t _dealt = 0;
    /// By card, and by seat; the first of each is unused.
    std::array<Position, 53> _positions{};
    std::array<int, 3> _sweeps{};
    int _hand = 0;
    int _dropped = 0;
    int _lastTaker = 1;
};

} // namespace Local
