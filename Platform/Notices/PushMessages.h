#pragma once

#include "Platform/JsonClient.h"

/// A stand-in for a push service. A real service sends messages to the device that a token identifies. Here, each request returns a new
/// token, together with the messages that are waiting on the server.
class PushMessages {
public:
    /// Requests a token. If the service can't be reached, no callback is called.
    void RequestToken(const QString& address, Callback<QString> onSuccess)
    {
        const auto passAnswer = [=, this](const Json& answer) {
            if (!answer.Has("token"))
                return;
            TokenReceived(answer["token"].Text());
            onSuccess(answer["token"].Text());
            for (const auto& message : answer["messages"].Items())
                MessageReceived(message.Has("title") ? std::optional(message["title"].Text()) : std::nullopt);
        };
        _link.Address = address;
        _link.Call("/push/subscribe", Json::Object(), passAnswer);
    }

    Callback<QString> TokenReceived = [](const auto&) { };
    /// Receives the title of the message's notification, or nothing if the message has no notification.
    Callback<std::optional<QString>> MessageReceived = [](const auto&) { };

private:
    JsonClient _link;
};
