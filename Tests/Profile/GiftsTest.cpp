/*
 * Plays the gift conversation between the player and two simulated peers, both in private messages
 * and in the room of a match. An exchange runs from GiftRequestSent through GiftRequestAccepted or
 * GiftRequestDeclined to SentActualGift, and the tests repeat, reorder or interrupt these steps.
 * Offer and Accept act for the player, Whisper and InRoom for a peer; each then runs the world for
 * 0.3 seconds so that the messages arrive before the next step. The results are read from gems,
 * membership, the server's counters and what the peers received. The last test covers the reward
 * for visiting the chat room.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/GiftsFeature/GiftsView.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/ScopedAchievements.h"

namespace {

class GiftExchange : public MatchWorld {
protected:
    GiftExchange()
    {
        // Two gifts in stock let a test give one and still see whether a second is wrongly taken.
        // The short run gives the value time to reach the server, where Counters reads it.
        core.Replace<MyCurrentGiftsStock>(2);
        RunFor(0.3f);
    }

    void Whisper(Peer& peer, const QString& command, int times = 1)
    {
        // All copies go out before the world runs, so duplicates arrive close together. The
        // payload ends with the sender's id, as in "GiftRequestSent|pal".
        while (times-- > 0)
            peer.Whisper(me, command + '|' + peer.Id);
        RunFor(0.3f);
    }

    void InRoom(Peer& peer, int opCode, const QString& payload, int times = 1)
    {
        while (times-- > 0)
            peer.SendInRoom(opCode, payload);
        RunFor(0.3f);
    }

    void Offer(const QString& id)
    {
        Gifts::OfferTo(id);
        RunFor(0.3f);
    }

    void Accept(GiftType type = GiftType::Plus)
    {
        Gifts::Accept(type);
        RunFor(0.3f);
    }

    /// Returns the private messages that `peer` has received from the player. Leaves out the peer's own messages, which the server also
    /// sends back to them.
    std::string WhisperedTo(const Peer& peer) const
    {
        // Keeps the messages that end in the player's id and strips it, so two of them read
        // "GiftRequestSent SentActualGift".
        return peer.ContentsReceived(VlmKeyCodes::Whisper).filter('|' + me).join(' ').remove('|' + me).toStdString();
    }

    /// Returns the server's counters of the gifts in stock, given and received.
    QList<int> Counters() const
    {
        const auto statistics = server.PlayFab().Statistics(me);
        return {statistics["GiftsStock"], statistics["GiftsGiven"], statistics["GiftsReceived"]};
    }

    // These members are initialised after the MatchWorld base and before the constructor's body,
    // so the world already exists when the id is read, and both peers exist when the body first
    // runs it.
    const QString me = BackendService::LocalId();
    Peer pal{"pal", Port()};
    Peer rival{"rival", Port()};
};

} // namespace

TEST_F(GiftExchange, OnlyTheLastRecipientGetsAGift)
{
    const ScopedAchievements achieving;
    // The offer to pal replaces the one to rival, so rival's acceptance brings nothing. Pal
    // accepts twice but gets one gift: the stock goes from 2 to 1 and the given gifts from 0 to 1.
    Offer("rival");
    Offer("pal");
    Whisper(rival, "GiftRequestAccepted");
    Whisper(pal, "GiftRequestAccepted", 2);
    EXPECT_EQ(WhisperedTo(rival), "GiftRequestSent");
    EXPECT_EQ(WhisperedTo(pal), "GiftRequestSent SentActualGift");
    EXPECT_EQ(Counters(), (QList{1, 1, 0}));
    EXPECT_TRUE(AchievementService::IsGranted(85));

    // Declining closes the offer, so the acceptance after it must not take the last gift.
    Offer("pal");
    Whisper(pal, "GiftRequestDeclined");
    Whisper(pal, "GiftRequestAccepted");
    EXPECT_EQ(Preferences::Int("GiftsStock"), 1);

    // With an empty stock no request goes out, and rival's list still shows only the one from the
    // start of the test.
    core.Replace<MyCurrentGiftsStock>(0);
    Offer("rival");
    EXPECT_EQ(WhisperedTo(rival), "GiftRequestSent");
}

TEST_F(GiftExchange, AGiftPaysOnceAndOnlyIfItWasAccepted)
{
    const auto gems = core.Get<Gem>().Value;
    // None of these steps may pay: pal's first gift follows a refusal, pal's second request is
    // accepted but its gift has not come, and rival's gift was never accepted.
    Whisper(pal, "GiftRequestSent");
    Gifts::Decline();
    Whisper(pal, "SentActualGift");
    Whisper(pal, "GiftRequestSent");
    Accept(GiftType::Gem);
    Whisper(rival, "GiftRequestSent");
    Whisper(rival, "SentActualGift");
    EXPECT_EQ(core.Get<Gem>().Value, gems);
    // The acceptance of pal's second request has to outlive the restart, as the gift arrives only
    // afterwards.
    Restart();
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
    // The gift arrives twice, but the 100 gems and the counter of received gifts go up once.
    Whisper(pal, "SentActualGift", 2);
    EXPECT_EQ(WhisperedTo(pal), "GiftRequestDeclined GiftRequestAccepted");
    EXPECT_EQ(core.Get<Gem>().Value, gems + 100);
    EXPECT_EQ(Counters(), (QList{2, 0, 1}));
    EXPECT_FALSE(core.Is<PlusAccount>());
}

TEST_F(GiftExchange, AnArrivingGiftDoesNotChangeTheChoiceForTheNext)
{
    GiftsView view;
    const auto gems = core.Get<Gem>().Value;
    core.Create<OnlineFriend>("pal").Replace<OnlineFriendName>("Nima");
    Whisper(pal, "GiftRequestSent");
    EXPECT_EQ(view.property("requester"), "Nima") << "as the list of friends has it";
    Accept(GiftType::Plus);
    // Rival's request opens while pal's gift is still on its way. Switching the choice to gems now
    // must affect rival's gift only, so pal's still brings the membership and rival's the 100
    // gems.
    Whisper(rival, "GiftRequestSent");
    view.setProperty("takesPlus", false);
    Whisper(pal, "SentActualGift");
    EXPECT_TRUE(core.Is<PlusAccount>());
    view.Accept();
    RunFor(0.3f);
    Whisper(rival, "SentActualGift");
    EXPECT_EQ(core.Get<Gem>().Value, gems + 100);
}

TEST_F(GiftExchange, OnlyTheOpponentsGiftUsesTheMatchsRoom)
{
    ASSERT_TRUE(StartMatch(rival));
    Offer("pal");
    // Rival was offered nothing, so this acceptance must neither bring a gift nor disturb the open
    // offer to pal.
    InRoom(rival, OpCodes::IngameGiftRequestAccepted, me);
    Whisper(pal, "GiftRequestAccepted");
    EXPECT_EQ(WhisperedTo(pal), "GiftRequestSent SentActualGift");
    EXPECT_TRUE(rival.PayloadsReceived(OpCodes::IngameGiftRequestSent).isEmpty());

    GiftsView::OfferToOpponent();
    RunFor(0.3f);
    // In the room the payload names the player who made the offer. Two acceptances still bring a
    // single gift.
    InRoom(rival, OpCodes::IngameGiftRequestAccepted, me, 2);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameGiftRequestSent), QStringList{me});
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameSentActualGift), QStringList{me});

    // A request in the room counts only if it names its sender, so rival cannot ask or deliver in
    // pal's name.
    InRoom(rival, OpCodes::IngameGiftRequestSent, "pal");
    EXPECT_FALSE(core.Has<GiftRequestReceived>());
    InRoom(rival, OpCodes::IngameGiftRequestSent, "rival");
    Accept();
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameGiftRequestAccepted), QStringList{"rival"});
    InRoom(rival, OpCodes::IngameSentActualGift, "pal");
    EXPECT_FALSE(core.Is<PlusAccount>());
    InRoom(rival, OpCodes::IngameSentActualGift, "rival", 2);
    // The second copy adds no time: the membership ends 31 days from now, not 62.
    EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate.DayOfYear(), VlDateTime::Now().AddDays(31).DayOfYear());
    // Both gifts in stock were given, one to pal and one to rival, and one was received.
    EXPECT_EQ(Counters(), (QList{0, 2, 1}));
}

TEST_F(GiftExchange, AGiftAcceptedAfterTheResultStillArrives)
{
    ASSERT_TRUE(StartMatch(rival));
    // Once the seats of the winners are known the match is decided, and from then on the offer to
    // the former opponent goes out as a private message.
    ASSERT_TRUE(PlayUntil([] { return !OnlinePlayer::WinnerSeats().isEmpty(); }));
    Offer("rival");
    Whisper(rival, "GiftRequestAccepted");
    EXPECT_EQ(WhisperedTo(rival), "GiftRequestSent SentActualGift");
}

TEST_F(GiftExchange, AnUndeliveredGiftCostsNothing)
{
    Offer("pal");
    // Removes pal as soon as a message with the player's id passes, so pal is gone by the time the
    // gift could be delivered.
    Rooms.Outgoing = [this](const QString& id, const VlmNetworkMessage&) {
        if (id == me)
            pal.Vanish();
        return true;
    };
    pal.Whisper(me, "GiftRequestAccepted|pal");
    RunFor(2);
    EXPECT_EQ(Preferences::Int("GiftsStock"), 2);

    // The hook has to go before pal returns, or the next message would remove the old peer again.
    // The gift was kept for pal, and the stock falls to 1 only now that it is delivered.
    Rooms.Outgoing = {};
    Peer palAgain("pal", Port());
    PhotonChatService::ResendTo("pal");
    RunFor(2);
    EXPECT_EQ(WhisperedTo(palAgain), "SentActualGift");
    EXPECT_EQ(Preferences::Int("GiftsStock"), 1);
}

TEST_F(GiftExchange, TheFifthWinInvitesToTheChatRoomWhichPaysOnce)
{
    AnalyticsLog log;
    const auto win = [this](int wins) {
        core.Holder<Statistic>().Replace<OnlineGameWon>(wins);
        Step();
    };
    // Clearing the panel at the end makes the next visit count as a new entry.
    const auto visit = [this] {
        core.Set<OnPublicChatRoomPanel>();
        RunFor(0.3f);
        core.Set<OnPublicChatRoomPanel>(false);
    };
    // Only exactly five wins invite; with four or six, a visit to the room brings nothing.
    win(4);
    win(6);
    visit();
    EXPECT_FALSE(core.Is<PlusAccount>());

    core.Set<CRI_RetNum>(false);
    win(5);
    visit();
    visit();
    ASSERT_TRUE(core.Is<PlusAccount>());
    // Two visits still give three days, not six.
    EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate.DayOfYear(), VlDateTime::Now().AddDays(3).DayOfYear());
    EXPECT_EQ(log.Events.filter("CRI_"), (QStringList{"CRI_Req", "CRI_Acc", "CRI_Ret 1=1"}));
}
