/*
 * Plays an online match against a simulated rival, lets one thing go wrong at a planned moment,
 * and returns what came out wrong, or an empty string. A seed is turned into a plan, the rival is
 * seated, the match is followed while notes are taken, and the notes are then judged against the
 * coins, the winners and the rival's own view. The mishaps work through links and hooks in `Rooms`
 * that stay changed until they are mended. Mending therefore ends each match, but only after the
 * judging, which still reads the rival.
 */
#include "Tests/Harness/MishapWorld.h"

#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <random>

static constexpr int coinsBeforeMishap = 100'000;

// The lambdas reach links and rival through `this` only when they run, so the list can be built
// before a rival is seated. The order counts: `PlayWithMishap` picks by index, so inserting an
// entry changes what a seed plays.
std::vector<MishapWorld::Mishap> MishapWorld::Mishaps()
{
    using Message = VlmNetworkMessage;
    constexpr auto beforeSearch = true;
    const auto getBytes = [this](const QByteArray& batch) { Rooms.Links.SendBatch(MyLink(), batch); };
    const auto delayPings = [this](double seconds) { Rooms.Links.PingDelay = seconds, Pass(30); };
    const auto tearRecords = [this](const QString& from, const QString& to) {
        ChangeWhatIGet([=](Message& message) { return message.content2.replace(from, to), true; });
    };
    // clang-format off
    return {
        {"my link is closed", [this] { Rooms.Links.Close(MyLink()); }},
        {"my link falls silent", [this] { Rooms.Links.Silence(MyLink()); }},
        {"I get an unknown message", [=] { getBytes(QByteArray::fromHex("0000000000000000 02 0300")); }},
        {"I get half a batch", [=] { getBytes(QByteArray::fromHex("0000000000000000 40 6e11")); }},
        {"I get too long a batch", [=] { getBytes(QByteArray(Framing::longestBatch + 1, 0)); }},
        {"my requests get no answer", [this] {
            ChangeWhatISend([](Message& message) { return !QList{1, 3, 302}.contains(message.keyCode); });
        }},
        {"I am paused", [] { SceneObject::PauseAll(true), SceneObject::PauseAll(false); }},
        {"I give up", [] {
            // Without players there is no table to quit yet, so giving up then means leaving the
            // matchmaking view.
            game.Count<Player>() > 0 ? BackButtonManager::instance().QuitGame() : PhotonMatchmakingView::instance().Exit();
        }},
        {"the server is updated", [this] { Rooms.Links.Send(MyLink(), {.keyCode = VlmKeyCodes::ServerIsPaused}); }},
        {"the overlay is on and my link is closed", [this] { Push({{"GlobalLoading", "On"}}), Step(2), Rooms.Links.Close(MyLink()); }},

        {"the rival's link is closed", [this] { Rooms.Links.Close(RivalsLink()); }},
        {"the rival's link falls silent", [this] { Rooms.Links.Silence(RivalsLink()); }},
        {"the rival leaves", [this] { _rival->Leave(); }},
        {"the rival marks a result that there is not and leaves", [this] {
            _rival->Send({.content = "WinnerCreated_" + _rival->Id + "¶Seen", .keyCode = VlmKeyCodes::UpdateRoomProperties});
            _rival->Leave();
        }},
        {"the rival stops playing", [this] { _rival->Plays = false; }},
        {"the rival moves my cards", [this] { _rival->SendInRoom(3, "4-1"), _rival->SendInRoom(17, "1-2-3-4-5-6-7-8"); }},

        {"every push comes twice", [this] {
            ChangeWhatIGet([this](Message& message) {
                if (message.keyCode == VlmKeyCodes::OnRoomPropertiesUpdate)
                    Rooms.Links.Send(MyLink(), message);
                return true;
            });
        }},
        {"a drop comes in one frame with what follows", [this] {
            // The lambda is mutable because `held` must last from call to call. A drop is kept
            // back; the next message for me first releases it and then passes, so the two travel
            // together. If that message is a drop too, it is held in turn.
            ChangeWhatIGet([this, held = std::optional<Message>()](Message& message) mutable {
                if (const auto drop = std::exchange(held, {}))
                    Rooms.Links.Send(MyLink(), *drop);
                if (message.content.contains("DropedId"))
                    held = message;
                return !held;
            });
        }},
        {"all keys are pushed at once", [this] {
            if (const auto all = Rooms.RoomPropertiesOf(BackendService::LocalId()); !all.isEmpty())
                Rooms.Links.Send(MyLink(), {.content = Records::Write(all), .keyCode = VlmKeyCodes::OnRoomPropertiesUpdate});
        }},
        {"a push can't be read", [this] { Push({{"scores", "1-x|"}, {"RoundHand", ""}}); }},

        {"the server does not greet", [this] {
            // The filter must be in place before the link is closed, or the greeting on a new link
            // would slip through.
            ChangeWhatIGet([](Message& message) { return message.keyCode != VlmKeyCodes::OnConnectedToServer; });
            Rooms.Links.Close(MyLink()), Step(3);
        }, beforeSearch},
        {"I can't make a room", [this] {
            ChangeWhatISend([](Message& message) {
                if (message.keyCode == VlmKeyCodes::CreateRoom)
                    message.content.clear();
                return true;
            });
        }, beforeSearch},
        {"my link breaks right behind the result", [=, this] {
            ChangeWhatIGet([=, this](Message& message) {
                // A copy of the result goes first and the torn bytes right behind it; the original
                // follows only after them. Without the copy the bytes would arrive ahead of the
                // result.
                if (message.content.contains("TotalScore"))
                    Rooms.Links.Send(MyLink(), message), getBytes("torn");
                return true;
            });
        }, beforeSearch},
        {"the ping is 600", [=] { delayPings(0.6); }, beforeSearch},
        {"the ping is 800", [=] { delayPings(0.8); }, beforeSearch},
        {"the rival has no identity", [this] { _rival->Identity.clear(); }, beforeSearch},
        {"the records have no seats", [=] { tearRecords("^id*", "^no*"); }, beforeSearch},
        {"my record has a foreign id", [=] { tearRecords(BackendService::LocalId() + "∩", "stranger∩"); }, beforeSearch},
    };
    // clang-format on
}

// One seed fixes both the plan and the chance in the rooms, so a reported seed can be played
// again. It must not be negative, since its remainder is an index.
QString MishapWorld::PlayWithMishap(int seed)
{
    std::mt19937 chance(static_cast<unsigned>(seed));
    // Takes a remainder because the results of standard distributions may differ between
    // libraries, while the numbers of `mt19937` are fixed by the standard.
    const auto draw = [&](int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); };
    // Before the deal, during the match, or around the result.
    const auto phase = draw(3);
    // The moment is drawn in hundredths: up to 8.99 s in phase 0, 39.99 s in phase 1, and 2.49 s
    // after the last card in phase 2. Braced initialisers run in order, so moving or adding a draw
    // changes what the seeds play.
    const Plan plan{
        .Mishap = Mishaps()[static_cast<std::size_t>(seed % CountKinds())].Name,
        .Moment = static_cast<float>(draw(phase == 0 ? 900
                          : phase == 1               ? 4000
                                                     : 250))
            / 100,
        .IsAfterLastCard = phase == 2,
        .TableId = 1 + draw(4),
        .RivalsSeat = 1 + draw(2),
        .RivalComesLate = draw(2) == 0,
    };
    Rooms.Chance.seed(static_cast<unsigned>(seed));
    const auto fault = Play(plan);
    return fault.isEmpty() ? fault : QString("seed %1, %2").arg(seed).arg(fault);
}

QString MishapWorld::Play(const Plan& plan)
{
    LeaveGamePenalty::Clear();
    core.Replace<Credit>(coinsBeforeMishap);
    SeatRival(plan);
    // Must come before `MendAll`, which destroys the rival that `Judge` asks.
    const auto fault = Judge(plan, Follow(plan));
    MendAll();
    return fault.isEmpty()
        ? fault
        : QString("%1 %2 s after the %3: %4").arg(plan.Mishap).arg(plan.Moment).arg(plan.IsAfterLastCard ? "last card" : "search", fault);
}

void MishapWorld::SeatRival(const Plan& plan)
{
    _rival.emplace("rival" + QString::number(++_rivals), Port());
    Choose(*_rival, plan.TableId);
    _rival->WantedSeat = plan.RivalsSeat;
    _hasRivalWonByLeave = false;
    _rival->OnMessage = [this](const VlmNetworkMessage& message) {
        // `Peer` calls this after its own handling, which leaves `Room` and `Seat` alone, so
        // `NextMove` still tells whether a move was due. A rival who has stopped playing wins only
        // if none was.
        if (message.keyCode == VlmKeyCodes::OnPlayerLeftRoom)
            _hasRivalWonByLeave = _rival->Plays || _rival->NextMove().isEmpty();
    };
}

MishapWorld::Course MishapWorld::Follow(const Plan& plan)
{
    // Kept in a variable because `mishap` refers into the list until the match is over. The plan
    // must name a mishap from this list.
    const auto mishaps = Mishaps();
    const auto& mishap = *std::ranges::find(mishaps, plan.Mishap, [](const Mishap& mishap) { return QString(mishap.Name); });
    // Starts as true for a mishap that comes before the search, so the loop below doesn't cause it
    // again.
    auto hasHappened = mishap.IsBeforeSearch, hasRivalCome = false;
    if (mishap.IsBeforeSearch)
        Step(2), mishap.Happen();

    Course course;
    const auto started = game.Listen<Added<StartGame>>([&] {
        ++course.Starts;
        course.Seat = Seats::Local();
        course.IsAgainstBot = core.Is<OnlineMatchVsBot>();
    });
    OnlinePlayer::Search(plan.TableId);
    Step(2);
    const auto begin = Clock::Now();
    // The instant from which `Moment` counts. It stays empty until the last card is dropped if the
    // plan waits for that.
    auto zero = plan.IsAfterLastCard ? std::nullopt : std::optional(begin);
    course.IsOver = PlayUntil(
        [&] {
            // `exchange` is reached only when the time has come, and it returns false just once,
            // so the rival searches a single time. The mishap below is triggered in the same way.
            if (Clock::Now() - begin >= (plan.RivalComesLate ? 3 : 0) && !std::exchange(hasRivalCome, true))
                _rival->Search();
            if (!zero && IsLastCardDropped())
                zero = Clock::Now();
            if (zero && Clock::Now() >= *zero + plan.Moment && !std::exchange(hasHappened, true))
                mishap.Happen();
            if (course.IsAgainstBot)
                Players::TapAsLocal();
            if (game.Count<Winner>() > 0)
                course.Winners = OnlinePlayer::Winners();
            course.HasSeenResult |= game.Is<GameFinish>();
            // Being free is not enough, because a match can end before the rival has come or the
            // mishap has struck.
            return hasHappened && hasRivalCome && OnlinePlayer::IsFree() && !core.Is<GlobalLoading>();
        },
        2000);
    Pass(12);
    // Checked again after a pause, so that a player who is drawn out of the menu once more doesn't
    // count as done.
    course.IsOver &= OnlinePlayer::IsFree();
    return course;
}

// Call this once per match, since it also raises the public counters. Past the coin check,
// `Starts` can only be 0 or 1, and the checks below rely on that.
QString MishapWorld::Judge(const Plan& plan, const Course& course)
{
    if (!course.IsOver)
        return "the player does not get back to the menu";
    const auto terms = TableCatalogue::WithId(plan.TableId);
    const auto hasWon = course.Winners == QString::number(course.Seat);
    // If a table cost 100 to enter and paid 180, a win would be due 80, a loss -100, and a search
    // without a match 0.
    const auto due = course.Starts == 0 ? 0 : (hasWon ? terms.WinReward : 0) - terms.EntryCoin;
    if (course.Starts > 1 || Coins() - coinsBeforeMishap != due)
        return QString("%1 coins in place of %2").arg(Coins() - coinsBeforeMishap).arg(due);
    ++(course.Starts == 0 ? BrokenOffSearches : Matches);
    if (course.Winners.size() != course.Starts)
        return "the winners are '" + course.Winners + "'";
    if (course.Starts == 0 || course.IsAgainstBot)
        return {};

    const auto totals = _rival->Room.value("TotalScore").split('-');
    // The rival's total minus mine. With totals of 18-7, seat 1 reads indices 0 and 1 and leads by
    // 11, while seat 2 reads 1 and 0 and gets -11. Missing totals count as 0.
    const auto rivalsLead = totals.value(_rival->Seat - 1).toInt() - totals.value(2 - _rival->Seat).toInt();
    const auto hasRivalWon = _rival->HasSeenResult() ? rivalsLead >= 0 : _hasRivalWonByLeave;
    const auto isTie = course.HasSeenResult && _rival->HasSeenResult() && rivalsLead == 0;
    PlayedOut += course.HasSeenResult;
    Ties += isTie;
    if (!hasWon && !hasRivalWon)
        return "nobody has won";
    // Two winners are right in a tie and nowhere else, so both sides of the comparison must agree.
    if ((hasWon && hasRivalWon) != isTie)
        return isTie ? "only one has won the tie" : "both have won";
    return {};
}

bool MishapWorld::IsLastCardDropped() const
{
    // An entry ends in its place digit, so "4-1-2|17-2-1" still has card 4 in a hand. Requiring a
    // bar or the end keeps the seat digit from matching.
    static const QRegularExpression inDeckOrHand("-[02](\\||$)");
    const auto cards = Rooms.RoomPropertiesOf(BackendService::LocalId()).value("cardsData");
    return !cards.isEmpty() && !cards.contains(inDeckOrHand);
}

void MishapWorld::MendAll()
{
    // A link that was never greeted is of no use, and the slow pings must leave the average.
    const auto isLinkSpoilt = Rooms.Outgoing || Rooms.Links.PingDelay > 0;
    // Cleared after `isLinkSpoilt` has looked at the hooks, and before the rival goes, because
    // both hooks read `_rival->Id`.
    Rooms.Incoming = Rooms.Outgoing = {};
    Rooms.Links.PingDelay = 0;
    _rival.reset();
    if (isLinkSpoilt)
        VelloranMirror::StopClient();
    Pass(1.5f);
}

int MishapWorld::MyLink() const
{
    return Rooms.ConnectionOf(BackendService::LocalId());
}

void MishapWorld::Push(const Records::Properties& changes)
{
    Rooms.PushToRoomOf(BackendService::LocalId(), changes);
}

// Until it is greeted a client has no id.

void MishapWorld::ChangeWhatIGet(std::function<bool(VlmNetworkMessage&)> change)
{
    // The rival's messages pass without `change` being called. There is only one hook, so a second
    // call replaces the first change.
    Rooms.Outgoing = [=, this](const QString& id, VlmNetworkMessage& message) { return id == _rival->Id || change(message); };
}

void MishapWorld::ChangeWhatISend(std::function<bool(VlmNetworkMessage&)> change)
{
    Rooms.Incoming = [=, this](const QString& id, VlmNetworkMessage& message) { return id == _rival->Id || change(message); };
}
