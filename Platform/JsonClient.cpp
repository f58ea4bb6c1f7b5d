#include "Platform/JsonClient.h"

#include "Platform/CallIfSet.h"

#include <QPointer>
#include <utility>

static Json AnswerIn(const HttpResponse& response)
{
    if (!response.IsOk())
        return {{"error", response.Status == 0 ? response.Error : "status " + QString::number(response.Status)}};
    return Json::Parse(response.Body).value_or(Json{{"error", "the answer is no JSON"}});
}

void JsonClient::Call(const QString& path, const Json& request, Callback<Json> answer, float timeLimit)
{
    const auto answerOnce = [waiting = std::make_shared<Callback<Json>>(std::move(answer))](
                                const Json& given) { CallIfSet(std::exchange(*waiting, {}), given); };
    if (!InProcessServer)
        return _http.Send({QUrl(Address + path), "POST", {{"Content-Type", "application/json"}}, request.Write(), timeLimit},
            [answerOnce](const HttpResponse& response) { answerOnce(AnswerIn(response)); });

    NetworkClock::After(timeLimit, this, [answerOnce] { answerOnce({{"error", "no answer"}}); });
    InProcessServer(path, request,
        [answerOnce, link = QPointer(this)](const Json& given) { NetworkClock::After(0, link, [=] { answerOnce(given); }); });
}
