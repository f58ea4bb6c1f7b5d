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

int& CountOf(MiniGameCounts& counts, int gameId)
{
    const auto found = std::ranges::find(counts, gameId, &std::pair<int, int>::first);
    return (found == counts.end() ? counts.emplaceBack(gameId, 0) : *found).second;
}

/// A stored count may be anything.
int OneMore(int count)
{
    return std::min(count, INT_MAX - 1) + 1;
}

void CountOnceMore(MiniGameCounts& counts, int gameId)
{
    auto& count = CountOf(counts, gameId);
    count = OneMore(count);
}

struct ReadCounts {
    /// Without the entries that could not be read.
    MiniGameCounts Counts;
    bool AreValid = true;
};

/// "3:2-5:1"
ReadCounts Read(const QString& text)
{
    ReadCounts read;
    for (const auto& entry : text.split('-')) {
        Fields fields(entry, ':');
        const auto gameId = fields.Number(0), count = fields.Number(1);
        if (fields.AreValid() && fields.Count() == 2)
            CountOf(read.Counts, gameId) = count;
        else if (!entry.trimmed().isEmpty())
            read.AreValid = false;
    }
    return read;
}

QString TextOf(const MiniGameCounts& counts)
{
    QStringList entries;
    for (const auto& [gameId, count] : counts)
        entries << QString("%1:%2").arg(gameId).arg(count);
    return entries.join('-');
}

MiniGameCounts StoredCounts(const QString& key)
{
    const auto read = Read(Preferences::Text(key));
    if (read.AreValid)
        return read.Counts;
    Preferences::Delete(key);
    return {};
}

/// The device's copy stands in until the server's statistics have come.
int TotalWins()
{
    const auto* total = core.Find<TotalChatRoomMiniGameWon>();
    return total ? total->WonTimes : Preferences::Text(profileKey).section(':', 1, 1).toInt();
}

void InitLoadChatRoomMiniGameStatsSystem()
{
    core.Replace<EnteredChatRoomMiniGame>(StoredCounts(enteredKey));
    core.Replace<WonChatRoomMiniGame>(StoredCounts(wonKey));
}

void BackendLoadChatRoomMiniGameStatsSystem(CoreEntity backend)
{
    const auto& data = backend.Get<UserData>().value;
    core.Replace<EnteredChatRoomMiniGame>(Read(data.value(enteredKey)).Counts);
    core.Replace<WonChatRoomMiniGame>(Read(data.value(wonKey)).Counts);
}

void EditChatRoomMiniGameStatsSystem(CoreEntity request)
{
    const auto edit = request.Get<EditChatRoomMiniGamesStatistics>();
    request.Destroy();
    auto entered = ValueOf<EnteredChatRoomMiniGame>();
    auto won = ValueOf<WonChatRoomMiniGame>();
    if (edit.Type == EditChatRoomMiniGamesStatisticType::Entered) {
        CountOnceMore(entered, edit.GameId);
        core.Replace<EnteredChatRoomMiniGame>(entered);
    } else {
        CountOnceMore(won, edit.GameId);
        core.Replace<WonChatRoomMiniGame>(won);
        core.Replace<TotalChatRoomMiniGameWon>(OneMore(TotalWins()));
        core.Create<IncreaseGem>(1);
    }
    const BackendUserDataService::Data stored{
        {enteredKey, TextOf(entered)}, {wonKey, TextOf(won)}, {profileKey, totalName + ':' + QString::number(TotalWins())}};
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
    core.Set<SeeChatRoomMiniGameBotMessages>(Preferences::Text(seeBotKey).toLower() != "false");
}

void SaveSeeChatRoomMiniGameBotMessagesSystem()
{
    Preferences::Set(seeBotKey, QString(core.Is<SeeChatRoomMiniGameBotMessages>() ? "True" : "False"));
}

} // namespace

/// Counts the chat bot's games that the player has entered and won, and pays a gem for each win.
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
