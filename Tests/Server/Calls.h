#pragma once

#include "Platform/Http.h"
#include "Tests/Harness/TestEnvironment.h"
#include "Tests/Harness/TestServer.h"

/// A test fixture that sends requests to a local server without running the application.
class Calls : public testing::Test {
protected:
    static constexpr float frame = 1 / 64.f;

    static void RunFor(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += frame) {
            TestEnvironment::Step(frame);
            NetworkClock::Step(frame);
        }
    }

    template <class Result, class Error>
    struct Outcome {
        QList<Result> Results;
        QList<Error> Errors;

        qsizetype Answers() const { return Results.size() + Errors.size(); }
        const Result* operator->() const { return &**this; }
        const Result& operator*() const { return Results.isEmpty() ? throw std::runtime_error("the call failed") : Results.first(); }
    };

    /// Passes a result callback and an error callback to `call`, and waits up to a minute. The test fails unless exactly one callback is
    /// called, exactly once.
    template <class Result, class Error>
    Outcome<Result, Error> Await(const auto& call)
    {
        const auto outcome = std::make_shared<Outcome<Result, Error>>();
        call([=](const auto&... result) { outcome->Results.append(Result{result...}); },
            [=](const Error& error) { outcome->Errors.append(error); });
        EXPECT_EQ(outcome->Answers(), 0) << "It answered inside the call";
        for (int frames = 0; frames < 60 / frame && outcome->Answers() == 0; ++frames)
            RunFor(frame);
        RunFor(frame);
        EXPECT_EQ(outcome->Answers(), 1);
        return *outcome;
    }

    HttpResponse Send(
        quint16 usualPort, const QByteArray& method, const QString& path, const QByteArray& body, QHash<QByteArray, QByteArray> headers)
    {
        Http http;
        const HttpRequest request{QUrl(QString("http://127.0.0.1:%1%2").arg(server->Port(usualPort)).arg(path)), method, headers, body};
        return *Await<HttpResponse, int>([&](auto answer, auto) { http.Send(request, answer); });
    }

    std::optional<TestServer> server{std::in_place};
};
