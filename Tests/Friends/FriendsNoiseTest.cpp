#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/FriendsChat/ChatFrameView.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupsMetaView.h"
#include "Features/Friends/PlayfabGroupsFeature/MemberProfileView.h"
#include "Tests/Friends/FriendsWorld.h"

#include <random>

namespace {

/// A test fixture for corrupted texts. Messages and data from other players can't be trusted.
class FriendsNoise : public FriendsWorld {
protected:
    QString Mutilated(QString text)
    {
        static const QStringList splinters{"|", "||", ":", "-", "_", "§", "┼", "Æ", "%1", "<b>", "\n", "2147483647", "-2147483648",
            "99999999999", QString(QChar(0xD83D)), QString(QChar(0)), QString(200, 'x')};
        for (auto cuts = dice() % 4; cuts > 0; --cuts)
            text.replace(
                dice() % (text.size() + 1), dice() % 6, dice() % 4 ? splinters[dice() % splinters.size()] : QChar(char16_t(dice())));
        return text;
    }

    static std::pair<int, int> Purse() { return {core.Get<Credit>().Value, core.Get<Gem>().Value}; }

    std::mt19937 dice{20};
};

} // namespace

TEST_F(FriendsNoise, CorruptedMessagesAndStatusesDoNotBreakTheChat)
{
    auto& chat = ChatFrameView::instance();
    Peer sara(Friend("Sara"), Port());
    InputService::OnFriendClickedForChatAction(sara.Id);
    const auto before = Purse();
    for (int count = 0; count < 2000; ++count, Step(count % 5 == 0)) {
        const auto sender = count % 2 ? sara.Id : Me();
        const auto text = Mutilated((count % 3 ? "sticker┼3|" : "hello|") + sender);
        PhotonChatService::instance().OnVlPrivateMessage(sender, text, Mutilated("x:" + sara.Id), 0);
        PhotonChatService::instance().OnVlStatusUpdate(sara.Id, Mutilated("1005").toInt());
    }
    Write(sara, "still here");
    EXPECT_EQ(chat.Lines()->All().first()["text"], "still here");
    EXPECT_EQ(chat.Lines()->rowCount(), 10);
    EXPECT_EQ(Purse(), before);
}

TEST_F(FriendsNoise, AMemberWithCorruptedDataIsStillShown)
{
    TurnToNakama();
    auto& groups = GroupsMetaView::instance();
    MemberProfileView profile;
    const auto onNakama = Account("Sara");
    const auto sara = server.PlayFab().FindOrCreatePlayer("device-of-Sara");
    server.PlayFab().AddGroup("Aces", {server.MyPlayFabId(), sara});
    for (int count = 0; count < 60; ++count) {
        server.PlayFab().SetPlayer(sara, "AvatarUrl", Mutilated("1003|1000|0"));
        server.PlayFab().SetUserData(sara, {{"Defaults", Mutilated("1003-2-1000")}, {"BackendsId", Mutilated(sara + "||" + onNakama)}});
        GroupsMetaView::OnGroupsButtonClicked();
        RunFor(0.5f);
        GroupsMetaView::OnMemberClicked(sara);
        RunFor(0.3f);
        ASSERT_EQ(groups.Roster()->rowCount(), 2);
        ASSERT_FALSE(core.Is<GlobalLoading>());
    }
    EXPECT_FALSE(profile.Profile["avatar"].toUrl().isEmpty());
}

TEST_F(FriendsNoise, CorruptedMessagesFromAnOpponentAddNoFriend)
{
    Peer rival(Account("Rival"), Port());
    ASSERT_TRUE(StartMatch(rival));
    for (int count = 0; count < 1000; ++count) {
        rival.SendInRoom(std::array{6, 7, 8, 10, 22}[dice() % 5], Mutilated(rival.Id));
        Step(count % 20 == 0);
    }
    RunFor(1);
    EXPECT_EQ(core.Count<OpponentTeamName>(), 1u);
    EXPECT_EQ(core.Get<IngameFriendRequestReceived>().PlayfabId, rival.Id);
    core.Create<UpdateFriendList>();
    RunFor(0.5f);
    EXPECT_EQ(Names(), "");
}

TEST_F(FriendsNoise, CorruptedPreferencesCanBeLoaded)
{
    for (int slot = 0; slot < FriendsService::BlockSlots; ++slot)
        Preferences::Set("Block" + QString::number(slot), Mutilated("0123456789ABCDEF§Somebody"));
    for (const auto* key : {"RemovedFriends", "FavoriteEmojis", "OwnedEmojis"})
        Preferences::Set(key, Mutilated("1-2-3_4_5-60-261"));
    StartAgain();
    EXPECT_EQ(FriendsPanelView::instance().Blocked()->rowCount(), FriendsService::BlockSlots);
}
