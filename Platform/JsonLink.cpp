/*
 * Posts JSON over HTTP, or hands it to `InProcess` if that is set, and answers failures with an
 * "error" member.
 */
#include "Platform/JsonLink.h"

#include "Platform/Tell.h"

#include <QPointer>
#include <utility>

static Json AnswerIn(const HttpResponse& response)
{
    if (!response.IsOk())
        return {{"error", response.Status == 0 ? response.Error : "status " + QString::number(response.Status)}};
    return Json::Parse(response.Body).value_or(Json{{"error", "the answer is no JSON"}});
}

void JsonLink::Call(const QString& path, const Json& request, Callback<Json> answer, float timeLimit)
{
    // All copies of this lambda share `waiting`. The first one run takes the callback out, so if
    // the timer follows an answer, it passes `Tell` an empty callback.
    const auto answerOnce
        = [waiting = std::make_shared<Callback<Json>>(std::move(answer))](const Json& given) { Tell(std::exchange(*waiting, {}), given); };
    if (!InProcess)
        return _http.Send({QUrl(Address + path), "POST", {{"Content-Type", "application/json"}}, request.Write(), timeLimit},
            [answerOnce](const HttpResponse& response) { answerOnce(AnswerIn(response)); });

    Network::After(timeLimit, this, [answerOnce] { answerOnce({{"error", "no answer"}}); });
    // An answer given during this call is still passed on through `Network::After`.
    InProcess(
        path, request, [answerOnce, link = QPointer(this)](const Json& given) { Network::After(0, link, [=] { answerOnce(given); }); });
}
