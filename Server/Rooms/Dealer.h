#pragma once

#include "Platform/Realtime/Records.h"
#include "Server/Rooms/CharbargTable.h"

#include <functional>
#include <optional>

namespace Local {

/// Runs one match of Charbarg: the turns, the updates for the players, and the pauses in which the clients show these updates. The clients
/// enforce the time limit of a turn. This class also measures the time, so that it can ignore late moves, and report which player is late.
class Dealer {
public:
    /// The rules of a match. They depend on the mode of the table. The room's property "GameVariant" ends with the suffix of this mode,
    /// such as "TM" for a turbo match.
    struct Rules {
        /// If true, the match continues until a player has more than 63 points in total. Otherwise it has one round.
        bool IsLong = false;
        double TurnTime = 20;
        /// Seconds added to a turn when a card is dropped, so that the player has time to take cards.
        double TimeAfterDrop = 3;

        static Rules Of(const QString& variant);
    };
    struct Service {
        std::function<void(const Records::Properties& changes)> UpdateRoom;
        /// Runs the action after a delay, unless a player has left by then. The action uses the dealer, so it must not run after the
        /// dealer has been destroyed.
        std::function<void(double seconds, std::function<void()> action)> After;
        /// Runs the action as soon as the client in this seat has answered a ping, unless a player has left by then. A client that stays
        /// silent is disconnected.
        std::function<void(int seat, std::function<void()> action)> WhenReachable;
        std::function<CharbargTable::CardIds()> NewDeck;
        std::function<double()> Now;
    };

    Dealer(Service service, int opener, Rules rules);

    /// Starts the match. Later calls have no effect.
    void Begin();
    /// Makes a move. `cards` is either one card from the hand, or the dropped card followed by the cards that it takes. Invalid moves are
    /// ignored.
    void Move(int seat, const CharbargTable::CardIds& cards);
    /// Returns the seat of the player who has exceeded the time limit of their turn by several seconds, or 0.
    int LateSeat() const;
    /// Returns whether the winner's client has received the final score, but the result hasn't been published yet.
    bool IsDecided() const { return _isDecided; }
    void PublishResult();

private:
    enum class ExpectedMove { Nothing, Drop, Pick };

    void DealRound();
    void Drop(int card);
    void AskForPick();
    void Take(const CharbargTable::CardIds& cards);
    void PassTurn(Records::Properties changes);
    void StartClock();
    void FinishRound();
    void FinishMatch();
    QString Totals() const;

    Service _service;
    int _opener;
    Rules _rules;

    std::optional<CharbargTable> _table;
    ExpectedMove _expectedMove = ExpectedMove::Nothing;
    int _round = 0;
    int _seatToMove = 0;
    double _turnEndsAt = 0;
    std::array<int, 2> _totals{};
    bool _isDecided = false;
};

} // namespace Local
