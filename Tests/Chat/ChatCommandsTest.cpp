/*
 * Tests how chat texts become commands and how the chat connection carries them. PrivateMessages
 * hands single texts straight to PhotonChatService and condenses the components they leave in
 * `core` into a phrase, so that sender, text and preconditions can be varied in a table and at
 * random. ChatConnection runs against a local server, records what the player sends and answers in
 * place of the chat bot, since the charge for a game depends on the order of request, answer and
 * payment.
 */
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomMiniGamesFeature/ChatBotGame.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Tests/Harness/MatchWorld.h"

#include <random>

namespace {

/// A test fixture that receives private messages. By default, the player is waiting for answers from "A".
class PrivateMessages : public World {
protected:
    // The commands of A answer something: without these three components and the preference, they
    // have no effect. EffectOf calls this after clearing `core`, which would otherwise wipe it
    // out.
    static void AwaitAnswersOfA()
    {
        core.Replace<SentGameRequestFromFriend>("A");
        core.Replace<ReceivedGameRequestFromFriend>("A");
        core.Replace<GiftRequestSent>("A");
        Preferences::Set("AcceptedGiftA", 0);
    }

    /// Returns a description of what a private message does, such as "offer of B".
    static std::string EffectOf(const QString& text, const QString& sender, void (*prepare)() = AwaitAnswersOfA)
    {
        // Each call starts from nothing, so an earlier text can't lend a command the state it
        // needs.
        core.Clear();
        Preferences::DeleteAll();
        core.Set<Backend>();
        core.Holder<Backend>().Replace<BackendId>("ME");
        prepare();
        // A room command is tried with a FriendsRoom already present, whatever `prepare` does. Its
        // name is empty, which is why the description below skips it until a name arrives.
        if (text.contains("ICreatedFriendGameRoom"))
            core.Replace<FriendsRoom>();
        PhotonChatService::instance().OnVlPrivateMessage(sender, text, "ME", 201);
        QString effect;
        // The first argument only tells the lambda which component to look for. Effects are joined
        // in the order of the calls below, so a text that does two things can't pass for one that
        // does a single thing.
        const auto note = [&]<class Component>(Component, const auto& describe) {
            for (const auto entity : core.All<Component>())
                effect += describe(entity.template Get<Component>());
        };
        const auto mode = [](FriendMatchMode mode) { return QString(mode == FriendMatchMode::Quick ? " quick" : " standard"); };
        note(OnPhotonChatGetPrivateMessages{}, [](auto&) { return "line"; });
        // AwaitAnswersOfA has created an invitation of A, which isn't an effect of the text.
        note(ReceivedGameRequestFromFriend{}, [&](auto& it) {
            return it.FriendsPlayfabId == "A" ? QString() : "invited" + mode(it.Mode) + ' ' + QString::number(int(it.GameType));
        });
        note(FriendAcceptedGameRequestFromMe{}, [&](auto& it) { return "accepted" + mode(it.Type); });
        note(FriendDeclinedGameRequestFromMe{}, [](auto&) { return "declined"; });
        note(FriendsRoom{}, [&](auto& it) { return it.Name.isEmpty() ? QString() : "join " + it.Name + mode(it.Mode); });
        note(GiftRequestReceived{}, [](auto& it) { return "offer of " + it.FromPlayfabId; });
        note(SendActualGift{}, [](auto&) { return "gift wanted"; });
        note(TargetDeclinedGiftRequest{}, [](auto&) { return "gift refused"; });
        note(RecievedActualGift{}, [](auto& it) { return "gift of " + it.TargetsPlayfabId; });
        note(RemoveFriendRequestReceived{}, [](auto& it) { return "remove " + it.FromId; });
        note(RemoveFriendResponseReceived{}, [](auto& it) { return "removed " + it.FromId; });
        note(EditChatRoomMiniGamesStatistics{}, [](auto& it) { return QString(int(it.Type) ? "won %1" : "entered %1").arg(it.GameId); });
        return effect.toStdString();
    }

    // The identifier behind the last bar doesn't decide who sent a text: "GiftRequestSent|C" from
    // B is an offer of B. Other text may precede the number of a room, as in
    // "x|999999998|ICreatedFriendGameRoom/Q|A".
    static constexpr struct {
        const char* Text;
        const char* Sender;
        const char* Effect;
        /// Whether the text also has an effect if a stranger sends it.
        bool IsOpenToAll;
    } commands[] = {
        {"GameInvitation/S/Charbarg|B", "B", "invited standard 0"},
        {"GameInvitation/S/Cassino|B", "B", "invited standard 2"},
        {"GameInvitation/Q/Ridad|B", "B", "invited quick 1"},
        {"AcceptedYourGameRequest/S|A", "A", "accepted standard"},
        {"AcceptedYourGameRequest/Q|A", "A", "accepted quick"},
        {"DeclinedYourGameRequest|A", "A", "declined"},
        {"500000000|ICreatedFriendGameRoom/S|A", "A", "join 500000000 standard"},
        {"x|999999998|ICreatedFriendGameRoom/Q|A", "A", "join 999999998 quick"},
        {"GiftRequestSent|C", "B", "offer of B", true},
        {"GiftRequestAccepted|A", "A", "gift wanted"},
        {"GiftRequestDeclined|A", "A", "gift refused"},
        {"SentActualGift|C", "A", "gift of A"},
        {"RemoveMeRequest|B", "B", "remove B"},
        {"RemoveMeResponse|B", "B", "removed B"},
        {"EnteredChatBotGame|4", "chat-bot", "entered 4"},
        {"WonChatBotGame|4", "chat-bot", "won 4"},
    };
};

class ChatConnection : public MatchWorld {
protected:
    /// Records the player's messages in `Sent`. Requests for games don't reach the server's chat bot. Instead, the tests answer them,
    /// except for the start of a paid game, which is confirmed here.
    ChatConnection()
    {
        Rooms.Incoming = [this](const QString& id, VlmNetworkMessage& message) {
            // Messages of other peers pass through the same hook and must not be recorded as the
            // player's.
            if (id == BackendService::LocalId())
                Sent[message.keyCode] << message.content;
            if (message.content == ".startChatBot")
                Rooms.Chat.Whisper({"EnteredChatBotGame|4", "", "chat-bot", id, VlmKeyCodes::Whisper});
            return message.keyCode != VlmKeyCodes::RequestMiniGame;
        };
    }

    // Checks between leaving and connecting that the chat has noticed the loss; otherwise a test
    // could go on with the old connection.
    void Reconnect()
    {
        VelloranMirrorClientManager::instance().LeaveServer();
        RunFor(0.2f);
        EXPECT_FALSE(PhotonChatService::IsConnected());
        PhotonChatService::Connect();
        RunFor(0.3f);
    }

    PhotonChatService& Chat = PhotonChatService::instance();
    QHash<int, QStringList> Sent;
};

} // namespace

TEST_F(PrivateMessages, CommandsWorkOnlyForAuthorisedSenders)
{
    for (const auto& [text, sender, effect, isOpenToAll] : commands) {
        SCOPED_TRACE(text);
        EXPECT_EQ(EffectOf(text, sender), effect);
        EXPECT_EQ(EffectOf(text, "stranger").empty(), !isOpenToAll);
        EXPECT_EQ(EffectOf(text, "ME"), "");
        // Of a blocked player's commands, only the confirmation of an ended friendship works.
        EXPECT_EQ(EffectOf(text, sender,
                      [] {
                          AwaitAnswersOfA();
                          for (const auto* id : {"A", "B", "chat-bot"})
                              core.Create<BlockedPerson>(id);
                      }),
            text == std::string("RemoveMeResponse|B") ? effect : "");
        // Nothing has been asked of A here, so the answers have nothing to refer to. The room
        // command fails as well, though EffectOf still creates its FriendsRoom.
        if (sender == std::string("A")) {
            EXPECT_EQ(EffectOf(text, sender, [] { }), "");
        }
    }
}

TEST_F(PrivateMessages, TextsThatResembleACommandAreShownOrIgnored)
{
    // The last three fall short of a command by a missing bar, a lower-case letter and an extra
    // part, and appear as ordinary lines.
    for (const auto* line : {"", "|", "🤝|A", "RemoveMeRequest", "GameInvitation/S/ridad|A", "RemoveMeRequest|x|A"})
        EXPECT_EQ(EffectOf(line, "A"), "line") << line;
    // A room command with no number, too short a number or a leading space is swallowed: it
    // neither joins a room nor appears as a line.
    for (const auto* torn : {"ICreatedFriendGameRoom/S|A", "5|ICreatedFriendGameRoom/S|A", " 500000000|ICreatedFriendGameRoom/S|A"})
        EXPECT_EQ(EffectOf(torn, "A"), "") << torn;
    EXPECT_EQ(EffectOf("x|GameInvitation/S/Ridad|B", "B"), "");
    EXPECT_EQ(EffectOf("WonChatBotGame|four", "chat-bot"), "");
    Configuration::Set("Chat/BotId", "");
    EXPECT_EQ(EffectOf("WonChatBotGame|4", ""), "");
}

TEST_F(PrivateMessages, CorruptedCommandsGiveAStrangerNoRights)
{
    // The fixed seed repeats the same 20000 texts in every run, so a failure can be reproduced.
    std::mt19937 chance(19);
    // The bar stands there three times to be picked more often. The null character and the half of
    // a surrogate pair are added separately, as a literal would end at the first and can't hold
    // the second.
    const QString splinters = QString("|||/-_0AÆô┼%\n") + QChar(0) + QChar(0xd83d);
    QSet<QString> effects;
    for (int i = 0; i < 20000; ++i) {
        QString text = commands[chance() % std::size(commands)].Text;
        // Up to three blows; about a quarter of the texts get none, so intact commands of a
        // stranger are covered too.
        for (auto blows = chance() % 4; blows > 0; --blows) {
            // The added 1 allows a blow behind the last character and avoids a division by zero
            // once the text is empty.
            const auto at = static_cast<qsizetype>(chance() % (text.size() + 1));
            switch (chance() % 4) {
            case 0:
                text.remove(at, chance() % 12);
                break;
            case 1:
                text.insert(at, splinters[chance() % splinters.size()]);
                break;
            case 2:
                text.insert(at, QChar(char16_t(chance())));
                break;
            default:
                text.insert(at, QString("|") + commands[chance() % std::size(commands)].Text);
            }
        }
        effects += QString::fromStdString(EffectOf(text, "stranger"));
    }
    // Equality also demands that each of the three occurs, so the test can't pass by producing
    // nothing but ignored texts.
    EXPECT_EQ(effects, (QSet<QString>{"", "line", "offer of stranger"}));
}

TEST_F(ChatConnection, FriendsReceiveEachOthersStatusAndMessages)
{
    const auto me = BackendService::LocalId();
    Peer pal("pal", Port());
    pal.SetFriends({me});
    // This row is already marked as destroyed. With the row below and the roster entry, "pal"
    // exists three times, but may appear only once in the list that is sent.
    core.Create<OnlineFriend>("pal").Add<FriendPresence>().Set<Destroyed>();
    const auto palsRow = core.Create<OnlineFriend>("pal").Add<FriendPresence>();
    const auto member = core.Create<RosterElement>("pal").Add<FriendPresence>();
    core.Create<OnlineFriend>("absent").Add<FriendPresence>();
    core.Create<UpdateFriendListSuccessful>();
    core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::Shop);
    RunFor(0.3f);
    pal.SetStatus(1012);
    PhotonChatService::SendMessageToUser("pal", ChatCommands::ICreatedFriendGameRoom("500000001", FriendMatchMode::Quick));
    RunFor(0.3f);

    EXPECT_EQ(Sent[VlmKeyCodes::FriendList], QStringList{"pal,absent"});
    EXPECT_EQ(palsRow.Get<FriendStatus>().status, 1012);
    EXPECT_EQ(member.Get<FriendStatus>().status, 1012);
    EXPECT_EQ(pal.ContentsReceived(VlmKeyCodes::StatusFromServer).last(), "1003");
    EXPECT_EQ(pal.ContentsReceived(VlmKeyCodes::Whisper), QStringList{"500000001|ICreatedFriendGameRoom/Q|" + me});
}

TEST_F(ChatConnection, EachConnectionJoinsTheRoomUnlessThePlayerIsBanned)
{
    core.Replace<ForceMute>(PlayfabTimeService::GetCurrentTime().AddMinutes(1), "spam");
    Reconnect();
    EXPECT_FALSE(Chat.IsInPublicRoom());
    // Outlasts the ban of one minute, so the next connection joins the room.
    RunFor(62);
    Reconnect();
    EXPECT_TRUE(Chat.IsInPublicRoom());

    // The handlers are called directly to give the room a longer name: a prefix in front of the
    // known one must not prevent its recognition.
    Chat.OnVlDisconnected();
    Chat.OnVlSubscribed({"Tavrenholt_Aces" + QString(u'ô') + Peer::publicRoom});
    EXPECT_TRUE(Chat.IsInPublicRoom());
}

TEST_F(ChatConnection, AChatBotGameChargesOnceAndOnlyOnRequest)
{
    server.PlayFab().SetStatistics(BackendService::LocalId(), {{"Gem", 10}});
    core.Replace<Gem>(10);
    // Answers twice, as a repeated answer must not charge twice, and returns the gems that are
    // left after the loading has ended.
    const auto answer = [&](const QString& isRunning) {
        for (int times = 0; times < 2; ++times)
            Rooms.Chat.Whisper({"ChatBotAlreadyRuning|" + isRunning, "", "chat-bot", BackendService::LocalId(), VlmKeyCodes::Whisper});
        RunFor(2);
        EXPECT_FALSE(core.Is<GlobalLoading>());
        return core.Get<Gem>().Value;
    };
    // No game has been requested yet, so the answer is ignored.
    EXPECT_EQ(answer("0"), 10);

    ChatBotGame::Start().Detach();
    // After 14 s the request is still waiting. The answer given 2 s later comes too late to charge
    // anything.
    RunFor(14);
    EXPECT_TRUE(core.Is<GlobalLoading>());
    RunFor(2);
    EXPECT_EQ(answer("0"), 10);

    ChatBotGame::Start().Detach();
    EXPECT_EQ(answer("1"), 10);
    ChatBotGame::Start().Detach();
    // The game costs 3 gems, taken once although the answer comes twice.
    EXPECT_EQ(answer("0"), 7);
    EXPECT_EQ(Sent[VlmKeyCodes::RequestMiniGame].join(' '), ".requestChatBot .requestChatBot .requestChatBot .startChatBot");
}

TEST_F(ChatConnection, AChatBotGamePaidOfflineStartsAfterReconnecting)
{
    server.PlayFab().SetStatistics(BackendService::LocalId(), {{"Gem", 10}});
    core.Replace<Gem>(10);
    ChatBotGame::Start().Detach();
    // Slows the back end down so that the connection breaks, 0.5 s after the answer, while the
    // payment is still under way. The start command then has to go out after the chat has
    // connected again, and just once.
    server.Fail("/Client/Update", Local::Failure::Delay(1));
    server.Fail("/v2/", Local::Failure::Delay(1));
    Rooms.Chat.Whisper({"ChatBotAlreadyRuning|0", "", "chat-bot", BackendService::LocalId(), VlmKeyCodes::Whisper});
    RunFor(0.5f);
    VelloranMirrorClientManager::instance().LeaveServer();
    RunFor(5);
    PhotonChatService::Connect();
    RunFor(2);
    EXPECT_EQ(core.Get<Gem>().Value, 7);
    EXPECT_EQ(Sent[VlmKeyCodes::RequestMiniGame].join(' '), ".requestChatBot .startChatBot");
}
