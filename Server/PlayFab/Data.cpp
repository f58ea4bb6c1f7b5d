/*
 * Serves title data, user data, statistics and leaderboards. User data and statistics are members
 * of the player's JSON object, and both the client operations and the server's own setters change
 * them through WriteData and WriteStatistic. These two only edit the object they get: the setters
 * save it afterwards, while the client operations work on `call.Caller` and leave it unsaved.
 * Leaderboards aren't stored, but computed from all players for each request. Weekly statistics
 * are never reset either, because a value counts only as long as its version is the current one.
 */
#include "Server/PlayFab/Shapes.h"

namespace Local {

namespace {

int RequestedCount(const Json& body)
{
    // The count stays in a wide type until it has been checked, so the conversion to int can't
    // change it.
    const auto count = body["MaxResultsCount"].IsNull() ? 10 : body["MaxResultsCount"].Long();
    Require(count >= 1 && count <= 100);
    return static_cast<int>(count);
}

// The position is provisional. Ranking replaces it, but LeaderboardAround returns an entry with
// position 0 for a player without a rank.
Json LeaderboardEntry(const Json& player, const Json& body, int value)
{
    return WithoutNulls({{"PlayFabId", player["Id"]}, {"DisplayName", player["DisplayName"]}, {"StatValue", value}, {"Position", 0},
        {"Profile", ProfileOf(player, body["ProfileConstraints"])}});
}

} // namespace

void PlayFabPart::AddDataOperations()
{
    AddOperation("/Client/GetTime", [this](Call&) -> Json { return {{"Time", TimeText()}}; });
    AddOperation("/Client/GetTitleData",
        [this](Call& call) -> Json { return {{"Data", SelectMembers(_server.TitleSetup.Data(), call.Body["Keys"].Texts())}}; });
    AddOperation("/Client/GetUserData", [this](Call& call) -> Json {
        const auto player = PlayerOrCaller(call, call.Body["PlayFabId"].Text());
        auto data = SelectMembers(player["Data"], call.Body["Keys"].Texts());
        // Other players see public records only, and the rest are left out without an error. The
        // ids are compared, so callers who give their own id still see everything.
        const auto isOwnData = player["Id"] == call.Caller["Id"];
        for (const auto& [key, record] : data.Members()) {
            if (!isOwnData && record["Permission"] != "Public")
                data.Remove(key);
        }
        return {{"Data", data}, {"DataVersion", player["DataVersion"].Int()}};
    });
    AddOperation("/Client/UpdateUserData", [this](Call& call) { return UpdateUserData(call); });

    AddOperation("/Client/GetPlayerStatistics",
        [this](Call& call) -> Json { return {{"Statistics", CurrentStatisticsOf(call.Caller, call.Body["StatisticNames"].Texts())}}; });
    AddOperation("/Client/UpdatePlayerStatistics", [this](Call& call) { return UpdateStatistics(call); });
    AddOperation("/Client/GetLeaderboard", [this](Call& call) {
        const auto start = call.Body["StartPosition"].Int();
        Require(start >= 0);
        // A start beyond the last entry gives an empty page, not an error.
        return LeaderboardAnswer(call, Ranking(call).mid(start, RequestedCount(call.Body)));
    });
    AddOperation("/Client/GetLeaderboardAroundPlayer", [this](Call& call) { return LeaderboardAround(call); });
}

// User data

QHash<QString, QString> PlayFabPart::UserData(const QString& id) const
{
    QHash<QString, QString> data;
    for (const auto& [key, record] : Player(id)["Data"].Members())
        data.insert(key, record["Value"].Text());
    return data;
}

// Replaces or adds the given keys and leaves the others alone. All of them become public, and the
// limits of UpdateUserData don't apply.
void PlayFabPart::SetUserData(const QString& id, const QHash<QString, QString>& data)
{
    auto player = Player(id);
    WriteData(player, data, "Public");
    Save(player);
}

// A null value removes its key, and any other value is stored as text with the current time. Keys
// are trimmed, so " a " and "a" are the same record. The caller of this method must save the
// player.
void PlayFabPart::WriteData(Json& player, const Json& data, const QString& permission) const
{
    for (const auto& [key, value] : data.Members()) {
        if (value.IsNull())
            player.GetOrAdd("Data").Remove(key.trimmed());
        else
            player.GetOrAdd("Data").Set(key.trimmed(), {{"Value", value.Text()}, {"LastUpdated", TimeText()}, {"Permission", permission}});
    }
    // The version rises by one for each call, not for each key: three new keys take it from 4 to
    // 5. A call without any keys raises it too.
    player.Set("DataVersion", player["DataVersion"].Int() + 1);
}

Json PlayFabPart::UpdateUserData(Call& call) const
{
    auto data = call.Body["Data"];
    const auto removed = call.Body["KeysToRemove"].Texts();
    // Changes and removals share one limit: 7 changes and 3 removals pass, 8 and 3 don't.
    Require(data.Names().size() + removed.size() <= 10);
    // A removal becomes a null value, which WriteData understands. If a key is in both lists, the
    // removal wins.
    for (const auto& key : removed)
        data.Set(key, {});
    for (const auto& [key, value] : data.Members()) {
        const auto isKeyValid = !key.trimmed().isEmpty() && key.size() <= 256 && !key.trimmed().startsWith('!');
        Require(isKeyValid && value.Text().toUtf8().size() <= 300'000);
    }
    // Data is private unless the request says exactly "Public". This also applies to existing
    // keys, whose old permission is replaced.
    WriteData(call.Caller, data, call.Body["Permission"] == "Public" ? "Public" : "Private");
    // The totals are known only after merging, because overwriting a key doesn't increase the
    // number of keys. The size limit is 10 << 20 = 10485760 bytes of JSON, including times and
    // permissions.
    Require(call.Caller["Data"].Names().size() <= 1000 && call.Caller["Data"].Write().size() <= 10 << 20);
    return {{"DataVersion", call.Caller["DataVersion"]}};
}

// Statistics

int PlayFabPart::CurrentVersionOf(const QString& statistic) const
{
    // The version of a weekly statistic is the number of the week, and that of any other is 0.
    // Statistics that the title doesn't configure also get 0.
    const auto isWeekly = _server.TitleSetup.Statistics.value(statistic).contains("weekly");
    return isWeekly ? static_cast<int>(WeekNumber(_server.Now())) : 0;
}

Json PlayFabPart::CurrentStatisticsOf(const Json& player, const QStringList& names) const
{
    auto values = Json::Array();
    for (const auto& [name, value] : SelectMembers(player["Statistics"], names).Members()) {
        // A weekly value from an earlier week stays in the player's data but is skipped here until
        // WriteStatistic replaces it. Code that reads "Statistics" directly would see outdated
        // values.
        if (value["Version"].Int() == CurrentVersionOf(name))
            values.Append(value);
    }
    return values;
}

QHash<QString, int> PlayFabPart::Statistics(const QString& id) const
{
    QHash<QString, int> values;
    for (const auto& value : CurrentStatisticsOf(Player(id)).Items())
        values.insert(value["StatisticName"].Text(), value["Value"].Int());
    return values;
}

void PlayFabPart::SetStatistics(const QString& id, const QHash<QString, int>& values)
{
    auto player = Player(id);
    for (const auto& [name, value] : values.asKeyValueRange())
        WriteStatistic(player, name, value);
    Save(player);
}

void PlayFabPart::WriteStatistic(Json& player, const QString& name, int value) const
{
    player.GetOrAdd("Statistics").Set(name, {{"StatisticName", name}, {"Value", value}, {"Version", CurrentVersionOf(name)}});
}

Json PlayFabPart::UpdateStatistics(Call& call) const
{
    Require(call.Body["Statistics"].IsArray());
    QSet<QString> names;
    for (const auto& update : call.Body["Statistics"].Items()) {
        const auto name = update["StatisticName"].Text();
        auto value = update["Value"].Long();
        // Checking the range before adding ensures that the sum of two int values fits in the
        // wider type.
        Require(!name.isEmpty() && name.size() <= 50 && std::in_range<int>(value));
        Require(!names.contains(name), ErrorCode::DuplicateStatisticName);
        names.insert(name);
        const auto addsUp = _server.TitleSetup.Statistics.value(name).endsWith("sum");
        // Only the current value is added. If a weekly sum is 30, an update of 5 gives 35 in the
        // same week, but 5 in the next one, because the old value no longer counts.
        if (addsUp)
            value += CurrentStatisticsOf(call.Caller, {name}).Items().value(0)["Value"].Long();
        Require(std::in_range<int>(value), ErrorCode::StatisticValueAggregationOverflow);
        WriteStatistic(call.Caller, name, static_cast<int>(value));
        // Checked after writing, so that updating one of 300 existing statistics isn't mistaken
        // for adding another.
        Require(call.Caller["Statistics"].Names().size() <= 300);
    }
    return {};
}

// Reads every stored player, but ranks only those of the caller's title who have a current value.
// In a new week, a weekly leaderboard therefore starts empty.
QList<Json> PlayFabPart::Ranking(const Call& call) const
{
    const auto name = call.Body["StatisticName"].Text();
    Require(!name.isEmpty());
    QList<Json> entries;
    for (const auto& player : _server.Data.All(players)) {
        const auto values = CurrentStatisticsOf(player, {name}).Items();
        if (!values.isEmpty() && player["TitleId"] == call.Caller["TitleId"])
            entries.append(LeaderboardEntry(player, call.Body, values.first()["Value"].Int()));
    }
    // Players with equal values keep the order in which they were read. Each still gets a position
    // of their own: the values 50, 40 and 40 get 0, 1 and 2.
    std::stable_sort(
        entries.begin(), entries.end(), [](const Json& a, const Json& b) { return a["StatValue"].Int() > b["StatValue"].Int(); });
    for (int position = 0; auto& entry : entries)
        entry.Set("Position", position++);
    return entries;
}

Json PlayFabPart::LeaderboardAnswer(const Call& call, const QList<Json>& entries) const
{
    const auto version = CurrentVersionOf(call.Body["StatisticName"].Text());
    // Version 0 means that the statistic has no weekly reset, so "NextReset" is null.
    return {{"Leaderboard", Json::Array(entries)}, {"Version", version},
        {"NextReset", version == 0 ? Json() : EndOfWeek(_server.Now()).toString(Qt::ISODate)}};
}

Json PlayFabPart::LeaderboardAround(const Call& call) const
{
    const auto player = PlayerOrCaller(call, call.Body["PlayFabId"].Text());
    const auto count = RequestedCount(call.Body);
    const auto ranking = Ranking(call);
    const auto own = std::find_if(ranking.begin(), ranking.end(), [&](const Json& entry) { return entry["PlayFabId"] == player["Id"]; });
    // A player without a current value isn't in the ranking and gets a page with just their own
    // entry and the value 0.
    if (own == ranking.end())
        return LeaderboardAnswer(call, QList<Json>(1, LeaderboardEntry(player, call.Body, 0)));
    const auto centered = own - ranking.begin() - count / 2;
    const auto lastStart = ranking.size() - count;
    // Near the ends, the page shifts to stay full. With 20 entries and a count of 5, a player at
    // 10 gets the start 10 - 2 = 8, one at 19 gets 15 instead of 17, and one at 1 gets 0 instead
    // of -1. The maximum must be taken last, because `lastStart` is negative if there are fewer
    // entries than requested.
    const auto start = qMax<qsizetype>(qMin<qsizetype>(centered, lastStart), 0);
    return LeaderboardAnswer(call, ranking.mid(start, count));
}

} // namespace Local
