#pragma once

#include "Engine/Preferences.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Tests/Harness/TestServer.h"

/// A test fixture that runs the application with a local server, for tests that call the Nakama client directly.
class NakamaWorld : public OnlineWorld {
protected:
    static Nakama_V2Service& Client() { return Nakama_V2Service::instance(); }

    /// Returns a callback that appends "ok" to `heard`.
    auto Ok()
    {
        return [this](const auto&...) { heard += "ok"; };
    }
    /// Returns a callback that appends the error message to `heard`.
    auto Failed()
    {
        return [this](const auto& error) { heard += MessageOf(error); };
    }
    /// Returns a callback that stores the result in `place`.
    template <class Result>
    static auto Into(Result& place)
    {
        return [&place](const Result& result) { place = result; };
    }
    /// Runs the application for `seconds`. Then returns the entries of `heard`, separated by commas, and clears it.
    QString Answers(float seconds = 1)
    {
        RunFor(seconds);
        return std::exchange(heard, {}).join(", ");
    }

    Json Stored(const QString& collection) const { return server.Nakama().Object(me, collection, "Charbarg"); }
    void Store(const QString& collection, const Json& value) { server.Nakama().SetObject(me, collection, "Charbarg", value); }
    std::optional<qint64> Score(const QString& statistic) const { return server.Nakama().Score("Charbarg_" + statistic, me); }
    QString Stranger(const QString& name, const QString& avatarUrl = "1001|1000|0")
    {
        const auto id = server.Nakama().FindOrCreatePlayer("device-of-" + name);
        server.Nakama().SetProfile(id, name, avatarUrl);
        return id;
    }

    const QString me = server.MyNakamaId();
    QStringList heard;

private:
    static QString MessageOf(const QString& error) { return error; }
    static QString MessageOf(const PlayFabError& error) { return error.ErrorMessage; }
};
