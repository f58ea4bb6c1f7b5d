/*
 * Keeps leaderboards as documents in the store, with one kind of document per board and, for
 * weekly boards, per week. Reads load a board's records, sort them and cut out a page, so ranks
 * are computed on demand. Writes combine the given score with the stored one according to the
 * request's operator or the board's update rule. That rule also decides whether a board exists and
 * whether it is weekly. `PayLastWeek` grants prizes from the previous week's records when the week
 * changes.
 */
#include "Platform/NakamaRecords.h"
#include "Server/Nakama/Shapes.h"

namespace Local {

namespace {

using Nakama::ApiOperator;

/// The kind of document in `Store` that contains the update rule of a custom leaderboard. Clients can create such leaderboards with remote
/// procedure calls. The other leaderboards are defined in `title.ini`.
const QString customBoards = "nakama board";

/// Returns the kind of document in `Store` that contains the records of this board. `week` is empty for a board that is never reset.
QString RecordsKindOf(const QString& week, const QString& board)
{
    return "nakama record " + week + ' ' + board;
}

// Sorts by descending score, and by descending owner id among equal scores, so that the order is
// the same at each call. Scores of 5 for "a", 9 for "b" and 5 for "c" give the ranks b 1, c 2, a
// 3.
QList<Json> SortedWithRanks(QList<Json> records)
{
    const auto order = [](const Json& record) { return std::pair(record["score"].Long(), record["owner_id"].Text()); };
    std::sort(records.begin(), records.end(), [&](const Json& a, const Json& b) { return order(a) > order(b); });
    for (int rank = 0; auto& record : records)
        record.Set("rank", QString::number(++rank));
    return records;
}

// Returns an index that starts at 0, unlike the rank, or -1 if the user has no record.
qsizetype PlaceOf(const QList<Json>& ranking, const QString& userId)
{
    const auto found = std::find_if(ranking.begin(), ranking.end(), [&](const Json& record) { return record["owner_id"] == userId; });
    return found == ranking.end() ? -1 : found - ranking.begin();
}

Json PageOf(const QList<Json>& ranking, qsizetype first, int limit)
{
    if (ranking.isEmpty())
        return {};
    // -1 means that there is no previous page, because 0 is a valid start. With a limit of 10, a
    // page that starts at 20 has its previous page at 10, and one that starts at 5 has it at 0.
    const auto previous = first == 0 ? -1 : qMax<qsizetype>(first - limit, 0);
    return {{"records", Json::Array(ranking.mid(first, limit))}, {"next_cursor", CursorAt(first + limit, ranking)},
        {"prev_cursor", CursorAt(previous, ranking)}, {"rank_count", QString::number(ranking.size())}};
}

/// Rejects a remote procedure call unless `holds` is true. Unlike `Demand`, it sends the message twice, as "message" and as "error".
void DemandOfProcedure(bool holds, int status, const char* message)
{
    if (!holds)
        throw Response{status, Json::Read(NakamaRefusal(status, message).Body).Set("error", message).Write()};
}

qint64 ParseScore(const Json& given)
{
    // A missing score counts as 0. Otherwise the conversion sets `isWhole` to false for text such
    // as "12.5" or a number that doesn't fit into 64 bits.
    auto isWhole = given.IsNull();
    const auto score = isWhole ? 0 : given.Text().toLongLong(&isWhole);
    Demand(isWhole, 400, "Invalid value for score.");
    return score;
}

/// Returns the operator with this name or number.
ApiOperator ParseOperator(const Json& given)
{
    // The position of a name in this list must equal the number of its operator, because the index
    // is converted directly.
    const auto named = QStringList{"NO_OVERRIDE", "BEST", "SET", "INCREMENT", "DECREMENT"}.indexOf(given.Text());
    const auto rule = ApiOperator{named >= 0 ? static_cast<int>(named) : given.Int()};
    Demand(rule >= ApiOperator::NoOverride && rule <= ApiOperator::Decrement, 400, "Invalid operator.");
    return rule;
}

// Returns the score to store. With 10 stored and 4 given, the result is 10 for `Best`, 14 for
// `Increment`, 6 for `Decrement` and 4 for `Set`. `Decrement` stops at 0.
qint64 CombineScores(ApiOperator rule, qint64 stored, qint64 given)
{
    // Compares with the remaining room instead of adding first, because the sum itself would
    // overflow, which is undefined for signed integers.
    const auto overflows = rule == ApiOperator::Increment && given > std::numeric_limits<qint64>::max() - stored;
    Demand(given >= 0 && !overflows, 500, "Error writing score to leaderboard.");
    switch (rule) {
    case ApiOperator::Best:
        return qMax(stored, given);
    case ApiOperator::Increment:
        return stored + given;
    case ApiOperator::Decrement:
        return qMax<qint64>(stored - given, 0);
    default:
        return given;
    }
}

} // namespace

void NakamaPart::AddBoardOperations()
{
    AddOperation("POST", "/v2/leaderboard/*", [this](const Call& call) { return WriteRecord(call); });
    AddOperation("GET", "/v2/leaderboard/*",
        [this](const Call& call) { return PageOf(Ranking(call.Arguments[0]), StartOf(call), LimitOf(call, 1000)); });
    AddOperation("GET", "/v2/leaderboard/*/owner/*", [this](const Call& call) {
        const auto limit = LimitOf(call, 100);
        const auto ranking = Ranking(call.Arguments[0]);
        const auto own = PlaceOf(ranking, CheckedId(call.Arguments[1]));
        // A player without a record gets an empty answer, not an error.
        if (own < 0)
            return Json();
        // Puts the player in the middle of the page, but moves the page back near the end of the
        // ranking to keep it full. With 50 records and a limit of 10, index 20 gives a start of
        // 16, and index 48 gives 40 instead of 44. If there are fewer records than the limit,
        // `lastStart` is negative and the page starts at 0.
        const auto centered = own - (limit - 1) / 2;
        const auto lastStart = ranking.size() - limit;
        return PageOf(ranking, qMax<qsizetype>(qMin(centered, lastStart), 0), limit);
    });
    for (const auto* method : {"GET", "POST"}) {
        AddOperation(method, "/v2/rpc/*", [this](const Call& call) -> Json {
            // The payload is JSON inside a JSON string, in both directions. The input is null if
            // the request has no body.
            Demand(call.Input.IsText() || call.Input.IsNull(), 400, "The payload must be a JSON string.");
            return {{"payload", RunProcedure(call.Arguments[0], Json::Read(call.Input.Text().toUtf8())).WriteText()}};
        });
    }
}

// Returns an empty string if the board doesn't exist, which callers use as the test for that. The
// name is split at the first underscore, so "a_b_c" is the statistic "b_c" of the game "a". A rule
// from the title wins over a custom one.
QString NakamaPart::UpdateRuleOf(const QString& board) const
{
    const auto game = board.section('_', 0, 0), statistic = board.section('_', 1);
    const auto titleRule = games.contains(game) ? _server.TitleSetup.Statistics.value(statistic) : QString();
    return titleRule.isEmpty() ? _server.Data.Get(customBoards, board).Text() : titleRule;
}

/// Returns the end of the current week, or an empty string for a board that is never reset.
QString NakamaPart::ExpiryOf(const QString& board) const
{
    const auto isWeekly = UpdateRuleOf(board).contains("weekly");
    return isWeekly ? EndOfWeek(_server.Now()).toString(Qt::ISODate) : "";
}

/// Returns the `kind` under which `Store` keeps this board's current records. Weekly boards get a new `kind` each week, so they start
/// empty.
QString NakamaPart::CurrentRecordsKind(const QString& board) const
{
    return RecordsKindOf(ExpiryOf(board), board);
}

QList<Json> NakamaPart::Ranking(const QString& board) const
{
    Demand(!UpdateRuleOf(board).isEmpty(), 404, "Leaderboard not found.");
    return SortedWithRanks(_server.Data.All(CurrentRecordsKind(board)));
}

void NakamaPart::PayLastWeek()
{
    const auto week = EndOfWeek(_server.Now()).toString(Qt::ISODate);
    // `Step` calls this often, so the store is only accessed when the week differs from the one in
    // memory.
    if (_currentWeek == week)
        return;
    _currentWeek = week;
    // Store the current week in the database. If the server isn't running when the week ends, it grants the prizes at its next start.
    const QString kind = "nakama week";
    const auto lastWeek = _server.Data.Get(kind, "").Text();
    _server.Data.Put(kind, "", week);
    // ISO dates in the same format sort as text in order of time. This returns after a restart
    // within the same week, and also if the clock was set back.
    if (lastWeek >= week)
        return;
    for (const auto& game : games) {
        // `CurrentRecordsKind` would already point to the new week, so the kind is built from the
        // stored one.
        const auto ranking = SortedWithRanks(_server.Data.All(RecordsKindOf(lastWeek, game + "_WeeklyMMR_V3")));
        for (const auto& record : ranking.mid(0, 100)) {
            if (record["score"].Long() <= 0)
                continue;
            const auto winner = record["owner_id"].Text();
            const auto prize = WeeklyPrize(record["rank"].Text().toInt(), _server.Now());
            SetObject(winner, "UserData", game, Object(winner, "UserData", game).Set("Granted", prize));
        }
    }
}

// Distinguishes a player without a record from one whose score is 0.
std::optional<qint64> NakamaPart::Score(const QString& board, const QString& userId) const
{
    const auto record = _server.Data.Get(CurrentRecordsKind(board), userId);
    return record.IsNull() ? std::nullopt : std::optional(record["score"].Long());
}

// Stores the score as given, without applying the board's update rule. The creation time of an
// existing record is kept, and its number of submissions goes up by one.
void NakamaPart::SetScore(const QString& board, const QString& userId, qint64 score, const Json& metadata)
{
    const auto old = _server.Data.Get(CurrentRecordsKind(board), userId);
    const Json record{{"leaderboard_id", board}, {"owner_id", userId}, {"username", User(userId)["username"]},
        {"score", score == 0 ? "" : QString::number(score)}, {"num_score", old["num_score"].Int() + 1},
        {"metadata", DatabaseText(metadata)}, {"create_time", old.IsNull() ? TimeText() : old["create_time"]}, {"update_time", TimeText()},
        {"expiry_time", ExpiryOf(board)}, {"max_num_score", 1'000'000}};
    _server.Data.Put(CurrentRecordsKind(board), userId, WithoutEmpty(record));
}

Json NakamaPart::WriteRecord(const Call& call)
{
    const auto board = call.Arguments[0];
    Demand(!UpdateRuleOf(board).isEmpty(), 404, "Leaderboard not found.");
    auto rule = ParseOperator(call.Input["operator"]);
    // Without an explicit operator, the board's own rule decides. "weekly sum" adds to the score,
    // and "set" replaces it.
    if (rule == ApiOperator::NoOverride)
        rule = UpdateRuleOf(board).contains("sum") ? ApiOperator::Increment : ApiOperator::Set;

    const auto old = _server.Data.Get(CurrentRecordsKind(board), call.UserId);
    const auto oldMetadata = old.IsNull() ? "{}" : old["metadata"];
    const auto keepsMetadata = call.Input["metadata"].IsNull() || call.Input["metadata"] == "";
    const auto metadata = InnerObject(keepsMetadata ? oldMetadata : call.Input["metadata"]);
    const auto score = CombineScores(rule, old["score"].Long(), ParseScore(call.Input["score"]));
    // A first record is stored even if its score is 0, because the lookup below needs an entry for
    // this player. If the score of an existing record stays the same, its metadata, times and
    // count stay too.
    if (old.IsNull() || score != old["score"].Long())
        SetScore(board, call.UserId, score, metadata);
    const auto ranking = Ranking(board);
    return ranking[PlaceOf(ranking, call.UserId)];
}

Json NakamaPart::RunProcedure(const QString& id, const Json& payload)
{
    if (id == "get_time")
        return {{"server_time", _server.Now().toMSecsSinceEpoch()}};
    // Any text in "reset" makes the board weekly; the schedule itself isn't interpreted. Together
    // with the operator "incr", the rule becomes "weekly sum".
    const QString reset = payload["reset"].Text().isEmpty() ? "" : "weekly ";
    const auto requestedRule = reset + (payload["_operator"] == "incr" ? "sum" : "set");
    const QHash<QString, QString> rules{
        {"create_leaderboard", requestedRule}, {"create_permanent_leaderboard", "sum"}, {"create_weekly_leaderboard", "weekly sum"}};
    DemandOfProcedure(rules.contains(id), 404, "RPC function not found");
    const auto board = payload["leaderboard_id"].Text();
    DemandOfProcedure(!board.isEmpty() && board.size() <= 128, 500, "A leaderboard_id is required.");
    // Creating an existing board succeeds but keeps its rule, so clients can repeat the call
    // without changing how scores combine.
    if (UpdateRuleOf(board).isEmpty())
        _server.Data.Put(customBoards, board, rules[id]);
    return {{"success", true}, {"leaderboard_id", board}};
}

} // namespace Local
