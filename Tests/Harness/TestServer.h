#pragma once

#include "Platform/Http.h"
#include "Server/Nakama/NakamaPart.h"
#include "Server/PlayFab/PlayFabPart.h"
#include "Server/Rooms/RoomsPart.h"
#include "Tests/Harness/World.h"

/// The local server inside the test, on free ports. While it lives the configuration points at it, its clock goes by
/// the frames, and `World` and `Stage` let every answer arrive before the next frame. So a request takes one frame
/// (that for the time ten), and delays and time-outs pass in game time. Make it before the `Stage`:
///
///     TestServer server;
///     server.TitleSetup.Set("Tips", "…");
///     server.Fail("/Client/GetTime", Local::Failure::Silence());
///     Stage stage;
///
/// Without one, the local server's addresses are empty and its ports 0: nothing is reached.
class TestServer : public Local::LocalServer {
public:
    /// Without a folder it keeps nothing.
    explicit TestServer(const QString& dataFolder = {});
    ~TestServer();

    /// Takes the game's requests without a socket, which is faster, and in their order, so that a run repeats.
    void ServeWithoutSockets();
    /// The oldest request that has come this way. Says whether there was one.
    bool ServeNextRequest();

    Local::PlayFabPart& PlayFab() const { return Get<Local::PlayFabPart>(); }
    Local::NakamaPart& Nakama() const { return Get<Local::NakamaPart>(); }
    Local::RoomServer& Rooms() const { return Get<Local::RoomsPart>(); }
    /// The ids of this device's player in this game, who is made if there is none.
    QString MyPlayFabId() const;
    QString MyNakamaId() const;

private:
    struct PendingRequest {
        HttpRequest Request;
        /// Null once the request is answered, or nobody waits for the answer any more.
        QPointer<QObject> Asker;
        Callback<HttpResponse> Answer;
        bool IsServed = false;
    };
    std::vector<PendingRequest> _pendingRequests;
};

/// For a `build/server` that runs as a process of its own, on free ports. Its first line names them.
QStringList ServerArguments(const QString& dataFolder);

/// The whole game without a scene, and its server, which outlives a `Restart`.
class OnlineWorld : public World {
protected:
    TestServer server;
};
