/*
 * Checks how the local server answers malformed, oversized and back-to-back requests, and that
 * slow answers don't hold each other up. The first test writes raw bytes to a socket and picks the
 * status codes out of the reply; the second sends its requests through Http.
 */
#include "Tests/Server/Calls.h"

#include <QTcpSocket>

TEST_F(Calls, EvenInvalidRequestsGetAnAnswer)
{
    const auto post = [](const QByteArray& body) {
        return "POST /Client/UpdateUserData HTTP/1.1\r\nContent-Type: application/json\r\nContent-Length: "
            + QByteArray::number(body.size()) + "\r\n\r\n" + body;
    };
    const QByteArray poem = "GET /poems/1.svg HTTP/1.1\r\n\r\n";
    // The overlong head has no line end, so the server must refuse it without waiting for the
    // rest.
    const std::tuple<const char*, QByteArray, QByteArrayList> cases[] = {
        {"too long a body", post(QByteArray(5'000'000, 'x')), {"413"}},
        {"too long a head", "GET /" + QByteArray(20'000, 'x'), {"431"}},
        {"no HTTP", "hello\r\n\r\n", {"400"}},
        {"less than no body", "GET /poems/1.svg HTTP/1.1\r\nUpgrade: x\r\nContent-Length: -62\r\n\r\n", {"413"}},
        {"a body that nobody may send is not read", post("{"), {"401"}},
        {"two at once", poem + poem, {"200", "200"}},
    };
    for (const auto& [name, request, statuses] : cases) {
        QTcpSocket socket;
        socket.connectToHost(QHostAddress::LocalHost, server->Port(Local::Ports::PlayFab));
        socket.write(request);
        QByteArray answers;
        for (int frames = 0; frames < 100 && answers.count("HTTP/1.1 ") < statuses.size(); ++frames, RunFor(frame))
            answers += socket.readAll();
        QByteArrayList heard;
        // "HTTP/1.1 " has 9 characters, so the status code is the three after it.
        for (auto at = answers.indexOf("HTTP/1.1 "); at >= 0; at = answers.indexOf("HTTP/1.1 ", at + 1))
            heard += answers.mid(at + 9, 3);
        EXPECT_EQ(heard, statuses) << name;
    }
}

TEST_F(Calls, RequestsDoNotWaitForEachOther)
{
    // One after another, twenty delays of 4 would add up to 80, far beyond the 5 seconds run
    // below.
    server->Delays = {{"/poems/", 4}};
    Http http;
    int answered = 0;
    const QUrl poem(QString("http://127.0.0.1:%1/poems/1.svg").arg(server->Port(Local::Ports::PlayFab)));
    for (int i = 0; i < 20; ++i)
        http.Send({poem}, [&](const HttpResponse& response) { answered += response.IsOk(); });
    RunFor(5);
    EXPECT_EQ(answered, 20);
}
