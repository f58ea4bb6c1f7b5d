#pragma once

#include "Features/Online/OnlineFeatures/NetworkFigures.h"
#include "Tests/Harness/MatchWorld.h"

/// Matches against a `Peer` in which something breaks. Each gives what went wrong, or nothing.
class MishapWorld : public MatchWorld {
public:
    struct Plan {
        QString Mishap;
        /// Seconds after the search began, or after the last card of the first round was dropped.
        float Moment = 0;
        bool IsAfterLastCard = false;
        int TableId = 1;
        int RivalsSeat = 1;
        /// Who comes first makes the room.
        bool RivalComesLate = false;
    };

    QString Play(const Plan& plan);
    /// The kinds of mishap take turns; all else is drawn from the seed.
    QString PlayWithMishap(int seed);
    int CountKinds() { return static_cast<int>(Mishaps().size()); }

    int Matches = 0;
    int BrokenOffSearches = 0;
    /// The player has seen the server's result.
    int PlayedOut = 0;
    /// Played to equal totals, which by the rules both players win.
    int Ties = 0;

private:
    struct Mishap {
        const char* Name;
        std::function<void()> Happen;
        bool IsBeforeSearch = false;
    };
    /// What the player's device has made of it.
    struct Course {
        int Starts = 0;
        int Seat = 0;
        bool IsAgainstBot = false;
        bool HasSeenResult = false;
        QString Winners;
        bool IsOver = false;
    };

    std::vector<Mishap> Mishaps();
    void SeatRival(const Plan& plan);
    Course Follow(const Plan& plan);
    QString Judge(const Plan& plan, const Course& course);
    bool IsLastCardDropped() const;
    void MendAll();

    // The tools of the mishaps.

    int MyLink() const;
    int RivalsLink() const { return Rooms.ConnectionOf(_rival->Id); }
    void Push(const Records::Properties& changes);
    /// The message is lost if `change` says false.
    void ChangeWhatIGet(std::function<bool(VlmNetworkMessage&)> change);
    void ChangeWhatISend(std::function<bool(VlmNetworkMessage&)> change);

    void TestBody() override { }

    NetworkFigures _ping;
    std::optional<Peer> _rival;
    int _rivals = 0;
    /// A peer has no clocks. As a client he wins when the player leaves, unless his own time is running out.
    bool _hasRivalWonByLeave = false;
};
