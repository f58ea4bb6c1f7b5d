#pragma once

#include "Platform/Http.h"
#include "Server/Nakama/NakamaPart.h"
#include "Server/PlayFab/PlayFabPart.h"
#include "Server/Rooms/RoomsPart.h"
#include "Tests/Harness/World.h"

/// The local server inside the test process, on free ports. While it exists, the configuration refers to it, its clock advances with the
/// frames, and `World` and `Stage` wait for all answers before the next frame. So a request takes one frame (a request for the time takes
/// ten), and delays and timeouts use game time. Create it before the `Stage`:
///
///     TestServer server;
///     server.TitleSetup.Set("Tips", "…");
///     server.Fail("/Client/GetTime", Local::Failure::Silence());
///     Stage stage;
///
/// Without a `TestServer`, the configuration has no addresses and ports of a local server, so the game can't connect.
class TestServer : public Local::LocalServer {
public:
    /// Without a folder, the server stores nothing on disk.
    explicit TestServer(const QString& dataFolder = {});
    ~TestServer();

    /// Makes the server receive the game's requests directly, without sockets. This is faster, and the order of the requests is
    /// repeatable.
    void ServeWithoutSockets();
    /// Answers the oldest request that was received without a socket. Returns false if there is none.
    bool ServeNextRequest();

    Local::PlayFabPart& PlayFab() const { return Get<Local::PlayFabPart>(); }
    Local::NakamaPart& Nakama() const { return Get<Local::NakamaPart>(); }
    Local::RoomServer& Rooms() const { return Get<Local::RoomsPart>(); }
    /// Returns the id of this device's player in the current game. The player is created if necessary.
    QString MyPlayFabId() const;
    QString MyNakamaId() const;

private:
    struct PendingRequest {
        HttpRequest Request;
        /// Null once the request has been answered or cancelled.
        QPointer<QObject> Asker;
        Callback<HttpResponse> Answer;
        bool IsServed = false;
    };
    std::vector<PendingRequest> _pendingRequests;
};

/// Returns the arguments that run `build/server` as a separate process on free ports. Its first line of output names the ports.
QStringList ServerArguments(const QString& dataFolder);

/// A `World` with a server, which keeps running during a `Restart`.
class OnlineWorld : public World {
protected:
    TestServer server;
};
