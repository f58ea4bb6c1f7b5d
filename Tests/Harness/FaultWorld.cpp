/*
 * Turns a seed into a `Plan`, plays it on two clients and judges their reports. The seeded
 * functions draw the table, the starting event and the faults in a fixed order, `CarryOut` causes
 * each fault by its name in the table from `FaultKinds`, and the check functions compare coins,
 * verdicts and scores and raise the counters. Faults that filter messages share the slots
 * `Rooms.Outgoing` and `Rooms.Incoming`, which outlast a match, so `RepairAll` has to run before
 * the next one.
 */
#include "Tests/Harness/FaultWorld.h"

#include "Features/Common/GameModes/TableCatalogue.h"

#include <random>

namespace {

// Expects entries such as "12-1-2", joined by '|', whose last number is the card's place: 0 for
// the deck, 2 for a hand. "5-0-1|9-1-3" has neither, so the result is true; "5-0-1|9-1-2" gives
// false. The pattern needs '|' or the end behind the digit, so a seat of 0 or 2 doesn't match.
bool IsLastCardDropped(const Records::Properties& room)
{
    static const QRegularExpression inDeckOrHand("-[02](\\||$)");
    return room.contains("cardsData") && !room["cardsData"].contains(inDeckOrHand);
}

/// Random numbers that depend only on the seed.
class SeededChance {
public:
    explicit SeededChance(int seed) : _source(static_cast<unsigned>(seed)) { }

    // `count` must be positive. Each call takes one number from the source, so adding or
    // reordering calls changes what a seed plays.
    int Below(int count) { return static_cast<int>(_source() % static_cast<unsigned>(count)); }
    // Moves in thousandths of the range: from 0 to 3, a draw of 500 gives 1.5 and the highest,
    // 999, gives 2.997.
    double Between(double least, double most) { return least + (most - least) * Below(1000) / 1000; }

private:
    std::mt19937 _source;
};

} // namespace

// The order decides which seed plays which kind, because `PlayWithFaults` starts at the seed
// modulo the size: with 27 kinds, seed 28 gives index 1, "stands still". Plans refer to kinds by
// name, so names must be unique.
std::vector<FaultWorld::Kind> FaultWorld::FaultKinds()
{
    using Message = VlmNetworkMessage;
    constexpr auto beforeSearch = true;
    const auto getBytes = [this](int who, const QByteArray& batch) { Rooms.Links.SendBatch(ConnectionOf(who), batch); };
    // Runs 30 s with the delay before the search starts, so that late pings are already in the
    // average by then.
    const auto delayPings = [this](double seconds) { Rooms.Links.PingDelay = seconds, RunFor(30); };
    const auto tearRecords = [this](int who, const QString& from, const QString& to) {
        FilterMessagesTo(who, [=](Message& message) { return message.content2.replace(from, to), true; });
    };
    // clang-format off
    return {
        {"is cut off", [this](int who, double length) { CutLinkFor(who, length); }},
        {"stands still", [this](int who, double length) { Freeze(who, length); }},
        {"loses its link", [this](int who, double) { Rooms.Links.Close(ConnectionOf(who)); }},
        {"has a silent link", [this](int who, double) { Rooms.Links.Silence(ConnectionOf(who)); }},
        {"gets an unknown message", [=](int who, double) { getBytes(who, QByteArray::fromHex("0000000000000000 02 0300")); }},
        {"gets half a batch", [=](int who, double) { getBytes(who, QByteArray::fromHex("0000000000000000 40 6e11")); }},
        {"gets too long a batch", [=](int who, double) { getBytes(who, QByteArray(Framing::longestBatch + 1, 0)); }},
        {"gets no answer to its requests", [this](int who, double) {
            FilterMessagesFrom(who, [](Message& message) { return !QList{1, 3, 302}.contains(message.keyCode); });
        }},
        {"is paused", [this](int who, double) { Order(who, "pause"); }},
        {"gives up", [this](int who, double) { Order(who, "leave"); }},
        {"stops playing", [this](int who, double) { Order(who, "think"); }},
        {"hears of an update", [this](int who, double) { Rooms.Links.Send(ConnectionOf(who), {.keyCode = VlmKeyCodes::ServerIsPaused}); }},
        {"loses its link under the overlay", [this](int who, double) {
            PushToRoom({{"GlobalLoading", "On"}}), Step(), Step(), Rooms.Links.Close(ConnectionOf(who));
        }},
        {"marks a result that there is not and leaves", [this](int who, double) {
            SendAs(who, VlmKeyCodes::UpdateRoomProperties, "WinnerCreated_" + ReportOf(who).Id + "¶Seen"), Order(who, "leave");
        }},
        {"moves the other's cards", [this](int who, double) {
            for (const auto* move : {"3Æ4-1", "17Æ1-2-3-4-5-6-7-8"})
                SendAs(who, VlmKeyCodes::InRoomMessage, move);
        }},

        {"gets every push twice", [this](int who, double) {
            FilterMessagesTo(who, [=, this](Message& message) {
                if (message.keyCode == VlmKeyCodes::OnRoomPropertiesUpdate)
                    Rooms.Links.Send(ConnectionOf(who), message);
                return true;
            });
        }},
        {"gets a drop in one frame with what follows", [this](int who, double) {
            // `held` lives in the lambda between calls. A message with "DropedId" is kept back by
            // returning false, and the next message to this client sends it first, so that both
            // come close together. If that next message is a drop too, it is held in its turn.
            FilterMessagesTo(who, [=, this, held = std::optional<Message>()](Message& message) mutable {
                if (const auto drop = std::exchange(held, {}))
                    Rooms.Links.Send(ConnectionOf(who), *drop);
                if (message.content.contains("DropedId"))
                    held = message;
                return !held;
            });
        }},
        {"gets all keys at once", [this](int who, double) {
            if (const auto all = Room(); !all.isEmpty())
                Rooms.Links.Send(ConnectionOf(who), {.content = Records::Write(all), .keyCode = VlmKeyCodes::OnRoomPropertiesUpdate});
        }},
        {"gets a push that can't be read", [this](int, double) { PushToRoom({{"scores", "1-x|"}, {"RoundHand", ""}}); }},

        {"is not greeted", [this](int who, double) {
            // The filter has to be in place before the link closes, because it is the greeting
            // after the reconnect that must be lost.
            FilterMessagesTo(who, [](Message& message) { return message.keyCode != VlmKeyCodes::OnConnectedToServer; });
            Rooms.Links.Close(ConnectionOf(who)), RunFor(0.1);
        }, beforeSearch},
        {"can't make a room", [this](int who, double) {
            FilterMessagesFrom(who, [](Message& message) {
                if (message.keyCode == VlmKeyCodes::CreateRoom)
                    message.content.clear();
                return true;
            });
        }, beforeSearch},
        {"has a link that breaks right behind the result", [=, this](int who, double) {
            FilterMessagesTo(who, [=, this](Message& message) {
                if (message.content.contains("TotalScore"))
                    Rooms.Links.Send(ConnectionOf(who), message), getBytes(who, "torn");
                return true;
            });
        }, beforeSearch},
        {"has a ping of 600", [=](int, double) { delayPings(0.6); }, beforeSearch},
        {"has a ping of 800", [=](int, double) { delayPings(0.8); }, beforeSearch},
        {"has no identity", [this](int who, double) {
            FilterMessagesFrom(who, [](Message& message) { return message.keyCode != VlmKeyCodes::UpdatePlayerProperties; });
        }, beforeSearch},
        {"gets records without seats", [=](int who, double) { tearRecords(who, "^id*", "^no*"); }, beforeSearch},
        {"gets a foreign id for its own", [=, this](int who, double) { tearRecords(who, ReportOf(who).Id + "∩", "stranger∩"); }, beforeSearch},
    };
    // clang-format on
}

QString FaultWorld::PlayWithOutages(int seed)
{
    SeededChance chance(seed);
    Plan plan{.TableId = std::array{1, 2, 2, 2, 3, 4}[static_cast<std::size_t>(chance.Below(6))]};
    const auto turnTime = plan.TableId == 2 ? 10 : 20;
    plan.CountsFrom = chance.Below(3) == 0 ? Plan::LastCard : Plan::Turn;
    plan.TurnNumber = 1 + chance.Below(40);
    const auto latest = plan.CountsFrom == Plan::Turn ? turnTime + 6 : 3;
    if (plan.CountsFrom == Plan::Turn)
        plan.ThinkingTime = chance.Between(0, latest);
    // Braces evaluate from left to right, so the draws keep their order: kind, victim, start,
    // length. The length is capped at 12 s or 45 s with equal odds.
    for (int count = 1 + chance.Below(2); count > 0; --count)
        plan.Faults.push_back({chance.Below(2) == 0 ? "is cut off" : "stands still", chance.Below(2), chance.Between(0, latest),
            chance.Between(0.5, chance.Below(2) == 0 ? 12 : 45)});
    return PlaySeeded(seed, plan);
}

QString FaultWorld::PlayWithFaults(int seed, int count)
{
    SeededChance chance(seed);
    const auto kinds = FaultKinds();
    Plan plan{.TableId = 1 + chance.Below(4)};
    plan.CountsFrom = static_cast<Plan::Beginning>(chance.Below(3));
    plan.TurnNumber = 1 + chance.Below(40);
    // The first kind follows from the seed alone, so consecutive seeds cover the table; further
    // kinds are drawn. The seed must not be negative, since the remainder is an index.
    for (int kind = seed % CountFaultKinds(); count > 0; --count, kind = chance.Below(CountFaultKinds()))
        plan.Faults.push_back({kinds[static_cast<std::size_t>(kind)].Name, chance.Below(2),
            chance.Between(0, plan.CountsFrom == Plan::Search ? 9 : 2.5), chance.Between(0.5, 45)});
    return PlaySeeded(seed, plan);
}

QString FaultWorld::PlaySeeded(int seed, const Plan& plan)
{
    // The rooms have a random source of their own, which needs the seed too for a match to be
    // repeatable.
    Rooms.Chance.seed(static_cast<unsigned>(seed));
    const auto fault = Play(plan);
    return fault.isEmpty() ? fault : QString("seed %1: %2").arg(seed).arg(fault);
}

// Checks the reports before `RepairAll`, which runs more frames and can make the clients
// reconnect. The repair also follows a failure, so that the next match starts without filters. The
// counters change only if both reports pass.
QString FaultWorld::Play(const Plan& plan)
{
    CarryOut(plan);
    auto fault = CheckReportOf(0, plan);
    if (fault.isEmpty())
        fault = CheckReportOf(1, plan);
    if (fault.isEmpty())
        fault = CountAndCheckMatch();
    RepairAll();
    return fault.isEmpty() ? fault : fault + " (" + Describe(plan) + ')';
}

QString FaultWorld::Describe(const Plan& plan)
{
    // Indexed by `Plan::Beginning`, so the order must be that of the enum.
    const QString beginnings[] = {"search", QString("turn %1, which takes %2 s").arg(plan.TurnNumber).arg(plan.ThinkingTime), "last card"};
    auto text = QString("table %1, from the %2").arg(plan.TableId).arg(beginnings[plan.CountsFrom]);
    for (const auto& fault : plan.Faults)
        text += QString(", after %1 s client %2 %3 for %4 s").arg(fault.StartsAfter).arg(fault.Victim).arg(fault.Kind).arg(fault.Duration);
    return text;
}

void FaultWorld::CarryOut(const Plan& plan)
{
    const auto kinds = FaultKinds();
    // A plan may only name kinds that are in the table, because the result of `find` is
    // dereferenced.
    const auto kindOf = [&](const Fault& fault) -> const Kind& { return *std::ranges::find(kinds, fault.Kind, &Kind::Name); };
    auto pending = plan.Faults;
    // Causes the faults that are due and then removes them by the same test, so each happens once.
    // `isDue` must therefore answer the same both times; a `Cause` that runs frames doesn't
    // advance `passed`.
    const auto causeAll = [&](const auto& isDue) {
        for (const auto& fault : pending)
            if (isDue(fault))
                kindOf(fault).Cause(fault.Victim, fault.Duration);
        std::erase_if(pending, isDue);
    };
    causeAll([&](const Fault& fault) { return kindOf(fault).IsBeforeSearch; });
    Search(plan.TableId);

    QString currentTurn;
    int turns = 0;
    // Has to be called in every frame, because it counts turns by watching the joined text of hand
    // and turn change: hand "2" with turn "1" reads "21".
    const auto hasPlanBegun = [&] {
        const auto room = Room();
        const auto turn = room.value("RoundHand") + room.value("Turn");
        if (room.contains("Turn") && turn != currentTurn) {
            currentTurn = turn;
            ++turns;
        }
        return plan.CountsFrom == Plan::Search || (plan.CountsFrom == Plan::Turn ? turns == plan.TurnNumber : IsLastCardDropped(room));
    };
    auto hasBegun = false;
    const auto hasBegunOrEnded = [&] {
        hasBegun = hasPlanBegun();
        return hasBegun || AreIdleAtMenu();
    };
    RunUntil(hasBegunOrEnded, 500);
    if (hasBegun && plan.ThinkingTime > 0)
        OrderBoth("think");
    double passed = 0;
    const auto playFrame = [&] {
        causeAll([&](const Fault& fault) { return fault.StartsAfter <= passed; });
        // True in a single frame, the one in which `passed` crosses the thinking time: with 2 s
        // and frames of 0.5 s, when `passed` is 1.5. It stays false for a thinking time of 0.
        const auto isThinkingOver = passed < plan.ThinkingTime && passed + FrameLength >= plan.ThinkingTime;
        if (isThinkingOver)
            OrderBoth("play");
        passed += FrameLength;
        // Pending faults keep the loop going even when both clients are back at the menu, so those
        // due later are caused there.
        return pending.empty() && AreIdleAtMenu();
    };
    RunUntil(playFrame, 1000);
    RunFor(12);
}

QString FaultWorld::CheckReportOf(int who, const Plan& plan) const
{
    const auto terms = TableCatalogue::TermsOf(plan.TableId);
    const auto& report = ReportOf(who);
    const auto hasWon = report.Verdict == "won";
    // The coins are a gain or loss. With an entry of 100 and a reward of 180, say, a win gives 80
    // and a loss -100, while a client that began no match must have 0.
    const auto expectedCoins = report.MatchesBegun == 0 ? 0 : (hasWon ? terms.WinReward : 0) - terms.EntryCoin;
    if (!report.IsIdleAtMenu)
        return QString("client %1 does not get back to the menu").arg(who);
    if (report.MatchesBegun > 1 || report.Coins != expectedCoins)
        return QString("client %1 has %2 coins in place of %3").arg(who).arg(report.Coins).arg(expectedCoins);
    if (report.MatchesBegun == 1 && !hasWon && report.Verdict != "lost")
        return QString("the match of client %1 ends as '%2'").arg(who).arg(report.Verdict);
    return {};
}

QString FaultWorld::CountAndCheckMatch()
{
    const auto& one = ReportOf(0);
    const auto& other = ReportOf(1);
    if (one.IsAgainstPerson() != other.IsAgainstPerson()) {
        ++BegunAlone;
        const auto who = one.IsAgainstPerson() ? 0 : 1;
        return ReportOf(who).Verdict == "won" ? "" : QString("client %1 has lost a match that the other never began").arg(who);
    }
    if (!one.IsAgainstPerson()) {
        ++SearchesWithoutMatch;
        return {};
    }
    ++Matches;
    const auto isPlayedOut = one.HasSeenResult && other.HasSeenResult;
    // Compares the parts before and after the dash: "18-7" gives "18" and "7", no tie, while
    // "18-18" is one. Unless both clients have seen the result, it doesn't count as a tie.
    const auto isTie = isPlayedOut && one.Totals.section('-', 0, 0) == one.Totals.section('-', 1);
    const auto winners = (one.Verdict == "won") + (other.Verdict == "won");
    PlayedOut += isPlayedOut;
    Ties += isTie;
    WithoutWinner += winners == 0;
    if (isTie)
        return winners == 2 ? "" : "only one has won the tie";
    if (winners < 2)
        return {};
    const auto hasOnlyOneSeenResult = one.HasSeenResult != other.HasSeenResult;
    WonTwice += hasOnlyOneSeenResult;
    return hasOnlyOneSeenResult ? "" : "both have won";
}

void FaultWorld::RepairAll()
{
    // Make the clients reconnect. A client whose greeting was dropped can't search for a match, and the average ping must not include the
    // delayed pings.
    if (Rooms.Outgoing || Rooms.Incoming || Rooms.Links.PingDelay > 0)
        OrderBoth("reconnect");
    Rooms.Incoming = Rooms.Outgoing = {};
    Rooms.Links.PingDelay = 0;
    RunFor(1.5);
}

void FaultWorld::SendAs(int who, int keyCode, const QString& content)
{
    if (const auto link = ConnectionOf(who))
        Rooms.Links.OnMessage(link, {content, "Request", ReportOf(who).Id, "Global", keyCode});
}

// The next two functions filter all messages except those with the other client's id. They don't look for the id of client `who`, because
// the server doesn't know it while that client is connecting.

void FaultWorld::FilterMessagesTo(int who, std::function<bool(VlmNetworkMessage&)> change)
{
    // There is one slot for each direction, so a second filter replaces the first, even one for
    // the other client.
    Rooms.Outgoing = [=, this](const QString& id, VlmNetworkMessage& message) { return id == ReportOf(1 - who).Id || change(message); };
}

void FaultWorld::FilterMessagesFrom(int who, std::function<bool(VlmNetworkMessage&)> change)
{
    Rooms.Incoming = [=, this](const QString& id, VlmNetworkMessage& message) { return id == ReportOf(1 - who).Id || change(message); };
}
