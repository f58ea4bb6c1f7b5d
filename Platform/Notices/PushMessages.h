#pragma once

#include "Platform/JsonLink.h"

/// Our own stand-in for a push service. It gives a token, and the messages that wait at that moment.
class PushMessages {
public:
    /// A message without a notification has no title.
    void Subscribe(const QString& address, Callback<QString> onToken, Callback<std::optional<QString>> onMessage)
    {
        _link.Address = address;
        _link.Call("/push/subscribe", Json::Object(), [=](const Json& answer) {
            if (answer.Has("token"))
                onToken(answer["token"].Text());
            for (const auto& message : answer["messages"].Items())
                onMessage(message.Has("title") ? std::optional(message["title"].Text()) : std::nullopt);
        });
    }

private:
    JsonLink _link;
};
