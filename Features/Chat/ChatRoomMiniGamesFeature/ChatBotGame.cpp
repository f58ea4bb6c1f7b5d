/*
 * Starts a paid game with the public room's chat bot, after asking it whether one is already
 * running. `Start` puts an empty `IsBotsGameRunning` in `core`, sends the question and suspends.
 * `ApplyAnswer` fills that component in, which ends the wait; otherwise the wait ends after 15
 * seconds. `PaidMessages` gets the start message and the price only if the bot has answered that
 * no game is running.
 */
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatBotGame.h"

#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

struct IsBotsGameRunning {
    using Kind = Core<Unique>;
    // Empty while the bot hasn't answered, which differs from an answer of false.
    std::optional<bool> Answer;
};

static void LogPaidGame()
{
    AnalyticsService::LogEvent("MiniGameGemPaid");
}

Routine ChatBotGame::Start()
{
    constexpr double secondsToAnswer = 15;
    const LoadingHold loading;
    // Must come before the question is sent, because `ApplyAnswer` drops an answer if this
    // component is missing.
    core.Replace<IsBotsGameRunning>();
    VelloranMirror::Send(
        {".requestChatBot", "Global", BackendService::LocalId(), VelloranMirrorService::PublicRoomChannel(), VlmKeyCodes::RequestMiniGame});
    const auto isLate = [end = Clock::Now() + secondsToAnswer] { return Clock::Now() >= end; };
    const auto isAnswered = [] { return ValueOf<IsBotsGameRunning>().has_value(); };
    co_await Until([=] { return isAnswered() || isLate(); });
    // Both results must be read before `Destroy`, which removes the answer.
    const auto hasBotAnswered = isAnswered();
    const auto isGameRunning = ValueOf<IsBotsGameRunning>().value_or(false);
    core.Destroy<IsBotsGameRunning>();

    if (!hasBotAnswered)
        Say({"ربات پاسخ نمی‌دهد. دوباره تلاش کنید.", "The bot isn't responding. Please try again.",
            "الروبوت لا يستجيب. حاول مرة أخرى."});
    else if (isGameRunning)
        Say({"یک بازی در جریان است، صبر کنید تا تمام شود", "a game is already running, please wait...",
                "اللعبة قيد التشغيل بالفعل، يرجى الانتظار..."},
            {.Seconds = 4});
    else
        PaidMessages::Send(VlmKeyCodes::RequestMiniGame, ".startChatBot", Price, LogPaidGame);
}

void ChatBotGame::ApplyAnswer(bool isGameRunning)
{
    // Without this check, an answer that arrives after the time limit would create the component
    // again.
    if (core.Has<IsBotsGameRunning>())
        core.Replace<IsBotsGameRunning>(isGameRunning);
}
