/*
 * Runs the public chat room, the group rooms and the moderation rules against a simulated server
 * whose data, clock and failures the tests control. A test first adjusts title data or stored
 * player data, then calls `Arrive`, which connects the player and two peers. Messages then enter
 * through a peer, through `Service` or straight through `OnVlGetMessages`, and the outcome is read
 * back as pop-ups, rows, components and stored values. The waits between steps are part of the
 * expectations, because rate limits, reconnection, retries and bans all depend on elapsed time.
 * The parameterized fixture repeats its tests on both back ends.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomView.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRowsView.h"
#include "Features/Chat/ChatRoomFeature/SenderProfileView.h"
#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Chat/ChatroomLicenseFeature/ChatroomLicenseView.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatRoomMiniGamesView.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/ModeratorFeature/ModeratorService.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Profile/GiftsFeature/GiftsView.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Server/Rooms/RoomsPart.h"
#include "Tests/Harness/MatchWorld.h"

#include <random>

namespace {

using Local::Failure;
using Service = PublicChatRoomService;

// Builds a message of six fields separated by percent signs: kind, sender, name, ten numbers, time
// and text. The text is field 5 when counted from zero, which is why tests read it with
// `section('%', 5)`.
QString Line(const QString& text, const QString& kind = "R")
{
    return kind + "%X\u06511000\u06510\u0651Gold%Bahram%0,0,0,0,0,0,0,0,0,0%9:5:30%" + text;
}

/// A test fixture for the public chat room. After `Arrive`, the player, an administrator and a player named Bahram are connected to the
/// server.
class PublicRoom : public RoomWorld {
protected:
    PublicRoom()
    {
        // Title data has to be in place before `Arrive`, because the player reads it while
        // connecting. Tests that need other values overwrite these keys first.
        server.TitleSetup.Set("ChatRoomData", "1-0-50-10-3-5-0-2-1");
        server.TitleSetup.Set("ModeratorsIds", "ADMIN-0a1b2c3d-1111-2222-3333-0123456789ab");
        // With the automatic moderator off duty, a request to chat stays unanswered unless the
        // test itself answers it.
        door.IsOnDuty = false;
    }

    // A failed assertion in here ends this function but not the calling test, so the peers would
    // then be missing.
    void Arrive()
    {
        PublicChatRowsView::instance();
        SenderProfileView::instance();
        // Listening starts before the connection is made, so pop-ups shown while connecting are
        // collected too. The call to `Told` at the end throws them away, and a test starts with an
        // empty list.
        _popUps = core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { _told << popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
        RunFor(4);
        ASSERT_TRUE(PhotonChatService::IsConnected());
        core.Replace<MyName>("Sara");
        me = BackendService::LocalId();
        // The back end in use is known once the player is connected. Bahram gets his id from the
        // same one, so that looking up his data there finds him.
        bahram.emplace(BackendService::CurrentBackend() == MyCurrentBackend::Nakama ? onNakama : onPlayFab, Port());
        admin.emplace("ADMIN", Port());
        bahram->Subscribe();
        RunFor(0.5f);
        Told();
    }

    /// Sends a message from Bahram. Then waits, so that the next message doesn't exceed the server's rate limit.
    void Speak(const QString& text)
    {
        bahram->Say(text);
        RunFor(0.6f);
    }

    /// Returns the texts of all pop-ups since the last call.
    QString Told()
    {
        // Two steps let pop-ups that are still pending reach the listener. The exchange empties
        // the list, so a pop-up is reported by one call and not by the next.
        Step(2);
        return std::exchange(_told, {}).join('/');
    }

    /// Returns the messages shown in the chat room, oldest first.
    std::string Shown()
    {
        RunFor(1.5f);
        QStringList texts;
        // The model holds the newest row first, so prepending puts the texts in the order in which
        // they were sent.
        for (const auto& row : PublicChatRowsView::instance().Shown()->All())
            texts.prepend(row["text"].toString());
        return texts.join('/').toStdString();
    }

    /// Leaves the chat room and tries to enter it again. Returns whether the player could enter.
    bool Enter()
    {
        // The pauses let the exit finish before the entry begins, and give the back end time to
        // answer. The loading screen must be gone afterwards whether the entry succeeded or was
        // refused.
        PublicChatRoomView::OnExitChatRoomClicked();
        RunFor(0.2f);
        core.Create<OnPublicChatRoomPanelClicked>();
        RunFor(2);
        EXPECT_FALSE(core.Is<ChatRoomLoading>());
        return PhotonChatService::IsInPublicRoom();
    }

    // Clicks the sender of the newest row, which is row 0. `Shown` is called for its wait, so that
    // a message just sent has become a row.
    void OpenNewestSender()
    {
        Shown();
        PublicChatRowsView::instance().OnClicked(PublicChatRowsView::instance().Shown()->All().value(0)["id"].toInt());
        RunFor(1);
    }

    // Reads what the PlayFab side of the server holds rather than the player's own copy. A missing
    // key gives an empty text.
    QString Stored(const QString& key) const { return server.PlayFab().UserData(server.MyPlayFabId()).value(key); }
    // The default of -1 tells a statistic that was not stored apart from one stored as 0.
    int Statistic(const QString& name) const { return server.PlayFab().Statistics(server.MyPlayFabId()).value(name, -1); }

    Local::ChatBot& bot = server.Get<Local::RoomsPart>().Bot;
    Local::AutoModerator& door = server.Get<Local::RoomsPart>().Moderator;
    const QString onPlayFab = server.PlayFab().FindOrCreatePlayer("Bahram's phone");
    const QString onNakama = server.Nakama().FindOrCreatePlayer("Bahram's phone");
    QString me;
    // Optional because the peers need ids and a running server, which `Arrive` provides. A test
    // can also reset them to disconnect them before a restart.
    std::optional<Peer> bahram, admin;

private:
    QStringList _told;
    // Members are destroyed in reverse order, so the listener goes before the list its callback
    // appends to.
    std::optional<Ecs::Listener> _popUps;
};

// Runs its tests once on PlayFab and once, with the parameter set to true, on Nakama.
class PublicRoomOnEitherBackEnd : public PublicRoom, public testing::WithParamInterface<bool> {
protected:
    PublicRoomOnEitherBackEnd()
    {
        // Refusing PlayFab's client requests before `Arrive` makes the player connect to Nakama
        // instead. `StopFailing` lifts this refusal as well, so a test that still needs Nakama has
        // to set it again.
        if (GetParam())
            server.Fail("/Client/", Failure::Refusal());
    }

    // Writes the same user data to both back ends, so a test doesn't have to know which one will
    // be asked.
    void Publish(const QString& playFabId, const QString& nakamaId, const QHash<QString, QString>& data)
    {
        server.PlayFab().SetUserData(playFabId, data);
        server.Nakama().SetObject(nakamaId, "UserData", "Charbarg", Json(data));
    }
};

INSTANTIATE_TEST_SUITE_P(, PublicRoomOnEitherBackEnd, testing::Bool(), [](const auto& info) { return info.param ? "Nakama" : "Playfab"; });

} // namespace

TEST_F(PublicRoom, InvalidTextsAndSpamAreRejected)
{
    Arrive();
    // The longest text that is accepted has 299 characters; one more is refused.
    const QString longest(299, 'a');
    EXPECT_FALSE(Service::SendMessage("see www.example.org"));
    EXPECT_FALSE(Service::SendMessage(longest + 'a'));
    // The percent sign is also the field separator, yet the text must arrive whole.
    EXPECT_TRUE(Service::SendMessage("50% off"));
    EXPECT_EQ(Told(), "Avoid sending links!!!/Message is too long!!!");
    EXPECT_EQ(Shown(), "50% off");
    EXPECT_FALSE(Service::SendMessage("too many"));
    EXPECT_EQ(Told(), "Please wait 8 seconds to send the next message!");
    const auto fields = bahram->ContentsReceived(200).value(0).split('%');
    // The comparison stops before the time, which varies, and before the text, which this split
    // breaks at its own percent sign.
    EXPECT_EQ(fields.mid(0, 4), QStringList({"R", me + "\u06511000\u06510\u0651Bronze", "Sara", "0,0,0,0,0,0,0,0,0,0"}));

    RunFor(9);
    EXPECT_FALSE(Service::SendMessage("  "));
    EXPECT_TRUE(Service::SendMessage(longest));
    // The three calls differ in timing: the first is refused, so is one made 3.1 seconds later,
    // and the one made right after that goes through.
    EXPECT_FALSE(Service::SendMyId());
    RunFor(3.1f);
    EXPECT_FALSE(Service::SendMyId());
    EXPECT_TRUE(Service::SendMyId());
    EXPECT_EQ(Shown(), QString("50% off/" + longest + '/' + me).toStdString());

    // A moderator may post a link, and without waiting. The notice to wait must therefore come
    // from the sticker, since the link appears as the last row.
    core.Set<Moderator>();
    Service::SendMessage("www.example.org");
    Service::SendSticker(1);
    EXPECT_TRUE(Told().contains("Please wait"));
    EXPECT_TRUE(Shown().ends_with("/www.example.org"));
}

TEST_F(PublicRoom, RowsAreFilteredCountedAndTrimmed)
{
    Arrive();
    Peer rude("RUDE", Port());
    core.Create<BlockedPerson>("RUDE");
    core.Set<SeeChatRoomMiniGameBotMessages>(false);
    // Of these ten messages, two become rows: the first "one" and "score". The repeated text, the
    // message with too few fields, the dotted answer, the kinds B and CRG from an ordinary player
    // and the forged bot command must leave no row.
    for (const auto& text : {Line("one"), QString("R%short"), Line("one"), Line(".7"), Line("forged", "B"), Line("from the server", "CRG"),
             QString("F%ChatBotCommand%%%%ShowGlobalNotif:x"), QString("F%SendThisToChat%score"), QString("F%SendThisToGlobal%all"),
             QString("F%SendThisToGlobal%again")})
        Speak(text);
    EXPECT_EQ(Shown(), "one/score");
    // General messages are shown one after another, so the second is still waiting here and
    // appears within the next four seconds.
    EXPECT_EQ(Told(), "General message:\nall");
    RunFor(4);
    EXPECT_EQ(Told(), "General message:\nagain");
    // Messages from a blocked player are dropped, including those wrapped in commands. A gift
    // notice still gets through, although the CRG message with ordinary text above did not.
    const auto gift = RoomMessage::GiftNotice("Rude", "Cyrus", 3);
    for (const auto& text : {Line("rude"), QString("F%SendThisToChat%rude"), QString("F%SendThisToGlobal%rude"), Line(gift, "CRG")})
        rude.Say(text);
    RunFor(0.5f);
    // Kind B is accepted from an administrator, while the same kind from Bahram was dropped above.
    admin->Say(Line("kicked", "B"));
    bot.Command(Peer::publicRoom, "ShowGlobalNotif:hello");
    EXPECT_EQ(Shown(), ("one/score/" + gift + "/kicked").toStdString());
    EXPECT_EQ(Told(), "hello");
    // The four are "one", "score", the gift notice and "kicked".
    EXPECT_EQ(core.Get<ChatRoomNotification>().NumberOfNewMessages, 4);

    EXPECT_TRUE(Enter());
    // Entering the room again keeps the rows, and opening the view resets the count of new
    // messages.
    PublicChatRoomView::instance().OnOpening();
    EXPECT_EQ(Shown(), ("one/score/" + gift + "/kicked").toStdString());
    EXPECT_EQ(core.Get<ChatRoomNotification>().NumberOfNewMessages, 0);
    // Four rows are already present, so 51 more make 55. The limit of 50 drops the five oldest,
    // which are the first four and "0", and leaves "1" to "50".
    for (int number = 0; number <= 50; ++number)
        Speak(Line(QString::number(number)));
    EXPECT_TRUE(Shown().starts_with("1/2/3/"));
    EXPECT_EQ(PublicChatRowsView::instance().Shown()->rowCount(), 50);
    // Closing the view empties the rows, so the message that follows is the sole row and counts as
    // new.
    PublicChatRoomView::OnClosing();
    PhotonChatService::instance().OnVlGetMessages(Peer::publicRoom, "B", Line("unread"));
    EXPECT_EQ(Shown(), "unread");
    EXPECT_EQ(core.Get<ChatRoomNotification>().NumberOfNewMessages, 1);
}

TEST_F(PublicRoom, MessagesOnADeadConnectionArriveOnceAfterReconnecting)
{
    // The room's name is the program's prefix followed by the group's name. Bahram subscribes to
    // it as well as to the public room, so he hears both.
    const QString group = "Tavrenholt_Aces";
    const QString notice = "Chat is offline. Keep the game open, and your message will go out once it's back.";
    Arrive();
    server.PlayFab().AddGroup("Aces", {server.MyPlayFabId()});
    core.Replace<CurrentGroupData>("Aces");
    VelloranMirrorClientManager::Subscribe(group);
    bahram->Subscribe(group);
    Service::SendMessage("heard");
    RunFor(1);
    // A closed connection is noticed at once and restored within six seconds without bothering the
    // player.
    Rooms.Links.Close(Rooms.ConnectionOf(me));
    RunFor(6);
    EXPECT_EQ(Told(), "");

    // A silenced connection stays open but carries nothing, so the loss shows up only after a
    // timeout. Nine seconds later there is still no notice; the disconnection has to follow within
    // three more.
    Rooms.Links.Silence(Rooms.ConnectionOf(me));
    Service::SendMessage("to all");
    Service::SendMessage("to the group", true);
    RunFor(9);
    EXPECT_EQ(Told(), "");
    ASSERT_TRUE(RunUntil([] { return !PhotonChatService::IsConnected(); }, 3));
    EXPECT_EQ(Told(), notice);
    // Being a moderator removes the wait between messages, so seven can be queued at once.
    core.Set<Moderator>();
    for (int line = 1; line <= 7; ++line)
        Service::SendMessage(QString::number(line));
    EXPECT_TRUE(Told().startsWith(notice));
    ASSERT_TRUE(RunUntil(PhotonChatService::IsConnected, 6));
    RunFor(0.5f);
    // Dropping the connection half a second after it returns catches queued messages that have
    // been sent but perhaps not confirmed. They must be neither lost nor repeated.
    Rooms.Links.Close(Rooms.ConnectionOf(me));
    RunFor(15);
    QStringList heard;
    for (const auto& row : bahram->ContentsReceived(VlmKeyCodes::Global))
        heard << row.section('%', 5);
    // Order is kept across both rooms, and the text for the group is missing from the public rows
    // checked next.
    EXPECT_EQ(heard.join('/'), "heard/to all/to the group/1/2/3/4/5/6/7");
    EXPECT_EQ(Shown(), "heard/to all/1/2/3/4/5/6/7");

    // The server receives the message, but the connection fails before the confirmation reaches the player.
    Rooms.Incoming = [this](const QString& id, const VlmNetworkMessage& message) {
        // Silencing the link before returning true lets the message through to the others while
        // the player gets no confirmation.
        if (message.keyCode == VlmKeyCodes::Global)
            Rooms.Links.Silence(Rooms.ConnectionOf(id));
        return true;
    };
    PhotonChatService::SendPublicMessage("F%ServerMuteX%3");
    Step(2);
    // With the hook still in place, sending the message again would silence the new connection as
    // well.
    Rooms.Incoming = {};
    RunFor(20);
    // The player can't know that the message arrived and may send it again, but Bahram must
    // receive it once.
    EXPECT_EQ(bahram->ContentsReceived(VlmKeyCodes::Global).filter("ServerMute").size(), 1);
}

TEST_F(PublicRoom, APaidMessageArrivesOnceOrIsRefunded)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 9}, {"ForceStats", 1}});
    Arrive();
    // Sharing a score costs one gem. The single step starts the sending, so a test can break the
    // connection before the outcome is known.
    const auto share = [this] {
        core.Create<OnSendScoreToChatRoomClicked>("won");
        Step();
    };
    const auto heard = [this] { return bahram->ContentsReceived(VlmKeyCodes::Global).size(); };
    const auto open = core.Get<PublicChatRoomTitleData>();
    // Default title data closes the room. The share is refused with a notice, and all 9 gems
    // remain.
    core.Replace<PublicChatRoomTitleData>();
    share();
    RunFor(1);
    EXPECT_EQ(Told(), "The chat room is temporarily closed from the server side.");
    EXPECT_EQ(core.Get<Gem>().Value, 9);

    core.Replace<PublicChatRoomTitleData>(open);
    share();
    // The connection is lost right after sending, but the message still arrives after
    // reconnecting. It is therefore paid for, 9 - 1 = 8, and heard once.
    Rooms.Links.Close(Rooms.ConnectionOf(me));
    RunFor(1);
    PhotonChatService::Connect();
    RunFor(3);
    EXPECT_EQ(heard(), 1);
    EXPECT_EQ(core.Get<Gem>().Value, 8);

    // This time the message can't get through and is given up within 30 seconds. Bahram hears
    // nothing new and the gem comes back, so the balance is still 8.
    Rooms.Links.Silence(Rooms.ConnectionOf(me));
    share();
    RunFor(30);
    EXPECT_EQ(heard(), 1);
    EXPECT_EQ(core.Get<Gem>().Value, 8);

    PhotonChatService::Connect();
    RunFor(1);
    Rooms.Links.Silence(Rooms.ConnectionOf(me));
    share();
    RunFor(3);
    // Restarting while the payment is still undecided must not cost the gem either.
    Restart();
    RunFor(3);
    EXPECT_EQ(core.Get<Gem>().Value, 8);
}

TEST_F(PublicRoom, TheGroupsRoomShowsOnlyPlayersMessages)
{
    Arrive();
    core.Replace<CurrentGroupData>("Aces");
    // Two of the five become rows: the first ".one" and the sticker "3". The repeat, the gift
    // notice and the command are dropped, but a leading dot doesn't hide a message here.
    for (const auto& text : {Line(".one"), Line(".one"), Line("gift", "CRG"), QString("F%SendThisToChat%score"), Line("3", "ST")})
        PhotonChatService::instance().OnVlGetMessages("Tavrenholt_Aces", "B", text);
    // A message for a group the player isn't in must not appear among the rows of his own.
    PhotonChatService::instance().OnVlGetMessages("Tavrenholt_Others", "B", Line("elsewhere"));
    Step();
    const auto rows = core.All<GetGroupChatMessage>();
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[1].Get<GetGroupChatMessage>().msg, "3");
    EXPECT_TRUE(core.Has<GroupsNotification>() && core.Get<GroupsNotification>().Chat);
    EXPECT_EQ(Shown(), "");

    // Together with the two earlier rows this makes 402, of which the newest 300 stay.
    for (int number = 0; number < 400; ++number)
        PhotonChatService::instance().OnVlGetMessages("Tavrenholt_Aces", "B", Line(QString::number(number)));
    Step(2);
    EXPECT_EQ(core.Count<GetGroupChatMessage>(), 300u);
    EXPECT_EQ(core.All<GetGroupChatMessage>().back().Get<GetGroupChatMessage>().msg, "399");
}

TEST_F(PublicRoom, ARefusedEntryShowsItsReason)
{
    // The seventh number differs from the fixture's value, 3 instead of 0, and sets the level
    // needed to enter.
    server.TitleSetup.Set("ChatRoomData", "1-0-50-10-3-5-3-2-1");
    // Entries are separated by hyphens, and the number sign is optional. Eight digits end with the
    // alpha value, so FF000080 is red with an alpha of 128, unlike Qt's own notation, which puts
    // alpha first. An entry without a color is skipped.
    server.TitleSetup.Set("Colors", "g1|#00FF00-m|FF000080-broken");
    server.TitleSetup.Set("SpeicalColor", R"({"users": [{"id": "25", "color": "0000FF"}]})");
    Arrive();
    // The parentheses around the expected hash keep the preprocessor from splitting it at the
    // commas inside the braces.
    EXPECT_EQ(core.Get<ChatRoomColors>().ByKey, (QHash<QString, QColor>{{"g1", Qt::green}, {"m", QColor(255, 0, 0, 128)}}));
    EXPECT_EQ(core.Get<ChatRoomColors>().SpecialColors.value(25), QColor(Qt::blue));

    EXPECT_FALSE(Enter());
    EXPECT_EQ(Told(), "You need level 3 to enter the chat room! Your current level: 0");
    // A level takes 500 points, so 1500 points reach level 3.
    core.Replace<Xp>(1500);
    EXPECT_TRUE(Enter());

    // If the player's data can't be read, a ban can't be ruled out, so entry is refused instead of
    // allowed.
    server.Fail("/Client/GetUserData", Failure::Refusal());
    EXPECT_FALSE(Enter());
    EXPECT_EQ(Told(), "The chat room isn't responding. Please try again.");
    server.StopFailing();
    server.PlayFab().SetUserData(me, {{"Mute", "Perm"}});
    EXPECT_FALSE(Enter());
    EXPECT_TRUE(Told().contains(ChatBan::Notice.English));
    // This ban ended in 2020. Closing the room as well shows that the ban no longer counts,
    // because the refusal now names the closed room.
    server.PlayFab().SetUserData(me, {{"Mute", "2020-01-01 00:00:00|over|1577836800"}});
    core.Replace<PublicChatRoomTitleData>();
    Told();
    EXPECT_FALSE(Enter());
    EXPECT_EQ(Told(), "The chat room is temporarily closed from the server side.");

    // A ban that begins while the game is running shows its notice without an attempt to enter.
    core.Replace<ForceMute>(VlDateTime::Now().AddDays(1));
    EXPECT_EQ(Told(), ChatBan::Notice.English);
}

TEST_F(PublicRoom, AKickLastsFiveMinutesThroughARestart)
{
    Arrive();
    // The extra 0 makes this a different id. The command must not hit a player whose id merely
    // begins the same way.
    admin->Say("F%ServerMute" + me + "0%0");
    // A duration of -1 is a warning: it shows a pop-up and changes a statistic but doesn't ban.
    admin->Say("F%ServerMute" + me + "%-1");
    RunFor(1);
    EXPECT_TRUE(Told().startsWith("Warning from admin"));
    EXPECT_EQ(Statistic("MutedMark"), 9);
    EXPECT_FALSE(core.Has<ForceMute>());

    // A duration of 0 is a kick, which removes the player from the room and bans him for five
    // minutes.
    admin->Say("F%ServerMute" + me + "%0");
    RunFor(1);
    EXPECT_TRUE(ChatBan::IsActive());
    EXPECT_FALSE(PhotonChatService::IsInPublicRoom());
    auto ban = core.Get<ForceMute>();
    // About 299 seconds are left after one second; adding 2 gives about 301. Rounding that up
    // would announce 6 minutes, but the notice must say 5.
    ban.ExpirationTime.Second += 2;
    EXPECT_TRUE(ChatBan::TimeLeftIfUnderADay(ban)->English.endsWith(": 5")) << "though the device's clock is behind";

    core.Set<OnPublicChatRoomPanel>();
    RunFor(1);
    EXPECT_EQ(Stored("AcceptsGameInvitation"), "1");
    // `Arrive` connects new peers with the same ids, so the old ones leave before the restart.
    bahram.reset();
    admin.reset();
    server.SetClock(server.Now().addSecs(60));
    Restart();
    Arrive();
    EXPECT_EQ(Stored("AcceptsGameInvitation"), "2");
    EXPECT_FALSE(Enter());
    // The clock jump and the waits have used up about 70 of the 300 seconds. The remaining 230 or
    // so are rounded up to 4 minutes.
    EXPECT_EQ(Told(), ChatBan::Notice.English + "\nMinutes until you can chat again: 4");
    RunFor(240);
    EXPECT_FALSE(ChatBan::IsActive());
    // Leaving the main menu and returning to it, as a match does, brings the player back into the
    // room once the ban is over.
    core.Set<OnMainMenu>(false);
    RunFor(1);
    core.Set<OnMainMenu>();
    RunFor(1);
    EXPECT_TRUE(PhotonChatService::IsInPublicRoom()) << "after a match";
    EXPECT_TRUE(Enter());

    admin->Say("F%ServerMute" + me + "%30");
    // A kick must not shorten the 30-day ban already in force. The count of 1 also shows that
    // kicks aren't counted as bans.
    admin->Say("F%ServerMute" + me + "%0");
    RunFor(1);
    EXPECT_EQ(ChatBan::DaysLeft(), 30);
    EXPECT_EQ(Statistic("MuteTimes"), 1);

    // The banned player is put back into the room so that he hears the next command.
    PhotonChatService::EnterPublicRoom();
    RunFor(0.5f);
    // The longer ban must hold at once although the back end refuses to store it. It is saved by a
    // later attempt, after the failure ends.
    server.Fail("", Failure::Refusal());
    admin->Say("F%ServerMute" + me + "%60");
    RunFor(1);
    EXPECT_EQ(ChatBan::DaysLeft(), 60);
    server.StopFailing();
    RunFor(30);
    EXPECT_TRUE(Stored("Mute").contains("Disturbing"));
    EXPECT_EQ(Statistic("MuteTimes"), 2);
}

TEST_F(PublicRoom, ABanThatSupportLiftsStaysLifted)
{
    Arrive();
    admin->Say("F%ServerMute" + me + "%3");
    RunFor(3);
    EXPECT_FALSE(Enter());
    // Removes the ban on the server alone, as support would. The player still holds his own copy,
    // and entering has to replace it with the server's answer.
    auto data = server.PlayFab().Player(me)["Data"];
    data.Remove("Mute");
    server.PlayFab().SetPlayer(me, "Data", data);
    EXPECT_TRUE(Enter());
    // Reconnecting must not bring the lifted ban back from anything the player remembered.
    VelloranMirrorClientManager::instance().LeaveServer();
    RunFor(10);
    EXPECT_TRUE(PhotonChatService::IsInPublicRoom());
}

TEST_P(PublicRoomOnEitherBackEnd, OnlyAModeratorCanMute)
{
    // The player himself is a moderator here, which must not lend any authority to Bahram's
    // commands.
    Publish(server.MyPlayFabId(), server.MyNakamaId(), {{"ChatModerator", "1"}});
    Arrive();
    ASSERT_TRUE(core.Has<ChatModerator>());
    core.Replace<ChatroomLevel>(2);
    // The two back ends are asked for a player's data through different requests, so the one to
    // count and to refuse depends on the parameter.
    const auto* question = GetParam() ? "/v2/storage" : "/Client/GetUserData";
    const auto asked = server.Requests(question);
    // A hundred commands from someone who isn't a moderator cause one lookup, because the answer
    // is remembered.
    for (int times = 0; times < 100; ++times) {
        bahram->Say("F%ServerMute" + me + "%3");
        Step();
    }
    RunFor(1);
    EXPECT_FALSE(core.Has<ForceMute>());
    EXPECT_EQ(server.Requests(question), asked + 1);

    Publish(onPlayFab, onNakama, {{"ChatModerator", "4"}});
    // After a minute the remembered answer has expired, so Bahram's new rank can be noticed.
    RunFor(60);
    // Both commands arrive while his rank can't be checked. They must be kept and tried again
    // rather than dropped.
    server.Fail(question, Failure::Refusal());
    bahram->Say("F%ServerMute" + me + "%-1");
    bahram->Say("F%ServerMute" + me + "%3");
    RunFor(5);
    server.StopFailing();
    if (GetParam())
        server.Fail("/Client/", Failure::Refusal());
    RunFor(7);
    ASSERT_TRUE(core.Has<ForceMute>());
    // The three days run from when the ban takes effect. Counted from the command, which came
    // about 12 seconds earlier, the result would miss the tolerance of 3 seconds.
    EXPECT_NEAR(core.Get<ForceMute>().FreedomTime, server.Now().addDays(3).toSecsSinceEpoch(), 3);
    EXPECT_EQ(core.Get<ChatroomLevel>().value, 1);
}

TEST_P(PublicRoomOnEitherBackEnd, ARowOpensItsSendersProfile)
{
    Publish(onPlayFab, onNakama, {{"DeviceModel", "ab"}, {"AcceptsGameInvitation", "1"}, {"ChatLicense", "ADMIN|False|4"}});
    server.PlayFab().SetStatistics(onPlayFab, {{"Online_GameWon", 42}});
    // Nakama holds the number of wins as text, and the profile must still show the number 42.
    server.Nakama().SetObject(onNakama, "Statistic", "Charbarg", Json{{"Online_GameWon", "42"}});
    server.PlayFab().AddGroup("Aces", {onPlayFab});
    Arrive();
    bahram->Say(Line("please", "CL"));
    // One failed request is enough to keep the profile closed, and the loading screen must not
    // stay behind. The second attempt then succeeds.
    server.Fail(GetParam() ? "/v2/storage" : "/Client/GetLeaderboardAroundPlayer", Failure::Refusal());
    OpenNewestSender();
    server.StopFailing();
    EXPECT_FALSE(core.Has<ShowPublicChatRoomProfile>());
    EXPECT_FALSE(core.Is<GlobalLoading>());

    OpenNewestSender();
    const auto& view = SenderProfileView::instance();
    EXPECT_EQ(view.Profile["name"], "Bahram");
    EXPECT_EQ(view.Profile["wins"], 42);
    EXPECT_EQ(view.Profile["device"], 1758);
    EXPECT_EQ(view.Profile["request"], "declined");
    // The group exists on PlayFab alone, so on Nakama the same player has no team.
    EXPECT_EQ(view.ShownTeam().value<Words>().English, GetParam() ? "Not In a Team" : "<Aces>");
    core.Set<PlusAccount>();
    view.OnInviteOpenedProfileToGame(true);
    EXPECT_EQ(core.Get<SentGameRequestFromFriend>().FriendsPlayfabId, bahram->Id);

    // An administrator's long press opens the profile without waiting for the back end. The device and the invitation setting are kept if
    // the last opened profile was the same player's.
    core.Set<Moderator>();
    const auto lookQuickly = [] {
        PublicChatRowsView::instance().OnLongPress(PublicChatRowsView::instance().Shown()->All().value(0)["id"].toInt());
        return core.Get<ShowPublicChatRoomProfile>();
    };
    EXPECT_EQ(lookQuickly().Device, 1758);
    EXPECT_EQ(lookQuickly().Invitations, "1");
    // With another player's profile opened last, neither its device 7 nor Bahram's earlier 1758
    // may be shown for Bahram.
    core.Replace<ShowPublicChatRoomProfile>("another", "", "", 0, 7);
    EXPECT_EQ(lookQuickly().Device, 0);
}

TEST_F(PublicRoom, AnAdministratorOnTheOtherBackEndCanMute)
{
    // This entry links a player's ids on the two back ends. The list of administrators names the
    // PlayFab id while he chats under the Nakama id, so his authority has to be found through the
    // link.
    const QHash<QString, QString> data{{"BackendsId", onPlayFab + "||" + onNakama}, {"DeviceModel", "ab"}};
    server.TitleSetup.Set("ModeratorsIds", onPlayFab);
    server.PlayFab().SetUserData(onPlayFab, data);
    server.Nakama().SetObject(onNakama, "UserData", "Charbarg", Json(data));
    Arrive();
    Peer cyrus(onNakama, Port());
    cyrus.Say(Line("hello"));
    OpenNewestSender();
    ASSERT_TRUE(core.Has<ShowPublicChatRoomProfile>());
    EXPECT_EQ(core.Get<ShowPublicChatRoomProfile>().playfabId, onNakama);
    EXPECT_EQ(core.Get<ShowPublicChatRoomProfile>().Device, 1758);
    // The lookup fails when the command arrives, so the ban has to be applied by a later attempt.
    server.Fail("/v2/", Failure::Refusal());
    cyrus.Say("F%ServerMute" + me + "%3");
    RunFor(2);
    server.StopFailing();
    RunFor(10);
    EXPECT_EQ(ChatBan::DaysLeft(), 3);
}

TEST_F(PublicRoom, ModeratorsGetToolsByLevelAndAnnounceKicks)
{
    auto& service = ModeratorService::instance();
    Arrive();
    // Hyphens separate the ids but also occur inside the second one, which must stay in one piece.
    EXPECT_EQ(core.Get<ModeratorsList>().ModeratorsPlayfabIds, QStringList({"ADMIN", "0a1b2c3d-1111-2222-3333-0123456789ab"}));
    EXPECT_TRUE(service.Tools().isEmpty());
    // Each entry gives a level, the opened player's wins and the expected number of tools. Level
    // -3 has six tools against 199 wins but none from 200 on, while level 6 keeps its six even at
    // 900.
    for (const auto [level, wins, tools] : {std::array{-3, 199, 6}, {-3, 200, 0}, {-6, 0, 0}, {6, 900, 6}, {2, 0, 3}}) {
        core.Replace<ChatModerator>(level);
        core.Replace<ShowPublicChatRoomProfile>("B", "", "Bahram", wins);
        Step();
        EXPECT_EQ(service.Tools().size(), tools) << level << ' ' << wins;
    }

    Service::BanPlayer(0);
    RunFor(1);
    // Another profile is opened before the kick is announced. The announcement must still name
    // Bahram, who was open when he was kicked.
    core.Replace<ShowPublicChatRoomProfile>("C", "", "Cyrus", 0);
    RunFor(2);
    EXPECT_EQ(bahram->ContentsReceived(200).value(0), "F%ServerMuteB%0");
    EXPECT_TRUE(bahram->ContentsReceived(200).value(1).section('%', 5).startsWith("Bahram توسط یکی از نظم دهندگان"));

    GiftsView::OfferToOpenProfile();
    // The offer was made while Cyrus's profile was open. Opening Bahram's afterwards must not
    // redirect the gift, and the call for "an opponent" sends nothing, so Bahram has received
    // three messages in all.
    core.Replace<ShowPublicChatRoomProfile>("B", "", "Bahram", 0);
    Service::SendPublicGiftMessage("an opponent");
    Service::SendPublicGiftMessage("C");
    EXPECT_NE(Shown().find("Sara یک بسته هدیه به Cyrus"), std::string::npos);
    EXPECT_EQ(bahram->ContentsReceived(200).size(), 3);

    // Declining takes three presses; nothing is stored before the third.
    for (int press = 0; press < 3; ++press) {
        EXPECT_EQ(Stored("DeclinedChatMod"), "");
        service.OnDeclineClicked();
        RunFor(1);
    }
    EXPECT_EQ(Stored("DeclinedChatMod"), "1");

    // With the local preferences gone, the refusal can be known only from the back end's data.
    Preferences::DeleteAll();
    Restart();
    auto& afterwards = ModeratorService::instance();
    Arrive();
    core.Replace<ChatModerator>(2);
    Step(2);
    EXPECT_TRUE(afterwards.Tools().isEmpty());
}

TEST_P(PublicRoomOnEitherBackEnd, AnAdministratorIsRemovedFromTheFriendListOnce)
{
    const auto id = GetParam() ? onNakama : onPlayFab;
    server.TitleSetup.Set("ModeratorsIds", id);
    Arrive();
    for (int times = 0; times < 2; ++times) {
        // The friend is put back for the second round. The number of requests must stay at 1 on
        // PlayFab, because the removed id is remembered in the preferences, and at 0 on Nakama.
        server.PlayFab().SetPlayer(me, "Friends", QStringList{onPlayFab});
        core.Create<OnlineFriend>(id);
        RunFor(1);
        EXPECT_EQ(Preferences::Text("RemovedModFriend"), id);
        EXPECT_EQ(server.Requests("/Client/RemoveFriend"), GetParam() ? 0 : 1);
    }
}

TEST_F(PublicRoom, PermissionToChatCanBeRequestedOncePerLevel)
{
    auto& view = ChatroomLicenseView::instance();
    Arrive();
    core.Replace<Xp>(5 * 500);
    core.Replace<MyName>("");
    Step();
    core.Set<OnPublicChatRoomPanel>();
    view.ClickOnSendRequestToJoinChatroom();
    EXPECT_EQ(Told(), "To send a request, specify your name first! ");
    EXPECT_FALSE(view.MayWrite || view.IsWaiting);

    core.Replace<MyName>("Sara");
    // Bahram isn't a moderator, so his approval is ignored and the administrator's refusal counts.
    // It is stored with level 5, which blocks another request until the level rises.
    bahram->Say("F%LicenseCheck" + me + "%True%ADMIN");
    admin->Say("F%LicenseCheck" + me + "%False%ADMIN");
    RunFor(1);
    view.ClickOnSendRequestToJoinChatroom();
    EXPECT_EQ(Told(), "Your request to chat has been declined/To apply again, you need to increase your level");
    EXPECT_EQ(Stored("ChatLicense"), "ADMIN|False|5");

    core.Replace<Xp>(6 * 500);
    Step();
    view.ClickOnSendRequestToJoinChatroom();
    EXPECT_EQ(Shown(), "در خواست چت کردن");
    // The stored level is 1000 while the request waits for an answer.
    EXPECT_EQ(Stored("ChatLicense"), "ADMIN|False|1000");
    EXPECT_TRUE(view.IsWaiting && !view.MayWrite);

    admin->Say("F%LicenseCheck" + me + "%true%ADMIN");
    RunFor(1);
    EXPECT_TRUE(view.MayWrite);
    // Once permission is granted, a later refusal doesn't take it away.
    admin->Say("F%LicenseCheck" + me + "%False%ADMIN");
    RunFor(1);
    EXPECT_EQ(Stored("ChatLicense"), "ADMIN|True|6");
    EXPECT_TRUE(view.MayWrite);
}

TEST_F(PublicRoom, TheAutoModeratorAnswersIfNoModeratorDoes)
{
    door.IsOnDuty = true;
    server.TitleSetup.Set("ModeratorsIds", Local::AutoModerator::Id);
    Arrive();
    const auto ask = [this] {
        Service::SendChatLicenseMessage();
        RunFor(2);
        return Told();
    };
    EXPECT_EQ(ask(), "Your request to chat has been accepted");
    // The ban is long over, but a past ban is enough for the automatic moderator to decline.
    server.PlayFab().SetUserData(me, {{"Mute", "2020-01-01 00:00:00|over|1577836800"}});
    EXPECT_EQ(ask(), "Your request to chat has been declined");

    // Bahram is now a moderator in the room, so the automatic one holds back. It stays silent if
    // he answers and decides by itself within about 30 seconds if he doesn't.
    server.PlayFab().SetUserData(onPlayFab, {{"ChatModerator", "0"}});
    EXPECT_EQ(ask(), "");
    bahram->Say("F%LicenseCheck" + me + "%True%" + onPlayFab);
    RunFor(30);
    EXPECT_EQ(Told(), "Your request to chat has been accepted");
    EXPECT_EQ(ask(), "");
    RunFor(30);
    EXPECT_EQ(Told(), "Your request to chat has been declined");
}

TEST_F(PublicRoom, EachProgramHasItsOwnRoomsWithAnAutoModerator)
{
    using enum GameController::BuildType;
    door.IsOnDuty = true;
    server.TitleSetup.Set("ModeratorsIds", Local::AutoModerator::Id);
    server.PlayFab().SetUserData(onPlayFab, {{"ChatModerator", "0"}});
    // The program is chosen before `Arrive`, so that the player joins this program's public room.
    GameController::instance()._BuildType = Cassino;
    Arrive();
    // Bahram is active in a different program's room. He must not delay the answer to the player's
    // request here.
    door.OnRoomMessage({"CL%", "Global", bahram->Id, Peer::publicRoom, VlmKeyCodes::Global});
    door.OnRoomMessage({"CL%", "Global", me, VelloranMirrorService::PublicRoomChannel(), VlmKeyCodes::Global});
    RunFor(2);
    EXPECT_EQ(Told(), "Your request to chat has been accepted") << "the moderator is in another room";

    Peer neighbour("N", Port());
    neighbour.Subscribe(VelloranMirrorService::PublicRoomChannel());
    RunFor(0.5f);
    neighbour.Say(Line("at home"), VelloranMirrorService::PublicRoomChannel());
    // Sent last but to the other room, so "at home" remains the newest row.
    Speak(Line("elsewhere"));
    EXPECT_TRUE(Shown().ends_with("at home"));

    // Three fixed names plus two for each of three programs make nine if none coincide. The group
    // called "Ridad_Aces" checks that its room isn't confused with the room of "Aces" in the
    // program Ridad.
    QSet<QString> rooms{"Quennard_Aces", "Brisquale_Aces", "Ostrelune_Aces"};
    for (const auto program : {Charbarg, Ridad, Cassino}) {
        GameController::instance()._BuildType = program;
        rooms << VelloranMirrorService::GroupRoomChannel("Aces") << VelloranMirrorService::GroupRoomChannel("Ridad_Aces");
    }
    EXPECT_EQ(rooms.size(), 9);
}

TEST_F(PublicRoom, MessagesRaiseTheChatLevel)
{
    Arrive();
    core.Set<Moderator>();
    for (int sent = 1; sent <= 150; ++sent) {
        Service::SendMessage("hello");
        Step(2);
        // The comparisons add up to the expected level: 0 up to message 59, 1 from message 60 and
        // 2 from message 150. The points are back at 0 after the last rise.
        ASSERT_EQ(ValueOf<ChatroomLevel>(), (sent >= 60) + (sent >= 150)) << sent;
    }
    RunFor(1);
    EXPECT_EQ(Statistic("ChatroomLevel"), 2);
    EXPECT_EQ(Statistic("ChatroomXp"), 0);
}

TEST_F(PublicRoom, TheChatBotsGameCostsThreeGemsAndPaysOne)
{
    // The empty entry between the two hyphens is skipped, but the damaged list below it is deleted
    // as a whole.
    Preferences::Set("ChatRoomMiniGameWon", "3:2--5:1");
    Preferences::Set("ChatRoomMiniGameEntered", "3:2-x:1");
    Preferences::Set("UserProfileData", "TotalChatRoomMiniGameWon:250");
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"ChatRoomMiniGameWon", "5:1-x-3:2"}});
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 7}, {"ForceStats", 1}});
    Step();
    EXPECT_EQ(core.Get<WonChatRoomMiniGame>().GameId_WonTimes, MiniGameCounts({{3, 2}, {5, 1}}));
    EXPECT_FALSE(Preferences::Has("ChatRoomMiniGameEntered"));
    Arrive();

    EXPECT_FALSE(ChatRoomMiniGamesView::OnStartMiniGameClicked());
    core.Replace<ChatLicense>("ADMIN", true, 0);
    core.Set<SeeChatRoomMiniGameBotMessages>(false);
    Step();
    EXPECT_FALSE(ChatRoomMiniGamesView::OnStartMiniGameClicked());
    EXPECT_EQ(Told(), "You need permission to chat before playing./Turn on bot messages first.");
    core.Set<SeeChatRoomMiniGameBotMessages>();
    // The first start costs 3 of the 7 gems. The second meets a running game and must leave the
    // balance at 4.
    for (int times = 0; times < 2; ++times) {
        ASSERT_TRUE(ChatRoomMiniGamesView::OnStartMiniGameClicked());
        RunFor(2);
        EXPECT_EQ(core.Get<Gem>().Value, 4);
    }
    EXPECT_EQ(Told(), "a game is already running, please wait...");
    // An answer is a message with a leading dot. Winning pays one gem, which makes 5, and game 4
    // is added to the won games already stored.
    Service::SendMessage("." + QString::number(bot.AnswerIn(Peer::publicRoom).value()));
    EXPECT_TRUE(Shown().ends_with("Sara"));
    RunFor(3);
    EXPECT_EQ(core.Get<Gem>().Value, 5);
    EXPECT_EQ(Stored("ChatRoomMiniGameEntered"), "4:1");
    EXPECT_EQ(Stored("ChatRoomMiniGameWon"), "5:1-3:2-4:1");
    EXPECT_EQ(Statistic("TotalChatRoomMiniGameWon"), 251);

    core.Replace<Gem>(2);
    EXPECT_FALSE(ChatRoomMiniGamesView::OnStartMiniGameClicked());
}

TEST_F(PublicRoom, CorruptedMessagesAndDataDoNoHarm)
{
    Arrive();
    core.Replace<CurrentGroupData>("Aces");
    // Well-formed examples of messages, commands and stored values, which are damaged below.
    const QStringList sound{Line("hello"), Line("3µ1", "ST"), Line("please", "CL"), Line("gift", "CRG"), Line("out", "B"), Line(".12"),
        "R%X%Name%7,2,120,1,1,1,1,3,1,7%23:59:59%www.example.org", "F%ServerMute" + me + "%-1", "F%LicenseCheck" + me + "%False%A",
        "F%SendThisToChat%1", "F%SendThisToGlobal%%1", "F%ChatBotReply%%%%yes", "F%ChatBotCommand%%%%PlaySfx:Cheer",
        "F%ChatBotCommand%%%%PlayParticle:Happy", "1-0-50-10-3-5-0-2-1", "g1|#00FF00-m|FF0000", "3:2-5:1", "A|False|7", "1000-0-1000",
        "4:2147483647", "2020-01-01 00:00:00|over|1577836800", R"({"users": [{"id": "25", "color": "0000FF"}]})",
        "see https://a.org/b?c=%20"};
    // Separators, numbers at and beyond the limits of an int, markup, half of a surrogate pair, a
    // null character and an overlong text.
    const QStringList splinters{"%", "|", ":", "-", ",", "\u0651", "µ", "2147483647", "-2147483648", "99999999999", "<b>", "\n", "%1",
        QString(QChar(0xD83D)), QString(QChar(0)), QString(3000, 'x')};
    // The fixed seed makes a failure repeatable with the same build.
    std::mt19937 dice(19);
    const auto mutilated = [&] {
        auto text = sound[dice() % sound.size()];
        // Makes none to three cuts, so some texts stay intact. Adding 1 to the size allows a cut
        // at the very end and avoids a division by zero if the text has become empty.
        for (auto cuts = dice() % 4; cuts > 0; --cuts)
            text.replace(
                dice() % (text.size() + 1), dice() % 6, dice() % 4 ? splinters[dice() % splinters.size()] : QChar(char16_t(dice())));
        return text;
    };
    // Delivers 1000 messages in 100 frames, one in ten to the group and the rest to the public
    // room. Calling the handler directly bypasses the server's rate limit.
    const auto pour = [&](const QString& sender) {
        for (int frames = 0; frames < 100; ++frames, Step())
            for (int count = 0; count < 10; ++count)
                PhotonChatService::instance().OnVlGetMessages(count ? Peer::publicRoom : "Tavrenholt_Aces", sender, mutilated());
    };
    const auto purse = [] { return std::pair(core.Get<Credit>().Value, core.Get<Gem>().Value); };
    const auto before = purse();

    pour(bahram->Id);
    for (int count = 0; count < 300; ++count)
        bahram->Say(mutilated());
    EXPECT_NE(Shown(), "");
    // Checked before the administrator's messages are poured in, because those may rightly ban the
    // player or grant permission.
    EXPECT_FALSE(core.Has<ForceMute>() || core.Has<ChatLicense>());
    for (int count = 0; count < 20; ++count) {
        QHash<QString, QString> data;
        for (const auto* key : {"Defaults", "ChatLicense", "DeviceModel", "FakeDeviceID", "Tables", "UserProfileData"})
            data[key] = mutilated().left(200);
        server.PlayFab().SetUserData(onPlayFab, data);
        bahram->Say(Line(QString::number(count), "CL"));
        OpenNewestSender();
        // However damaged the sender's data is, opening the profile has to finish loading.
        ASSERT_FALSE(core.Is<GlobalLoading>());
    }
    pour(Local::ChatBot::Id);
    pour("ADMIN");
    for (int count = 0; count < 200; ++count, Step()) {
        auto data = core.Holder<Backend>().Get<TitleData>().value;
        for (const auto* key : {"ChatRoomData", "Colors", "SpeicalColor", "ModeratorsIds", "ChatroomPointCap", "ChatRoomVideoRequired"})
            data[key] = mutilated();
        core.Holder<Backend>().Replace<TitleData>(data);
        PhotonChatService::instance().OnVlGetMessages(Peer::publicRoom, "B", mutilated());
    }
    // Neither messages from any of the three senders nor damaged title data may change the
    // player's credit or gems.
    EXPECT_EQ(purse(), before);

    for (int count = 0; count < 200; ++count, Step()) {
        const auto link = TextUtils::FirstLinkIn(mutilated());
        EXPECT_TRUE(link.isEmpty() || link.scheme().startsWith("http"));
        auto data = core.Holder<Backend>().Get<UserData>().value;
        for (const auto* key : {"ChatRoomMiniGameEntered", "ChatRoomMiniGameWon", "ChatModerator"})
            data[key] = mutilated();
        core.Holder<Backend>().Replace<UserData>(data);
        Preferences::Set("UserProfileData", mutilated());
        // Updates the game counts right after the stored ones were damaged, so the damaged text
        // has to be parsed and rewritten.
        core.Create<EditChatRoomMiniGamesStatistics>(4, EditChatRoomMiniGamesStatisticType::Entered);
    }
    for (int count = 0; count < 30; ++count) {
        server.PlayFab().SetUserData(me, {{"Mute", mutilated().left(200)}});
        // The result is ignored because a damaged ban may or may not still be valid. `Enter`
        // itself checks that loading ends.
        Enter();
    }
}
