#pragma once

#include "Tests/Harness/Peer.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <deque>

/// Walks through the game by taps and leaves pictures. Every walk begins and ends at the menu. Where it cannot go
/// on, it leaves the picture "stuck" and ends the process with a failure.
class Tour {
public:
    Tour(TestServer& server, Stage& stage, const QString& folder);

    /// Waits for the back end and the room server.
    void LogIn();
    /// A whole match of Charbarg against a second client.
    void PlayOnline();
    void VisitShop();
    void VisitChatRoom();
    void VisitFriends();

    void ExpectOrExit(bool isTrue, const QString& what);
    void Tap(const QString& name, float thenPass = 1);
    /// Closes what has opened by itself, and says how many windows that were.
    int CloseMenuWindows();

    void SavePicture(const QString& name);
    /// The languages side by side; once for each name.
    void SaveInEveryLanguage(const QString& name);

    /// Another player, with an account and a client.
    Peer& AddPlayer(const QString& name);

private:
    void FindOpponent(Peer& rival);
    void PlayUntil(const std::function<bool()>& isTrue, const QString& what);
    void Type(const QString& field, const QString& text);
    void WritePicture(const QImage& picture, const QString& name);

    TestServer& _server;
    Stage& _stage;
    const QString _folder;
    QStringList _saved;
    std::deque<Peer> _people;
};
