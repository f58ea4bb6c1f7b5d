#pragma once

#include "Platform/Http.h"
#include "Platform/Json.h"

/// The line to a service of our own that takes JSON and gives JSON. Every call is answered once, between frames. An answer
/// that has "error" is a failure, and so is silence.
class JsonClient : public QObject {
public:
    explicit JsonClient(QString address = {}) : Address(std::move(address)) { }

    void Call(const QString& path, const Json& request, Callback<Json> onAnswer, float timeLimit = 30);

    QString Address;
    /// If it is set it gets the calls, and no address does. It may answer at once, or never.
    std::function<void(const QString& path, const Json& request, Callback<Json> answer)> InProcessServer;

private:
    Http _http;
};
