/*
 * Keeps the player's entered and won counts per game, plus the total of wins, in `core`, on the
 * device and in the account's user data. At the start the counts come from the device, and they
 * are replaced when the account's `UserData` arrives. An `EditChatRoomMiniGamesStatistics` request
 * then raises one count, and a win also raises the total and creates a gem. Each request writes
 * both lists and the total back to the device and the account. The switch for the bot's messages
 * is stored on the device only.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Economy/GemFeature/Components.h"

namespace {

constexpr auto enteredKey = "ChatRoomMiniGameEntered";
constexpr auto wonKey = "ChatRoomMiniGameWon";
constexpr auto profileKey = "UserProfileData";
constexpr auto seeBotKey = "SeeChatRoomMiniGameBotMessages";
const QString totalName = "TotalChatRoomMiniGameWon";

// Returns a reference into the list, so use it before anything else is added to the list. A game
// that isn't in the list yet is added with a count of 0.
int& FindOrAddCount(MiniGameCounts& counts, int gameId)
{
    const auto found = std::ranges::find(counts, gameId, &std::pair<int, int>::first);
    auto& entry = found == counts.end() ? counts.emplaceBack(gameId, 0) : *found;
    return entry.second;
}

// Stays at `INT_MAX` once that is reached: the minimum is then `INT_MAX - 1`, and adding 1 gives
// `INT_MAX` again.
int PlusOneWithoutOverflow(int count)
{
    return std::min(count, INT_MAX - 1) + 1;
}

void IncrementCount(MiniGameCounts& counts, int gameId)
{
    auto& count = FindOrAddCount(counts, gameId);
    count = PlusOneWithoutOverflow(count);
}

struct ParsedCounts {
    /// The counts that could be parsed. Invalid entries are skipped.
    MiniGameCounts Counts;
    // False if at least one entry that isn't blank couldn't be parsed, even if `Counts` holds
    // others.
    bool AreValid = true;
};

/// Parses a count for each game. In "3:2-5:1", the count is 2 for game 3 and 1 for game 5.
ParsedCounts ParseCounts(const QString& text)
{
    ParsedCounts parsed;
    // An empty text splits into one empty entry, which is skipped, so the result is empty but
    // valid. "3:2-5:x" keeps the 2 for game 3 and sets `AreValid` to false. If a game occurs
    // twice, its last count wins.
    for (const auto& entry : text.split('-')) {
        Fields fields(entry, ':');
        const auto gameId = fields.Number(0), count = fields.Number(1);
        if (fields.AreValid() && fields.Count() == 2)
            FindOrAddCount(parsed.Counts, gameId) = count;
        else if (!entry.trimmed().isEmpty())
            parsed.AreValid = false;
    }
    return parsed;
}

// Writes the form that `ParseCounts` reads, so the separators of both must stay the same.
QString FormatCounts(const MiniGameCounts& counts)
{
    QStringList entries;
    for (const auto& [gameId, count] : counts)
        entries << QString("%1:%2").arg(gameId).arg(count);
    return entries.join('-');
}

// Stricter than the loading of account data: one invalid entry discards the whole text and deletes
// it from the device.
MiniGameCounts StoredCounts(const QString& key)
{
    const auto parsed = ParseCounts(Preferences::Text(key));
    if (parsed.AreValid)
        return parsed.Counts;
    Preferences::Delete(key);
    return {};
}

/// Returns how many of the chat bot's games the player has won. Uses the number stored on this device if `TotalChatRoomMiniGameWon`
/// doesn't exist yet.
int TotalWins()
{
    const auto* total = core.Find<TotalChatRoomMiniGameWon>();
    // The profile text has the form "TotalChatRoomMiniGameWon:7", so the part after the colon
    // gives 7. Without a number there, the result is 0.
    return total ? total->WonTimes : Preferences::Text(profileKey).section(':', 1, 1).toInt();
}

void InitLoadChatRoomMiniGameStatsSystem()
{
    core.Replace<EnteredChatRoomMiniGame>(StoredCounts(enteredKey));
    core.Replace<WonChatRoomMiniGame>(StoredCounts(wonKey));
}

// Replaces the counts loaded from the device. Invalid entries are skipped here, and the valid ones
// are kept.
void BackendLoadChatRoomMiniGameStatsSystem(CoreEntity backend)
{
    const auto& data = backend.Get<UserData>().value;
    core.Replace<EnteredChatRoomMiniGame>(ParseCounts(data.value(enteredKey)).Counts);
    core.Replace<WonChatRoomMiniGame>(ParseCounts(data.value(wonKey)).Counts);
}

void EditChatRoomMiniGameStatsSystem(CoreEntity request)
{
    // This must be a copy, because the request is destroyed before its values are used.
    const auto edit = request.Get<EditChatRoomMiniGamesStatistics>();
    request.Destroy();
    auto entered = ValueOf<EnteredChatRoomMiniGame>();
    auto won = ValueOf<WonChatRoomMiniGame>();
    if (edit.Type == EditChatRoomMiniGamesStatisticType::Entered) {
        IncrementCount(entered, edit.GameId);
        core.Replace<EnteredChatRoomMiniGame>(entered);
    } else {
        IncrementCount(won, edit.GameId);
        core.Replace<WonChatRoomMiniGame>(won);
        // `TotalWins` is read before the component is replaced. With no component and a stored
        // total of 7, this creates one with 8. Adding it also triggers
        // `SaveTotalChatRoomMiniGameWonSystem`, which sends the statistic.
        core.Replace<TotalChatRoomMiniGameWon>(PlusOneWithoutOverflow(TotalWins()));
        core.Create<IncreaseGem>(1);
    }
    // Calls `TotalWins` after the update above, so that the stored text includes a new win.
    const auto totalForProfile = totalName + ':' + QString::number(TotalWins());
    const BackendUserDataService::Data stored{
        {enteredKey, FormatCounts(entered)}, {wonKey, FormatCounts(won)}, {profileKey, totalForProfile}};
    for (const auto& [key, value] : stored.asKeyValueRange())
        Preferences::Set(key, value);
    BackendUserDataService::UpdateUserData(stored);
}

void SaveTotalChatRoomMiniGameWonSystem()
{
    DebugService::Log(totalName + QString::number(TotalWins()));
    BackendStatisticService::SendStatistic({{totalName, TotalWins()}});
}

void LoadSeeChatRoomMiniGameBotMessagesSystem()
{
    // Only "false", in upper or lower case, turns the messages off. Any other text turns them on.
    core.Set<SeeChatRoomMiniGameBotMessages>(Preferences::Text(seeBotKey).toLower() != "false");
}

void SaveSeeChatRoomMiniGameBotMessagesSystem()
{
    Preferences::Set(seeBotKey, QString(core.Is<SeeChatRoomMiniGameBotMessages>() ? "True" : "False"));
}

} // namespace

/// Counts how many times the player has played and won each of the chat bot's mini-games, and awards a gem for each win.
struct ChatRoomMiniGamesFeature : Feature {
    ChatRoomMiniGamesFeature() : Feature("ChatRoomMiniGamesFeature")
    {
        AtStart<InitLoadChatRoomMiniGameStatsSystem>();
        React<Added<UserData>, BackendLoadChatRoomMiniGameStatsSystem>(Holding<UserData, Backend>);
        React<Added<EditChatRoomMiniGamesStatistics>, EditChatRoomMiniGameStatsSystem>();
        React<Added<TotalChatRoomMiniGameWon>, SaveTotalChatRoomMiniGameWonSystem>();
        AtStart<LoadSeeChatRoomMiniGameBotMessagesSystem>();
        React<Changed<SeeChatRoomMiniGameBotMessages>, SaveSeeChatRoomMiniGameBotMessagesSystem>();
    }
};

static const AllFeature::Registration<ChatRoomMiniGamesFeature> registration;
