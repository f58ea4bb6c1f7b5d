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

    const auto pendingCallback = std::make_shared<Callback<Json>>(std::move(onAnswer));
    const auto answerOnce = [pendingCallback](const Json& answer) {
        const auto callback = std::exchange(*pendingCallback, {});
        CallIfSet(callback, answer);
    };
    NetworkClock::After(timeLimit, this, [answerOnce] { answerOnce({{"error", "no answer"}}); });
    const auto answerInNextFrame
        = [answerOnce, client = QPointer(this)](const Json& answer) { NetworkClock::After(0, client, [=] { answerOnce(answer); }); };
    InProcessServer(path, request, answerInNextFrame);
}
