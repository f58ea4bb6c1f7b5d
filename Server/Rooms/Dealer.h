#pragma once

#include "Platform/Realtime/Records.h"
#include "Server/Rooms/CharbargTable.h"

#include <functional>
#include <optional>

namespace Local {

/// Leads one match of Charbarg: whose turn it is, what the players are told, and the pauses that their screens need.
/// The turn clocks are the clients'; this one only tells who was late if one of them leaves.
class Dealer {
public:
    /// The variant that both players have asked for ends with one of these.
    struct Rules {
        /// The match goes on until one total is above 63. At other tables it has one round.
        bool IsLong = false;
        double TurnTime = 20;
        /// How much longer a turn lasts after the drop, so that there is time to take cards.
        double TimeAfterDrop = 3;

        static Rules Of(const QString& variant);
    };
    struct Service {
        std::function<void(const Records::Properties& changes)> UpdateRoom;
        /// Must drop the action if the dealer is gone by then.
        std::function<void(double seconds, std::function<void()> action)> After;
        /// Acts once this seat has shown that it still listens, or never.
        std::function<void(int seat, std::function<void()> action)> WhenReachable;
        std::function<CharbargTable::CardIds()> NewDeck;
        std::function<double()> Now;
    };

    Dealer(Service service, int opener, Rules rules);

    /// Only the first call counts.
    void Begin();
    /// One card of the hand, or the dropped card and those that it takes. What does not fit is ignored.
    void Move(int seat, const CharbargTable::CardIds& cards);
    /// The seat whose time has run out by any clock; 0 if none.
    int LateSeat() const;
    /// The match is won, and only the players' screens aren't ready for the result yet.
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
