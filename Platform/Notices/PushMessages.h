#pragma once

#include "Platform/JsonClient.h"

/// Our own stand-in for a push service. It gives a token, and the messages that wait at that moment.
class PushMessages {
public:
    /// Nothing is told if the service can't be reached.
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
    /// A message without a notification has no title.
    Callback<std::optional<QString>> MessageReceived = [](const auto&) { };

private:
    JsonClient _link;
};
