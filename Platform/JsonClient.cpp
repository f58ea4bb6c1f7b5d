/*
 * Posts JSON over HTTP or hands it to an in-process handler, and turns the outcome, even a
 * failure, into one JSON answer.
 */
#include "Platform/JsonClient.h"

#include "Platform/CallIfSet.h"

#include <QPointer>
#include <utility>

static Json AnswerIn(const HttpResponse& response)
{
    if (response.Status == 0)
        return {{"error", response.Error}};
    if (!response.IsOk())
        return {{"error", "status " + QString::number(response.Status)}};
    return Json::Parse(response.Body).value_or(Json{{"error", "the answer is no JSON"}});
}

void JsonClient::Call(const QString& path, const Json& request, Callback<Json> onAnswer, float timeLimit)
{
    if (!InProcessServer) {
        const HttpRequest post{QUrl(Address + path), "POST", {{"Content-Type", "application/json"}}, request.Write(), timeLimit};
        return _http.Send(post, [onAnswer](const HttpResponse& response) { CallIfSet(onAnswer, AnswerIn(response)); });
    }

    // Shared by the timer and the handler: the first to arrive takes the callback and leaves an
    // empty one, so the later one has no effect.
    const auto unansweredCallback = std::make_shared<Callback<Json>>(std::move(onAnswer));
    const auto passIfFirst = [unansweredCallback](const Json& answerOrTimeout) {
        const auto callback = std::exchange(*unansweredCallback, {});
        CallIfSet(callback, answerOrTimeout);
    };
    NetworkClock::After(timeLimit, this, [passIfFirst] { passIfFirst({{"error", "no answer"}}); });
    // Puts even an immediate answer off until the next frame. `client` turns null if this object
    // is deleted before the handler answers.
    const auto passInNextFrame
        = [passIfFirst, client = QPointer(this)](const Json& answer) { NetworkClock::After(0, client, [=] { passIfFirst(answer); }); };
    InProcessServer(path, request, passInNextFrame);
}
