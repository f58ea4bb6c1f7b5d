/*
 * Walks through the running application by tapping its controls by name, while each `Peer` acts as
 * another person on the same server. The parts are built from `Tap`, `Type` and `ExpectOrExit`, so
 * a missing control or an unmet condition ends the process at that step. `LogIn` comes first,
 * because the other parts need the connections that it waits for. `_saved` keeps the names of the
 * images, so a part that runs twice doesn't draw them again.
 */
#include "Tests/Harness/Tour.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/MatchWorld.h"

#include <cstdio>
#include <QDir>
#include <QImage>

Tour::Tour(TestServer& server, Stage& stage, const QString& folder) : _server(server), _stage(stage), _folder(folder)
{
    QDir().mkpath(folder);
}

void Tour::LogIn()
{
    const auto isOnline = [] { return VelloranMirror::IsEstablished() && PhotonChatService::IsConnected(); };
    // The ids are compared only once both connections exist. If they match, the application has
    // logged in as the player whom the server knows for this device.
    ExpectOrExit(_stage.RunUntil(isOnline, 30) && BackendService::LocalId() == _server.MyPlayFabId(), "the login");
}

void Tour::FindOpponent(Peer& rival)
{
    Tap("Charbarg");
    // The rules of Charbarg open here if the introduction was for another game.
    CloseMenuWindows();
    Tap("Play online");
    Tap("table-1");
    SaveInEveryLanguage("online-tables");
    Tap("Find an opponent", 4);
    SaveInEveryLanguage("online-search");
    // The rival starts only now. An earlier search could end in a match before "online-search" is
    // saved.
    rival.Search();
    _stage.RunFor(1.3f);
    SaveInEveryLanguage("online-found");
}

void Tour::PlayOnline()
{
    auto& rival = AddPlayer("Roya");
    rival.ThinkingTime = 1;
    FindOpponent(rival);
    ExpectOrExit(_stage.RunUntil(Seats::IsLocalInTurn, 30) && rival.IsInRoom(), "the first turn against the second client");
    _stage.RunFor(2);
    SaveInEveryLanguage("online-start");
    _stage.RunFor(6);
    SaveInEveryLanguage("online-table");

    rival.SendInRoom(OpCodes::IngameChatMessage, "سلام! موفق باشی 🔥");
    PlayUntil([] { return !Seats::IsLocalInTurn(); }, "a move");
    Tap("Match chat");
    Type("Message", "Good luck!");
    Tap("Send", 0.3f);
    ExpectOrExit(rival.PayloadsReceived(OpCodes::IngameChatMessage).contains("Good luck!"), "a line to the opponent");
    SaveInEveryLanguage("online-chat");
    Tap("Close");

    PlayUntil([] { return !OnlinePlayer::WinnerSeats().isEmpty(); }, "the online match");
    _stage.RunFor(3);
    ExpectOrExit(rival.HasSeenResult(), "the result at the second client");
    SaveInEveryLanguage("online-result");
    ExpectOrExit(_stage.RunUntil(OnlinePlayer::IsIdleAtMenu, 60), "the way back from the online match");
    CloseMenuWindows();
}

// Taps one step at a time, with 0.3 seconds of frames in between for the application to react. The
// condition comes before each tap, so nothing is tapped once it holds. It is checked again at the
// end, because the loop also stops at the time limit.
void Tour::PlayUntil(const std::function<bool()>& isTrue, const QString& what)
{
    for (const auto end = Clock::Now() + 1200; !isTrue() && Clock::Now() < end; _stage.RunFor(0.3f))
        OnlinePlayer::TapTowardsMove(_stage.Fingers());
    ExpectOrExit(isTrue(), what);
}

void Tour::VisitShop()
{
    const auto coins = core.Get<Credit>().Value;
    Tap("Shop");
    SaveInEveryLanguage("shop-visit");
    Tap("Gems");
    Tap("product-300", 2);
    Tap("Great");
    Tap("Coins");
    Tap("product-101");
    SaveInEveryLanguage("shop-question");
    Tap("Yes", 2);
    SaveInEveryLanguage("shop-bought");
    Tap("Great");
    ExpectOrExit(core.Get<Credit>().Value > coins, "coins for gems");
    CloseMenuWindows();
}

void Tour::VisitChatRoom()
{
    const auto room = VelloranMirrorService::PublicRoomChannel();
    auto& bahram = AddPlayer("بهرام");
    bahram.Subscribe(room);
    Tap("Chat room", 2);
    // This button is optional. `_stage.Tap` only returns false without it, whereas `Tap` would end
    // the process.
    if (_stage.Tap("Ask for permission to chat"))
        _stage.RunFor(1);
    for (const QString line :
        {"بهرام%4,2,3,0,1,0,0,2,0,5%9:5:30%سلام! کسی هست یک دست چهاربرگ بزنیم؟ 🔥", "Nima%0%9:6:2%Three sweeps in one round today"}) {
        bahram.Say("R%X\u06511003\u06510\u0651Gold%" + line, room);
        _stage.RunFor(0.5f);
    }
    Type("Message", "Hello, everybody");
    Tap("Send");
    ExpectOrExit(bahram.ContentsReceived(VlmKeyCodes::Global).join(' ').contains("Hello, everybody"), "a line in the chat room");
    SaveInEveryLanguage("chat-room-visit");
    Tap("Leave the room");
    CloseMenuWindows();
}

void Tour::VisitFriends()
{
    auto& sara = AddPlayer("Sara");
    Tap("Friends");
    Type("Friend's id", sara.Id);
    Tap("Add", 5);
    sara.Whisper(BackendService::LocalId(), "سلام! یک دست بازی کنیم؟|" + sara.Id);
    _stage.RunFor(1);
    Tap("Options for Sara");
    SaveInEveryLanguage("friends-visit");
    Tap("Chat with Sara");
    Type("Message", "Gladly, in a minute.");
    Tap("Send");
    ExpectOrExit(sara.ContentsReceived(VlmKeyCodes::Whisper).join(' ').contains("Gladly"), "a line to a friend");
    SaveInEveryLanguage("friends-talk");
    Tap("Close");
    CloseMenuWindows();
}

void Tour::ExpectOrExit(bool isTrue, const QString& what)
{
    if (isTrue)
        return;
    SavePicture("stuck");
    std::fprintf(stderr, "It did not get past this: %s\n", qPrintable(what));
    // `_Exit` runs no destructors and need not write out buffered output, so the message and the
    // paths printed earlier are flushed here.
    std::fflush(nullptr);
    std::_Exit(EXIT_FAILURE);
}

void Tour::Tap(const QString& name, float thenPass)
{
    ExpectOrExit(_stage.Tap(name), "a tap on \"" + name + '"');
    _stage.RunFor(thenPass);
}

void Tour::Type(const QString& field, const QString& text)
{
    auto* item = _stage.Find(field);
    ExpectOrExit(item != nullptr, "the field \"" + field + '"');
    item->setProperty("text", text);
}

// Waits two seconds before each look, so that a window that opens after another has closed is
// noticed too. Each round taps at most one button and counts as one window, even if none of the
// three is found. Eleven rounds are allowed, and the twelfth ends the process.
int Tour::CloseMenuWindows()
{
    int windows = 0;
    for (_stage.RunFor(2); !Windows::IsMenuFree() || _stage.Find("Close the banner"); _stage.RunFor(2)) {
        ExpectOrExit(++windows < 12, "the windows over the menu");
        _stage.Tap("Close the banner") || _stage.Tap("Great") || _stage.Tap("Close");
    }
    return windows;
}

// The same name leads to the same account, because the name is part of the device id. The avatar
// numbers repeat after eight people: the first gets 1001, the eighth 1008 and the ninth 1001
// again. The returned reference stays valid while more people are added, since a `std::deque`
// doesn't move its elements when it grows at the end.
Peer& Tour::AddPlayer(const QString& name)
{
    auto& accounts = _server.PlayFab();
    const auto id = accounts.FindOrCreatePlayer("device of " + name, Configuration::Text("PlayFab/TitleId"));
    accounts.SetPlayer(id, "DisplayName", name);
    accounts.SetPlayer(id, "AvatarUrl", QString("%1|1000|0").arg(1001 + _people.size() % 8));
    _people.emplace_back(id, _server.Port(Local::Ports::Rooms)).SetStatus(1000);
    return _people.back();
}

void Tour::SavePicture(const QString& name)
{
    WritePicture(_stage.Picture(), name);
}

void Tour::SaveInEveryLanguage(const QString& name)
{
    if (_saved.contains(name))
        return;
    const auto frames = _stage.FrameTimes.size();
    WritePicture(_stage.PictureInEveryLanguage(0.05f), name);
    _stage.RunFor(0.05f);
    // Forgets the frames that were run for the image, so that they don't count in `FrameTimes`.
    _stage.FrameTimes.resize(frames);
}

void Tour::WritePicture(const QImage& picture, const QString& name)
{
    constexpr int lightlyPacked = 80;
    const auto path = _folder + '/' + name + ".png";
    if (!picture.save(path, nullptr, lightlyPacked))
        qFatal("Cannot write %s", qPrintable(path));
    // `SavePicture` also ends here, so its names count as saved for `SaveInEveryLanguage`.
    _saved.append(name);
    std::printf("%s\n", qPrintable(path));
}
