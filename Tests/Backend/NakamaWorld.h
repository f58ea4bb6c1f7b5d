#pragma once

#include "Engine/Preferences.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Tests/Harness/TestServer.h"

/// The whole game with its server, for tests that call Nakama's client themselves.
class NakamaWorld : public OnlineWorld {
protected:
    static Nakama_V2Service& Client() { return Nakama_V2Service::instance(); }

    /// Callbacks that write into `heard`: "ok", or the text of the error.
    auto Ok()
    {
        return [this](const auto&...) { heard += "ok"; };
    }
    auto Failed()
    {
        return [this](const auto& error) { heard += MessageOf(error); };
    }
    template <class Result>
    static auto Into(Result& place)
    {
        return [&place](const Result& result) { place = result; };
    }
    /// What was heard since the last time, once the answers had their time.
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
