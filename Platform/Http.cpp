/*
 * Sends HTTP requests and passes the outcome to a callback. `Http::Send` sorts out requests
 * without an address and those past the deadline; for the others it creates an `Exchange`, which
 * holds the reply and the callback until `Finish` deletes it. The Qt managers are shared:
 * `ManagerForNextRequest` counts a request in, and `DropRequest` must count it out exactly once,
 * or a replaced manager would never be deleted. The callback gets a status and body, or status 0
 * and an error text.
 */
#include "Platform/Http.h"

#include "Platform/CallIfSet.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

namespace {

constexpr qint64 mostAnswerBytes = 32 << 20;

struct Manager : QNetworkAccessManager {
    using QNetworkAccessManager::QNetworkAccessManager;
    // Replies handed out and not yet dropped, whether still running or finished.
    int Requests = 0;
};

/// Shared by all `Http` objects, so that connections are reused.
QPointer<Manager> reusableManager;

/// The number of requests that a `QNetworkAccessManager` sends to one server at the same time. Further requests get a new manager.
/// Otherwise they would wait in a queue, and could time out there.
constexpr int requestsToOneServer = 6;

Manager& ManagerForNextRequest()
{
    // With six requests open, the seventh gets a new manager. The full one is no longer reusable,
    // so `DropRequest` deletes it after its last reply.
    if (!reusableManager || reusableManager->Requests == requestsToOneServer)
        reusableManager = new Manager(QCoreApplication::instance());
    ++reusableManager->Requests;
    return *reusableManager;
}

/// Deletes the reply, and aborts the request if it is still running. After an abort, Qt sometimes stops sending the manager's other
/// requests to the same server. New requests therefore get a new manager.
void DropRequest(QNetworkReply& reply)
{
    auto* manager = static_cast<Manager*>(reply.manager());
    if (reply.isRunning()) {
        reply.abort();
        const auto mayManagerHangAfterAbort = manager == reusableManager;
        if (mayManagerHangAfterAbort)
            reusableManager.clear();
    }
    reply.deleteLater();
    --manager->Requests;
    const auto isReusable = manager == reusableManager;
    if (!isReusable && manager->Requests == 0)
        manager->deleteLater();
}

HttpResponse ResponseOf(QNetworkReply& reply)
{
    const auto status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    const auto error = reply.error();
    // Qt numbers HTTP errors from `ContentAccessDenied` upwards, so a 404 is no connection error
    // here and keeps its status and body. A connection lost halfway through a 200 answer does
    // count as one.
    const auto isConnectionError = error != QNetworkReply::NoError && error < QNetworkReply::ContentAccessDenied;
    if (error == QNetworkReply::SslHandshakeFailedError)
        return {.Error = "Cannot connect to the server (its certificate is not accepted)"};
    if (status == 0 || isConnectionError)
        return {.Error = QString("Cannot connect to the server (network error %1)").arg(error)};
    return {status, reply.readAll()};
}

// A sequential body that refuses `reset` leaves Qt nothing to rewind, so Qt cannot repeat the
// request on a new connection.
class BodyThatQtCannotResend : public QIODevice {
public:
    explicit BodyThatQtCannotResend(QByteArray body) : _unread(std::move(body)) { open(ReadOnly); }

    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return _unread.size() + QIODevice::bytesAvailable(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char* data, qint64 most) override
    {
        const auto count = qMin<qint64>(most, _unread.size());
        std::copy_n(_unread.cbegin(), count, data);
        _unread.remove(0, count);
        return count;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    QByteArray _unread;
};

QNetworkReply* StartReply(QNetworkRequest head, const HttpRequest& request)
{
    auto& manager = ManagerForNextRequest();
    if (request.Method == "GET")
        return manager.get(head);
    const auto mayQtResendAfterLostConnection = !request.IsSentOnce;
    if (mayQtResendAfterLostConnection)
        return manager.sendCustomRequest(head, request.Method, request.Body);
    // Without this, Qt would first copy the body into a buffer of its own, which it can rewind. An
    // unbuffered sequential body needs its length set by hand.
    head.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);
    head.setHeader(QNetworkRequest::ContentLengthHeader, request.Body.size());
    auto* body = new BodyThatQtCannotResend(request.Body);
    auto* reply = manager.sendCustomRequest(head, request.Method, body);
    // The reply reads from the body during the upload and now also deletes it.
    body->setParent(reply);
    return reply;
}

/// A request that is waiting for its response. Deleting this object cancels the request.
class Exchange : public QObject {
public:
    Exchange(const HttpRequest& request, Callback<HttpResponse> answer, QObject* owner) : QObject(owner), _answer(std::move(answer))
    {
        NetworkClock::After(request.TimeOut, this, [this] { Finish({.Error = "The request timed out"}); });
        if (Http::InProcessServer)
            Http::InProcessServer(request, this, [this](const HttpResponse& response) { Finish(response); });
        else
            SendToNetwork(request);
    }

    ~Exchange() override
    {
        UnansweredRequestsForTests.remove(_id);
        if (!_reply)
            return;
        // `abort` emits `finished` at once, which would call `Finish` and delete this object a
        // second time.
        _reply->disconnect(this);
        DropRequest(*_reply);
    }

    static inline QHash<int, QUrl> UnansweredRequestsForTests;

private:
    void SendToNetwork(const HttpRequest& request)
    {
        UnansweredRequestsForTests[_id] = request.Url;
        QNetworkRequest head(request.Url);
        head.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
        head.setRawHeader("X-Request-Id", QByteArray::number(_id));
        for (const auto& [name, value] : request.Headers.asKeyValueRange())
            head.setRawHeader(name, value);
        _reply = StartReply(head, request);

        connect(_reply, &QNetworkReply::finished, this, [this] { Finish(ResponseOf(*_reply)); });
        // `Finish` aborts the reply, so it is put off until the reply is done emitting its
        // progress signal.
        const auto failOutsideSignalOfReply = [this] { Finish({.Error = "The answer is too large"}); };
        const auto limitAnswer = [=, this](qint64 receivedBytes) {
            if (receivedBytes > mostAnswerBytes)
                NetworkClock::After(0, this, failOutsideSignalOfReply);
        };
        connect(_reply, &QNetworkReply::downloadProgress, this, limitAnswer);
    }

    void Finish(const HttpResponse& response)
    {
        // Saves the callback from the deletion. It runs last, when this request is no longer
        // listed as unanswered, and may itself delete the `Http` object.
        const auto answer = std::move(_answer);
        delete this;
        CallIfSet(answer, response);
    }

    static inline int _lastId = 0;
    const int _id = ++_lastId;
    Callback<HttpResponse> _answer;
    QPointer<QNetworkReply> _reply;
};

} // namespace

void Http::Send(const HttpRequest& request, Callback<HttpResponse> answer)
{
    const auto fail = [answer](const QString& why) { CallIfSet(answer, HttpResponse{.Error = why}); };
    // `port` returns -1 if the URL names none, so only an explicit 0 matches.
    const auto hasNoAddress = request.Url.host().isEmpty() || request.Url.port() == 0;
    // Even this failure waits for the next frame, so that the callback doesn't run inside this
    // call.
    if (hasNoAddress)
        return NetworkClock::After(0, this, [fail] { fail("Cannot connect to the server (it has no address)"); });
    // If the deadline for requests has passed, check it again in the next frame, because the caller may lift it right after this call.
    const auto sendIfDeadlineWasLifted = [=, this] {
        const auto wasDeadlineLifted = !NetworkClock::IsPastDeadline();
        if (wasDeadlineLifted)
            Send(request, answer);
        else
            fail("The request timed out");
    };
    const auto areAllRequestsRefusedForNow = NetworkClock::IsPastDeadline();
    if (areAllRequestsRefusedForNow)
        return NetworkClock::After(0, this, sendIfDeadlineWasLifted);
    // Deletes itself in `Finish`, or is deleted with its parent, this `Http`, which cancels the
    // request.
    new Exchange(request, std::move(answer), this);
}

QHash<int, QUrl> Http::RequestsOnTheirWay()
{
    return Exchange::UnansweredRequestsForTests;
}

void Http::StopAll()
{
    // Finds replaced managers too, because `ManagerForNextRequest` makes each one a child of the
    // application.
    qDeleteAll(QCoreApplication::instance()->findChildren<QNetworkAccessManager*>(Qt::FindDirectChildrenOnly));
}
