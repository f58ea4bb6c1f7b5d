#include "Features/Account/AccountFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Shell/PanelsPasswordFeature/PanelPassword.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Friends/FriendsWorld.h"
#include "Tests/Harness/OnlineScene.h"

#include <QImage>

namespace {

class FriendsScene : public OnlineScene {
protected:
    FriendsScene() : OnlineScene({540, 960}) { }

    void SetUp() override
    {
        OnlineScene::SetUp();
        while (stage.Tap("Close"))
            stage.RunFor(1);
    }

    Peer& Person(const QString& name, int status = 1000)
    {
        const auto id = server.PlayFab().FindOrCreatePlayer("device-of-" + name);
        server.PlayFab().SetPlayer(id, "DisplayName", name);
        server.PlayFab().SetPlayer(id, "AvatarUrl", QString("%1|1000|0").arg(1001 + people.size()));
        people.emplace_back(id, server.Port(Local::Ports::Rooms)).SetStatus(status);
        return people.back();
    }

    Peer& Friend(const QString& name, int status = 1000)
    {
        auto& person = Person(name, status);
        BackendService::AddFriend({person.Id}, [](const auto&) { core.Create<UpdateFriendList>(); });
        stage.RunFor(0.3f);
        return person;
    }

    void Write(Peer& from, const QString& text)
    {
        from.Whisper(BackendService::LocalId(), text + '|' + from.Id);
        stage.RunFor(0.8f);
    }

    void Type(const QString& field, const QString& text)
    {
        ASSERT_TRUE(stage.Find(field));
        stage.Find(field)->setProperty("text", text);
    }

    /// Expects the item to be visible. Saves a screenshot if the environment variable PICTURES names a folder.
    void Expect(const QString& name)
    {
        EXPECT_TRUE(stage.Find(name)) << name.toStdString();
        if (const auto folder = qEnvironmentVariable("PICTURES"); !folder.isEmpty())
            stage.PictureInEveryLanguage(0.05f).save(folder + '/' + name + ".png");
        stage.RunFor(0.1f);
    }

    std::deque<Peer> people;
};

} // namespace

TEST_F(FriendsScene, FriendsCanBeAddedWrittenToAndBlockedByTouch)
{
    PanelPassword::Set("1111");
    Friend("مریم رضایی", 1003);
    Friend("Omid the Unbeatable King of All Cards", 1008);
    Friend("Dariush", 0);
    Tap("Friends");
    for (int digit = 0; digit < 4; ++digit)
        Tap("key-1");
    auto& sara = Person("Sara");
    Type("Friend's id", sara.Id);
    Tap("Add", 5);
    Write(sara, "سلام! یک دست بازی کنیم؟");
    Write(Person("Kamran"), "hello");
    Tap("Options for Sara");
    Expect("friends");

    Tap("Chat with Sara");
    EXPECT_TRUE(stage.Find("Message")->hasFocus());
    Type("Message", "Sure, let me open my envelope first and then I will invite you.");
    Tap("Send");
    Tap("Stickers");
    Tap("sticker-2");
    EXPECT_TRUE(sara.ContentsReceived(VlmKeyCodes::Whisper).contains("sticker┼2|" + BackendService::LocalId()));
    Expect("friend-chat");
    Tap("Close");
    EXPECT_FALSE(core.Has<SelectedFriendForChat>());

    Tap("Block");
    Expect("block-player");
    Tap("Yes", 5);
    EXPECT_FALSE(stage.Find("Chat with Sara"));
    Tap("Blocked");
    Expect("blocked-players");
    Tap("Unblock");
    EXPECT_EQ(core.Count<BlockedPerson>(), 0u);

    Tap("Close");
    Tap("Options for Dariush");
    Tap("Remove");
    Tap("Yes", 5);
    EXPECT_FALSE(stage.Find("Options for Dariush"));
}

TEST_F(FriendsScene, InvitationsCanBeDeclinedMissedOrPlayed)
{
    auto& sara = Friend("Sara");
    core.Set<PlusAccount>();
    Tap("Friends");
    Tap("Options for Sara");
    Tap("Quick");
    Expect("invitation-sent");
    Write(sara, "DeclinedYourGameRequest");
    Expect("invitation-declined");
    Tap("Close");

    Tap("Standard");
    Write(sara, "AcceptedYourGameRequest/S");
    ASSERT_TRUE(stage.RunUntil(OnlinePlayer::IsIdleAtMenu, 50));
    stage.RunFor(1);
    Expect("friend-match-failed");
    Tap("Close");

    Tap("Settings");
    Write(sara, "GameInvitation/Q/Ridad");
    Expect("invitation-received");
    EXPECT_TRUE(stage.Find("You're on Iranian Charbarg; this invitation is for Egyptian Ridad."));
    Tap("Not now");
    Write(sara, "GameInvitation/Q/Charbarg");
    EXPECT_FALSE(stage.Find("invitation-received")) << "asked again at once";
    const QStringList lasting{"optional-update", "moderator-duty"};
    const auto questions = lasting
        + QStringList{"item-purchase", "card-face-purchase", "pay-gems", "pay-bundle", "remove-friend", "block-player", "paid-friend-add",
            "leave-group"};
    std::ranges::for_each(questions, Windows::Open);
    stage.RunFor(10);
    sara.TableMode = "FriendsQuickMatch";
    sara.Variant = "1FQM";
    sara.CreateRoom("500000007");
    Tap("Play");
    // The player can't close this window while a loot box opens.
    Windows::Open("loot-boxes");
    InputService::OnLootBoxClickedAction();
    Write(sara, "500000007|ICreatedFriendGameRoom/Q");
    // The settings open as if the player had tapped their button just before the match.
    Windows::Open("settings");
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 15));
    stage.RunFor(0.5f);
    for (const auto& gone : QStringList{"settings", "loot-boxes", "invitation-received", "Send friend request"} + questions)
        EXPECT_FALSE(stage.Find(gone)) << gone.toStdString();

    BackButtonManager::instance().QuitGame();
    for (const auto& question : lasting) {
        EXPECT_TRUE(stage.RunUntil([&] { return stage.Find(question) != nullptr; }, 20)) << question.toStdString();
        Windows::Close(question);
    }
}

TEST_F(FriendsScene, RequestsDuringASearchWaitUntilAfterTheMatch)
{
    auto& sara = Friend("Sara");
    server.Rooms().FixedOpener = 2;
    auto& rival = Person("Rival");
    rival.Search();
    ASSERT_TRUE(stage.RunUntil([&] { return rival.IsInRoom(); }, 5));
    OnlinePlayer::SearchForMatch();
    stage.RunFor(1);
    for (const auto* request : {"GameInvitation/Q/Charbarg", "GiftRequestSent"})
        Write(sara, request);
    const auto isAsked = [this] { return stage.Find("invitation-received") || stage.Find("gift-request"); };
    EXPECT_FALSE(isAsked());
    ASSERT_TRUE(stage.RunUntil(Seats::IsLocalInTurn, 25));
    stage.RunFor(1);
    EXPECT_FALSE(isAsked());
    BackButtonManager::instance().QuitGame();
    EXPECT_TRUE(stage.RunUntil(isAsked, 20));
}

TEST_F(FriendsScene, AnInvitationOpensBeneathABan)
{
    Tap("Friends");
    Tap("Friend's id");
    core.Replace<Ban>(VlDateTime::Now().AddDays(7), "Cheating");
    stage.RunFor(1);
    EXPECT_EQ(stage.Window.activeFocusItem()->objectName(), "ban") << "or he could write on";
    Write(Friend("Sara"), "GameInvitation/Q/Charbarg");
    Expect("invitation-received");
    Tap("Not now");
    Expect("invitation-received");
    stage.PressBackKey();
    Tap("Stay");
    EXPECT_FALSE(stage.Find("close-application"));
}

TEST_F(FriendsScene, OpponentsCanSendEachOtherFriendRequests)
{
    auto& rival = Person("Rival");
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 20));
    rival.SendInRoom(OpCodes::IngameFriendRequest, rival.Id);
    stage.RunFor(1);
    Expect("opponent-friend-request");
    Tap("Decline");
    Tap("Send friend request");
    Expect("Send friend request");
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameFriendRequestDeclined).size(), 1);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameFriendRequest).size(), 1);
}

TEST_F(FriendsScene, AnOpponentsFriendRequestWaitsUntilAfterTheResult)
{
    auto& rival = Person("Rival");
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0 && !Seats::IsLocalInTurn(); }, 40));
    rival.MakesMoves = false;
    rival.SendInRoom(OpCodes::IngameFriendRequest, rival.Id);
    ASSERT_TRUE(stage.RunUntil([this] { return stage.Find("opponent-friend-request"); }, 2));
    rival.Leave();
    ASSERT_TRUE(stage.RunUntil([this] { return stage.Find("score"); }, 5));
    stage.RunFor(2);
    EXPECT_FALSE(stage.Find("opponent-friend-request"));
    Tap("Menu", 5);
    while (stage.Tap("Close"))
        stage.RunFor(1);
    Expect("opponent-friend-request");
    EXPECT_EQ(stage.Find("opponent-friend-request")->property("subjectName"), "Roya");
    Tap("Accept", 2);
    EXPECT_TRUE(FriendsService::Find(rival.Id));
}

TEST_F(FriendsScene, ADeclinedInvitationClosesTheChatRoom)
{
    auto& sara = Person("Sara");
    Tap("Chat room", 2);
    ASSERT_TRUE(stage.Find("chat-room"));
    core.Replace<SentGameRequestFromFriend>(sara.Id);
    Write(sara, "DeclinedYourGameRequest");
    Expect("invitation-declined");
    EXPECT_FALSE(stage.Find("chat-room"));
}

TEST_F(FriendsScene, ChatsShowTheTurnClockAndTheResultClosesTheLeaveQuestion)
{
    Person("Rival").Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil(Seats::IsLocalInTurn, 40));
    for (const auto* window : {"match-chat", "match-stickers", "chat-room"}) {
        Windows::Open(window);
        stage.RunFor(1);
        ASSERT_TRUE(stage.Find(window));
        EXPECT_TRUE(stage.Find(window)->isAncestorOf(stage.Find("turn-clock"))) << window;
        Windows::Close(window);
        stage.RunFor(1);
    }
    Tap("Match chat");
    ASSERT_TRUE(stage.RunUntil([this] { return stage.Find("turn-alarm") != nullptr; }, 30));
    Expect("match-chat");
    BackButtonManager::instance().OnBackKey();
    stage.RunFor(0.5f);
    ASSERT_TRUE(stage.Find("leave-game"));
    stage.RunFor(10);
    EXPECT_FALSE(stage.Find("leave-game"));
}

TEST_F(FriendsScene, FriendsAndOpponentsCanBeOfferedGifts)
{
    auto& sara = Friend("Sara");
    core.Replace<MyCurrentGiftsStock>(2);
    Tap("Friends");
    Tap("Options for Sara");
    Tap("Gift", 1.5f);
    Expect("gift-offered");
    EXPECT_EQ(sara.ContentsReceived(VlmKeyCodes::Whisper).filter("Gift").size(), 1);
    while (stage.Tap("Close"))
        stage.RunFor(1);

    auto& rival = Person("Rival");
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 20));
    stage.RunFor(1);
    Tap("Gift for your opponent", 1.5f);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameGiftRequestSent).size(), 1);
    rival.SendInRoom(OpCodes::IngameGiftRequestAccepted, rival.Id);
    stage.RunFor(1);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameSentActualGift).size(), 1);
    EXPECT_EQ(core.Get<MyCurrentGiftsStock>().Number, 1);
}
