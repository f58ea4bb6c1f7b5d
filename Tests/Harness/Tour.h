#pragma once

#include "Tests/Harness/Peer.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <deque>

/// Taps through parts of the application, and saves images of the window. Each part begins and ends at the menu. If a step fails, the tour
/// saves the image "stuck" and ends the process with a failure.
class Tour {
public:
    Tour(TestServer& server, Stage& stage, const QString& folder);

    /// Waits until the player is logged in and connected to the room server.
    void LogIn();
    /// Plays a whole match of Charbarg against a `Peer`.
    void PlayOnline();
    void VisitShop();
    void VisitChatRoom();
    void VisitFriends();

    void ExpectOrExit(bool isTrue, const QString& what);
    void Tap(const QString& name, float thenPass = 1);
    /// Closes the windows and banners that cover the menu, and returns their number.
    int CloseMenuWindows();

    void SavePicture(const QString& name);
    /// Saves one image with all languages side by side. Does nothing if this tour has already saved an image with this name.
    void SaveInEveryLanguage(const QString& name);

    /// Connects the client of another player, and creates their account if necessary.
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
