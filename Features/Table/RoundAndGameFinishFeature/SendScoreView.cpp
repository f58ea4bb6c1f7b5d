/*
 * Prepares a text with the result of the match and turns the player's taps into requests to share
 * it. `OnWinner` builds the text while the scores are available and sets `msgReady`.
 * `OnSendScoreClicked` then checks that flag, the chat connection and the flag of the chosen
 * channel before it creates a request. A new round resets all three flags.
 */
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"

#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"

void SendScoreView::Start()
{
    Listen<Added<StartNewRound>>(game, [this] { msgReady = hasSentScoreToChatThisGame = hasSentScoreToGlobalThisGame = false; });
}

static QString ResultMessage(GameEntity localSeat, GameEntity opponentsSeat)
{
    // If both totals are zero, the scores of the current round are used instead. Totals of 0 and 0
    // with current scores of 5 and 3 give "5 : 3", while totals of 7 and 4 give "7 : 4".
    const auto hasFinishedNoRound = Tallies::TallyOf<TotalScore>(localSeat) + Tallies::TallyOf<TotalScore>(opponentsSeat) == 0;
    const auto scoreOf = hasFinishedNoRound ? Tallies::TallyOf<CurrentScore> : Tallies::TallyOf<TotalScore>;
    const auto hasWon = localSeat.Is<Winner>();
    const auto* playerLabel = hasWon ? "بازیکن: " : " بازیکن: ";
    const auto* outcome = hasWon ? " به پیروزی رسید!" : " شکست خورد!";
    const auto* name = core.Find<MyName>();
    const auto scores = QString::number(scoreOf(localSeat)) + " : " + QString::number(scoreOf(opponentsSeat));
    QString message = playerLabel + (name ? name->Value : QString()) + " در مقابل " + Opponent::Name() + " با نتیجه " + scores + outcome;
    constexpr auto fieldSeparator = '%';
    // Player names can contain the separator, which would split the message into too many fields.
    // The name "A%B" becomes "AB".
    message.remove(fieldSeparator);
    return message;
}

void SendScoreView::OnWinner(GameEntity /*seat*/)
{
    // An ID of 0 means that the local player has no seat, so there is no result to describe from
    // their side.
    if (Seats::LocalId() == 0)
        return;
    const auto localSeat = Seats::SeatOf(Seats::LocalId());
    // Both scores are required, because `ResultMessage` may read either of them.
    msgReady = localSeat.Has<CurrentScore>() && localSeat.Has<TotalScore>();
    if (!msgReady)
        return;
    msg = ResultMessage(localSeat, Seats::SeatOf(Seats::OtherId(Seats::LocalId())));
}

void SendScoreView::OnSendScoreClicked(bool toChat)
{
    // Each channel has its own flag, so the same result can go once to the chat and once to
    // everybody as a pop-up.
    const auto hasSentScore = toChat ? hasSentScoreToChatThisGame : hasSentScoreToGlobalThisGame;
    if (!msgReady) {
        Say({"هنوز بازی به اتمام نرسیده است", "The game is not over yet.", "اللعبة لم تنته بعد."}, {.Seconds = 3, .Color = Qt::red});
    } else if (!PhotonChatService::IsConnected()) {
        Say({"در حال اتصال به سرور اطلاع رسانی. لطفا چند ثانیه بعد تلاش کنید.",
                "Connecting to notification server. Please try again in a few seconds.",
                "الاتصال بخادم الإعلام. يرجى المحاولة مرة أخرى في بضع ثوان."},
            {.Seconds = 5});
        // The tap isn't remembered. After connecting, the player has to tap again.
        PhotonChatService::Connect();
    } else if (hasSentScore) {
        Say({"اطلاعات یک بار ارسال شده است.", "Information has been sent once.", "تم إرسال المعلومات مرة واحدة."}, {.Seconds = 5});
    } else if (toChat) {
        core.Create<OnSendScoreToChatRoomClicked>(msg);
    } else {
        core.Create<OnSendScoreToGlobalClicked>(msg);
    }
}
