#pragma once

#include "Platform/Http.h"
#include "Server/Nakama/NakamaPart.h"
#include "Server/PlayFab/PlayFabPart.h"
#include "Server/Rooms/RoomsPart.h"
#include "Tests/Harness/World.h"

/// The local server inside the test process, on free ports. While it exists, the configuration refers to it, and its clock advances with
/// the frames. `World` and `Stage` wait for its answers before the next frame, so delays and timeouts use game time. Most requests take
/// one frame, but PlayFab's `GetTime` takes 0.15 seconds. Create the server before the `Stage`:
///
///     TestServer server;
///     server.TitleSetup.Set("Tips", "…");
///     server.Fail("/Client/GetTime", Local::Failure::Silence());
///     Stage stage;
///
/// Without a `TestServer`, the application can't connect.
class TestServer : public Local::LocalServer {
public:
    /// Without a folder, the server stores nothing on disk.
    explicit TestServer(const QString& dataFolder = {});
    ~TestServer();

    /// Makes the server receive the application's HTTP requests directly, without sockets. This is faster, and makes the order of the
    /// requests repeatable.
    void ServeWithoutSockets();
    /// Handles the next request that was received without a socket. Returns false if none is waiting.
    bool ServeNextRequest();

    Local::PlayFabPart& PlayFab() const { return Get<Local::PlayFabPart>(); }
    Local::NakamaPart& Nakama() const { return Get<Local::NakamaPart>(); }
    Local::RoomServer& Rooms() const { return Get<Local::RoomsPart>(); }
    /// Returns the id of this device's player, who is created if necessary.
    QString MyPlayFabId() const;
    QString MyNakamaId() const;

private:
    struct PendingRequest {
        HttpRequest Request;
        /// Null once the application no longer waits for the answer.
        QPointer<QObject> Asker;
        Callback<HttpResponse> Answer;
        bool IsServed = false;
    };
    std::vector<PendingRequest> _pendingRequests;
};

/// Returns the arguments for a separate `build/server` process on free ports. The first line of its output names the ports.
QStringList ServerArguments(const QString& dataFolder);

/// A `World` with a server. The server keeps running during a `Restart`.
class OnlineWorld : public World {
protected:
    TestServer server;
};
