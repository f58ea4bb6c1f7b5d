#pragma once

#include "Platform/Http.h"
#include "Platform/Json.h"

/// Sends JSON requests to one of this project's own services. Each call is answered exactly once, between frames, unless this object is
/// deleted first. If the call fails or times out, the answer has a member "error".
class JsonClient : public QObject {
public:
    explicit JsonClient(QString address = {}) : Address(std::move(address)) { }

    void Call(const QString& path, const Json& request, Callback<Json> onAnswer, float timeLimit = 30);

    QString Address;
    /// If set, receives the calls instead of the service at `Address`. It may answer at once, later or never.
    std::function<void(const QString& path, const Json& request, Callback<Json> answer)> InProcessServer;

private:
    Http _http;
};
