#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/Search.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Friends/FriendsWorld.h"

namespace {

class FriendsMatch : public FriendsWorld {
protected:
    FriendsMatch()
    {
        sara.SetStatus(1000);
        RunFor(0.3f);
        core.Set<PlusAccount>();
    }

    void Invite(const Peer& peer, bool isQuick = true)
    {
        isQuick ? FriendsService::InviteToQuickMatch(peer.Id) : FriendsService::InviteToStandardMatch(peer.Id);
        RunFor(0.2f);
    }

    void Accept()
    {
        InputService::OnFriendGameInvitationAcceptClicked();
        RunFor(0.2f);
    }

    bool MatchBegins()
    {
        return RunUntil([] { return Seats::IdInTurn() != 0; }, 15);
    }

    Peer sara{Friend("Sara"), Port()};
};

class FriendsInMatch : public FriendsWorld {
protected:
    void Ask()
    {
        InputService::OnSendIngameFriendRequestClickedAction();
        RunFor(0.2f);
    }

    void Hear(int opCode, const QString& payload = {})
    {
        rival.SendInRoom(opCode, payload);
        RunFor(0.3f);
    }

    static auto Reason() { return core.Get<IngameFriendRequestProhibited>().Reason; }

    Peer rival{Account("Rival"), Port()};
};

} // namespace

TEST_F(FriendsMatch, TheAcceptanceDecidesTheKindOfMatch)
{
    Invite(sara, false);
    EXPECT_EQ(Got(sara), QStringList{"GameInvitation/S/Charbarg"});
    Write(sara, "AcceptedYourGameRequest/Q");
    ASSERT_TRUE(RunUntil([&] { return Got(sara).size() == 2; }, 3));
    EXPECT_EQ(Got(sara).last().section('|', 1), "ICreatedFriendGameRoom/Q");
    sara.Variant = "1FQM";
    sara.JoinRoom(Got(sara).last().section('|', 0, 0));
    RunFor(1);
    // This refusal comes too late, because Sara has already joined the room.
    Write(sara, "DeclinedYourGameRequest");
    ASSERT_TRUE(MatchBegins());
    EXPECT_EQ(GameModes::CurrentMode(), GameMode::FriendsQuickMatch);
    EXPECT_FALSE(core.Has<SentGameRequestFromFriend>());
    EXPECT_TRUE(PlayUntil([] { return !OnlinePlayer::WinnerSeats().isEmpty(); }));
    EXPECT_TRUE(AchievementService::IsGranted(25));
}

TEST_F(FriendsMatch, ThePlayerJoinsOnlyTheRoomOfAnAcceptedInvitation)
{
    Peer omid(Friend("Omid"), Port());
    omid.SetStatus(1000);
    RunFor(0.3f);
    Invite(omid);
    core.Replace<GameType>(TypeOfGame::Ridad);
    sara.TableMode = "FriendsStandardMatch";
    sara.Variant = "1FSM";
    sara.CreateRoom("500000007");
    Write(sara, "GameInvitation/S/Charbarg");
    Write(omid, "DeclinedYourGameRequest");
    Write(sara, "500000007|ICreatedFriendGameRoom/S");
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());

    Accept();
    EXPECT_EQ(Got(sara), QStringList{"AcceptedYourGameRequest/S"});
    // This invitation comes too late, because the player has already accepted Sara's.
    Write(omid, "GameInvitation/Q/Charbarg");
    Write(sara, "500000007|ICreatedFriendGameRoom/S");
    ASSERT_TRUE(MatchBegins());
    EXPECT_EQ(GameModes::CurrentGame(), TypeOfGame::Charbarg);
    EXPECT_FALSE(core.Is<GlobalLoading>());
    EXPECT_EQ(Got(omid), QStringList{"GameInvitation/Q/Charbarg"});
}

/// Ids are compared as strings. The player's id is between "0" and "zz".
TEST_F(FriendsMatch, AfterMutualInvitationsTheLowerIdCreatesTheRoom)
{
    for (const QString name : {"0", "zz"}) {
        Peer pal(name, Port());
        core.Replace<SentGameRequestFromFriend>(name, FriendMatchMode::Standard);
        Write(pal, "GameInvitation/Q/Charbarg");
        Accept();
        // The player has selected another game in the meantime.
        core.Replace<GameType>(TypeOfGame::Ridad);
        Write(pal, "AcceptedYourGameRequest/S");
        RunFor(3);
        EXPECT_EQ(!Got(pal).filter("ICreatedFriendGameRoom/S").isEmpty(), Me() < name);
        EXPECT_EQ(VelloranMirror::InRoom(), Me() < name);
        EXPECT_EQ(Got(pal).filter("Declined"), QStringList());
        RunFor(30);
    }
}

TEST_F(FriendsMatch, JoiningAnotherFriendDeclinesTheFirst)
{
    Peer omid(Friend("Omid"), Port());
    core.Replace<SentGameRequestFromFriend>(omid.Id);
    Write(sara, "GameInvitation/Q/Charbarg");
    Accept();
    Write(omid, "AcceptedYourGameRequest/Q");
    EXPECT_EQ(Got(sara), QStringList({"AcceptedYourGameRequest/Q", "DeclinedYourGameRequest"}));
    EXPECT_TRUE(RunUntil([&] { return Got(omid).size() == 2; }, 3));
}

TEST_F(FriendsMatch, ATapAfterAnAcceptanceStartsNoSecondMatch)
{
    for (const auto framesBetween : {1, 0}) {
        Invite(sara);
        core.Create<FriendAcceptedGameRequestFromMe>();
        Step(framesBetween);
        InputService::OnGameStartClickedSystem();
        RunFor(1);
        EXPECT_NE(Busy::With(Busy::Search), Busy::With(Busy::Match)) << framesBetween;
        Search::End();
        RunFor(1);
    }
}

TEST_F(FriendsMatch, WaitingForAFriendTimesOut)
{
    Write(sara, "GameInvitation/Q/Charbarg");
    Accept();
    RunFor(19);
    EXPECT_TRUE(core.Is<GlobalLoading>());
    RunFor(2);
    EXPECT_FALSE(core.Is<GlobalLoading>());
    EXPECT_FALSE(core.Has<ReceivedGameRequestFromFriend>());

    Invite(sara);
    core.Replace<NotAllowedGameModes>("Friend");
    Write(sara, "AcceptedYourGameRequest/Q");
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
    EXPECT_FALSE(core.Has<FriendsRoom>());
    EXPECT_FALSE(GameModes::IsFriendsTable());
}

TEST_F(FriendsMatch, WaitingEndsWhenAFriendGivesUpAfterAccepting)
{
    const QString yes = "AcceptedYourGameRequest/Q", no = "DeclinedYourGameRequest";
    int failures = 0;
    const auto listener = core.Listen<Added<FriendMatchFailedToStart>>([&] { ++failures; });
    Invite(sara);
    Write(sara, yes);
    ASSERT_TRUE(RunUntil(VelloranMirror::InRoom, 5));
    Write(sara, no);
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
    EXPECT_EQ(failures, 1);

    Invite(sara);
    Rooms.Links.Silence(Rooms.ConnectionOf(Me()));
    for (const auto& text : {yes, no})
        Write(sara, text);
    VelloranMirror::StopClient();
    RunFor(10);
    EXPECT_TRUE(VelloranMirror::IsEstablished() && OnlinePlayer::IsIdleAtMenu());

    sara.Received.clear();
    Write(sara, "GameInvitation/Q/Charbarg");
    Accept();
    // Sara resends the invitation, as if she hadn't received the answer yet.
    Write(sara, "GameInvitation/Q/Charbarg");
    RunFor(20);
    EXPECT_EQ(Got(sara), QStringList({yes, yes, no}));
    Write(sara, "GameInvitation/Q/Charbarg");
    Accept();
    Write(sara, "500000007|ICreatedFriendGameRoom/Q");
    RunFor(3);
    EXPECT_EQ(Got(sara), QStringList({yes, yes, no, yes, no})) << "the room is gone";
}

TEST_F(FriendsMatch, WaitingEndsWhenTheInvitingFriendIsNoLongerFree)
{
    for (const auto isMutual : {false, true}) {
        if (isMutual)
            Invite(sara);
        Write(sara, "GameInvitation/Q/Charbarg");
        Accept();
        EXPECT_TRUE(core.Is<GlobalLoading>());
        Write(sara, "DeclinedYourGameRequest");
        EXPECT_FALSE(core.Is<GlobalLoading>());
        EXPECT_EQ(core.Has<SentGameRequestFromFriend>(), isMutual) << "she can still accept it";
    }
}

TEST_F(FriendsMatch, AWrongTableOrAnEarlyLeaveIsReportedAsAFailedStart)
{
    int failures = 0;
    const auto listener = core.Listen<Added<FriendMatchFailedToStart>>([&] { ++failures; });
    sara.StartsMatch = false;
    for (const auto* mode : {"FriendsQuickMatch", "OnlineQuickMatch"}) {
        sara.TableMode = mode;
        sara.Variant = "1FQM";
        sara.CreateRoom("500000007");
        Write(sara, "GameInvitation/Q/Charbarg");
        Accept();
        Write(sara, "500000007|ICreatedFriendGameRoom/Q");
        ASSERT_TRUE(RunUntil(VelloranMirror::InRoom, 5));
        sara.Leave();
        RunFor(3);
    }
    EXPECT_EQ(failures, 2);
    EXPECT_EQ(Told, "");
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
}

TEST_F(FriendsMatch, AnAcceptanceDuringASearchIsNotShownAsARefusal)
{
    auto hasDeclined = false;
    const auto listener = core.Listen<Added<FriendDeclinedGameRequestFromMe>>([&] { hasDeclined = true; });
    Invite(sara);
    OnlinePlayer::SearchForMatch();
    RunFor(1);
    Write(sara, "AcceptedYourGameRequest/Q");
    Search::End();
    RunFor(1);
    // Sara has stopped waiting for the match.
    Write(sara, "DeclinedYourGameRequest");
    EXPECT_TRUE(OnlinePlayer::IsIdleAtMenu());
    EXPECT_FALSE(hasDeclined);
}

TEST_F(FriendsMatch, ALateAcceptanceDoesNotDisturbARunningMatch)
{
    Invite(sara);
    Peer rival("B2", Port());
    ASSERT_TRUE(StartMatch(rival));
    Write(sara, "AcceptedYourGameRequest/Q");
    RunFor(1);
    EXPECT_EQ(GameModes::CurrentMode(), GameMode::OnlineQuickMatch);
    ASSERT_TRUE(VelloranMirror::InRoom());
    EXPECT_EQ(VelloranMirror::CurrentRoom()->Name, rival.RoomName);
    EXPECT_EQ(Got(sara), QStringList({"GameInvitation/Q/Charbarg", "DeclinedYourGameRequest"}));
}

TEST_F(FriendsMatch, AnInvitationNeedsAFreeFriendCharbargPlusAndAnOpenMode)
{
    auto isBusy = false;
    const auto listener = core.Listen<Added<FriendIsCurrentlyBusyAndCantReceiveGameInvitaion>>([&] { isBusy = true; });
    sara.SetStatus(1004);
    RunFor(0.2f);
    // Another friend comes online, which changes the order of the list. Sara must still count as busy.
    Peer zari(Friend("Zari"), Port());
    zari.SetStatus(1000);
    RunFor(0.2f);
    Invite(sara);
    EXPECT_TRUE(isBusy);

    const std::pair<void (*)(), const char*> refusals[] = {
        {[] { core.Set<PlusAccount>(false); }, "You need a Plus"},
        {[] { core.Replace<GameType>(TypeOfGame::Cassino); }, "Only Charbarg"},
        {[] { core.Replace<NotAllowedGameModes>("Quick-Friend"); }, "Currently, the game with friends"},
    };
    sara.SetStatus(1000);
    RunFor(0.2f);
    for (const auto& [arrange, words] : refusals) {
        arrange();
        Invite(sara);
        EXPECT_TRUE(Told.startsWith(words)) << words;
    }
    core.Replace<NotAllowedGameModes>();
    core.Set<PlusAccount>();
    core.Replace<GameType>(TypeOfGame::Charbarg);
    Peer rival("B2", Port());
    ASSERT_TRUE(StartMatch(rival));
    Invite(sara);
    EXPECT_EQ(Told, "You cannot invite anybody in the middle of a match.");
    EXPECT_EQ(Got(sara), QStringList());
}

TEST_F(FriendsInMatch, AFriendRequestGetsOneAnswerPerMatch)
{
    using enum IngameFriendRequestProhibitedReason;
    ASSERT_TRUE(StartMatch(rival));
    Hear(OpCodes::IngameFriendRequestAccepted, rival.Id);
    Ask();
    Hear(OpCodes::IngameFriendRequestAccepted, Account("Somebody else"));
    Hear(OpCodes::IngameFriendRequestDeclined);
    Hear(OpCodes::IngameFriendRequestAccepted, rival.Id);
    Ask();
    EXPECT_EQ(Reason(), AlreadyDeclined);
    EXPECT_EQ(Names(), "");
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameFriendRequest), QStringList{Me()});

    const auto meetAgain = [&] {
        core.Replace<OpponentMetaData>(core.Get<OpponentMetaData>());
        Step();
    };
    meetAgain();
    Ask();
    Hear(OpCodes::IngameFriendRequestAccepted, rival.Id);
    EXPECT_EQ(Names(), "Rival");
    meetAgain();
    EXPECT_EQ(Reason(), AlreadyFriendsBeforeMatch);
}

TEST_F(FriendsInMatch, AnAnswerAfterTheMatchMakesBothFriendsOrNeither)
{
    const auto goToMenu = [&] {
        BackButtonManager::instance().QuitGame();
        return RunUntil(OnlinePlayer::IsIdleAtMenu, 20);
    };
    Peer sara(Account("Sara"), Port()), omid(Account("Omid"), Port());
    ASSERT_TRUE(StartMatch(rival));
    Ask();
    ASSERT_TRUE(goToMenu());
    for (auto* peer : {&sara, &rival})
        Write(*peer, ChatCommands::FriendRequestAccepted);
    EXPECT_EQ(Names(), "Rival") << "who wasn't asked doesn't count";

    for (const auto& [peer, go] : {std::pair{&sara, &Peer::Leave}, std::pair{&omid, &Peer::Vanish}}) {
        ASSERT_TRUE(StartMatch(*peer));
        peer->SendInRoom(OpCodes::IngameFriendRequest, peer->Id);
        RunFor(0.2f);
        (peer->*go)();
        RunFor(0.2f);
        InputService::OnAcceptedReceivedIngameFriendRequestClickedAction();
        RunFor(1);
        ASSERT_TRUE(goToMenu());
    }
    EXPECT_EQ(Got(sara), QStringList{ChatCommands::FriendRequestAccepted});
    EXPECT_EQ(Names(), "Sara Rival") << "Omid can't hear that he is a friend";
}

TEST_F(FriendsInMatch, ALateAnswerAffectsOnlyTheFormerOpponent)
{
    Peer sara(Account("Sara"), Port());
    const auto isLeftBy = [&](Peer& peer) {
        peer.Leave();
        return RunUntil(OnlinePlayer::IsIdleAtMenu, 20);
    };
    for (const auto accepts : {false, true}) {
        ASSERT_TRUE(StartMatch(sara));
        sara.SendInRoom(OpCodes::IngameFriendRequest, sara.Id);
        RunFor(0.2f);
        ASSERT_TRUE(isLeftBy(sara));
        ASSERT_TRUE(StartMatch(rival));
        Ask();
        accepts ? InputService::OnAcceptedReceivedIngameFriendRequestClickedAction()
                : InputService::OnDeclinedReceivedIngameFriendRequestClickedAction();
        RunFor(1);
        EXPECT_EQ(Reason(), IngameFriendRequestProhibitedReason::WaitingForAccept);
        for (const auto answer : {OpCodes::IngameFriendRequestAccepted, OpCodes::IngameFriendRequestDeclined})
            EXPECT_EQ(rival.PayloadsReceived(answer), QStringList());
        EXPECT_EQ(Names(), accepts ? "Sara" : "");
        ASSERT_TRUE(isLeftBy(rival));
    }
}

TEST_F(FriendsInMatch, AnAgreedFriendshipSurvivesAnAbsentBackEndOrOpponent)
{
    ASSERT_TRUE(StartMatch(rival));
    Ask();
    server.Fail("AddFriend", Local::Failure::Error());
    Write(rival, ChatCommands::FriendRequestAccepted);
    RunFor(12);
    StartAgain();
    server.StopFailing();
    RunFor(6);
    EXPECT_EQ(Names(), "Rival");

    Peer sara(Account("Sara"), Port());
    ASSERT_TRUE(StartMatch(sara));
    sara.SendInRoom(OpCodes::IngameFriendRequest, sara.Id);
    RunFor(0.2f);
    sara.Vanish();
    InputService::OnAcceptedReceivedIngameFriendRequestClickedAction();
    RunFor(6);
    EXPECT_TRUE(Told.startsWith("Your opponent cannot be reached."));
    StartAgain();
    RunFor(60);
    Peer back(sara.Id, Port());
    back.SetStatus(1000);
    RunFor(1);
    EXPECT_EQ(Got(back), QStringList{ChatCommands::FriendRequestAccepted});
    EXPECT_EQ(Names(), "Sara Rival");
}

TEST_F(FriendsInMatch, RefusedFriendRequestsAreAnsweredOnce)
{
    ASSERT_TRUE(StartMatch(rival));
    Hear(OpCodes::IngameFriendRequest, rival.Id);
    ASSERT_TRUE(core.Has<IngameFriendRequestReceived>());
    InputService::OnDeclinedReceivedIngameFriendRequestClickedAction();
    Hear(OpCodes::IngameFriendRequest, rival.Id);
    EXPECT_FALSE(core.Has<IngameFriendRequestReceived>());

    core.Set<OpponentHasAsked>(false);
    core.Set<SettingCanReceiveFriendRequest>(false);
    Hear(OpCodes::IngameFriendRequest, rival.Id);
    Hear(OpCodes::IngameFriendRequest, rival.Id);
    EXPECT_FALSE(core.Has<IngameFriendRequestReceived>());
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::DoesntAccepIngameFriendRequest).size(), 1);

    core.Set<OnlineMatchVsBot>();
    Ask();
    RunFor(1.5f);
    EXPECT_EQ(Reason(), IngameFriendRequestProhibitedReason::DoesntAccept);
}
