/*
 * Fills the mini-games window with one row per game and decides whether the player may start a new
 * one. `Start` listens to the components in `core` that hold the counts and the bot switch, and
 * `UpdateRows` rebuilds the rows whenever one of them changes. The click handlers don't edit the
 * rows: they change `core` or launch `ChatBotGame::Start`, and the window follows through the
 * listeners.
 */
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatRoomMiniGamesView.h"

#include "Features/Chat/ChatroomLicenseFeature/ChatroomLicenseView.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatBotGame.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"

void ChatRoomMiniGamesView::Start()
{
    // The switch is a component without a value, so turning it off is seen only through `Removed`.
    Listen<Added<EnteredChatRoomMiniGame>, Added<WonChatRoomMiniGame>, Added<TotalChatRoomMiniGameWon>,
        Added<SeeChatRoomMiniGameBotMessages>, Removed<SeeChatRoomMiniGameBotMessages>>(core, [this] { UpdateRows(); });
    // Leaving the public room also closes the windows that belong to it.
    Listen<Removed<OnPublicChatRoomPanel>>(core, [] {
        Windows::Close("mini-game-leaderboard");
        Windows::Close("mini-games");
    });
    UpdateRows();
}

static int CountOfGame(int gameId, const MiniGameCounts& counts)
{
    const auto found = std::ranges::find(counts, gameId, &std::pair<int, int>::first);
    return found == counts.end() ? 0 : found->second;
}

void ChatRoomMiniGamesView::UpdateRows()
{
    static const Words names[] = {{"حدس عدد", "Guess the number", "تخمين الرقم"}, {"عدد بعدی", "What comes next?", "ما التالي؟"},
        {"یازده بسازید", "Make eleven", "أكمل إلى 11"}, {"حساب سریع", "Quick sums", "حساب سريع"}};
    QList<QVariantMap> rows;
    // Ids begin at 1 but the array begins at 0, so game 4 takes its name from `names[3]`. The
    // order of the names therefore must match the bot's game ids.
    for (int id = 1; id <= std::ssize(names); ++id) {
        const auto entered = CountOfGame(id, ValueOf<EnteredChatRoomMiniGame>());
        const auto won = CountOfGame(id, ValueOf<WonChatRoomMiniGame>());
        rows.append({{"id", id}, {"name", names[id - 1].ToVariant()}, {"entered", entered}, {"won", won}});
    }
    _games.Show(rows);
    // Also makes the window read `totalWon` and `seesBot` again, which share this signal.
    emit changed();
}

// Checks the conditions in order and reports only the first one that fails. Missing settings are
// just logged, so the player sees no message in that case.
static bool MayStartGameOrSayWhy()
{
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    if (!settings) {
        DebugService::LogError("No Loaded correctly");
    } else if (settings->MiniGameAllowed != 1) {
        DebugService::LogError("Not allowed");
        Say({"مینی گیم موقتا از سمت سرور بسته شده است", "Minigames are temporarily closed from the server",
                "تم إغلاق الألعاب المصغرة مؤقتًا من الخادم"},
            {.Seconds = 4});
    } else if (!ChatroomLicenseView::instance().MayWrite) {
        Say({"برای بازی باید اجازه‌ی نوشتن در چت روم را داشته باشید.",
                "You need permission to chat before playing.", "للعب تحتاج إلى إذن الكتابة في غرفة الدردشة."},
            {.Seconds = 4});
    } else if (!core.Is<SeeChatRoomMiniGameBotMessages>()) {
        Say({"اول نمایش پیام‌های ربات را روشن کنید.", "Turn on bot messages first.",
                "قم بتشغيل رسائل الروبوت أولًا."},
            {.Seconds = 4});
    } else if (!PhotonChatService::IsInPublicRoom()) {
        Say({"چت وصل نیست. کمی بعد دوباره تلاش کنید.", "Chat is offline. Try again in a moment.",
            "الدردشة غير متصلة. حاول مرة أخرى بعد قليل."});
    } else if (ValueOf<Gem>() < ChatBotGame::Price) {
        // The texts contain the price as a fixed 3, so change them together with
        // `ChatBotGame::Price`. A player with exactly 3 gems passes this check.
        Say({"برای این کار به 3 الماس نیاز داری", "not enough gems: 3", "not enough gems: 3"}, {.Seconds = 4});
    } else {
        return true;
    }
    return false;
}

bool ChatRoomMiniGamesView::OnStartMiniGameClicked()
{
    if (!MayStartGameOrSayWhy())
        return false;
    // The routine continues on its own after this call. True therefore means only that the checks
    // were passed: the bot may still not answer, or may report a running game.
    ChatBotGame::Start().Detach();
    return true;
}

void ChatRoomMiniGamesView::OnLeaderboardClicked()
{
    // The `::` is needed because this method has the same name as the component and would hide it.
    core.Replace<::OnLeaderboardClicked>(LeaderboardBrowsingPage::TotalChatRoomMiniGameWon);
}

void ChatRoomMiniGamesView::OnSeeChatRoomMiniGameBotMessagesClicked() const
{
    core.Set<SeeChatRoomMiniGameBotMessages>(!SeesBot());
}
