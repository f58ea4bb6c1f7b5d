/*
 * Tests match chat, reports and bans without a scene. A rival peer sends room messages, the tests
 * act for the player through InputService, and results are read from the chat service, the rival's
 * received payloads and the local server's account data. Bans follow from the reported count:
 * tests either load that count into the backend component or store it on the server and log in.
 * Much of this state is tied to one match, so StartMatch and LeaveMatch mark where it must begin
 * afresh.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/ChatService.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Harness/MatchWorld.h"

#include <random>

namespace {

class TableTalk : public MatchWorld {
protected:
    // Speaks as Rival only. Tests with another opponent must send through that peer and wait
    // themselves.
    void Hear(int opCode, const QString& payload)
    {
        Rival.SendInRoom(opCode, payload);
        RunFor(0.3f);
    }

    /// Returns the chat lines, oldest first. The player's own lines are in brackets.
    std::string Lines()
    {
        QStringList lines;
        // The model lists the newest line first, so prepending restores the order in which the
        // lines came.
        for (const auto& row : Chat.Lines()->All())
            lines.prepend(QString(row["isMine"].toBool() ? "[%1]" : "%1").arg(row["text"].toString()));
        return lines.join(' ').toStdString();
    }

    void LeaveMatch()
    {
        BackButtonManager::instance().QuitGame();
        ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu));
        RunFor(1);
    }

    // Replaces the statistics on the client, not on the server. Any change that Statistic then
    // shows was sent by the code under test.
    void LoadStatistics(int reports)
    {
        core.Holder<Backend>().Replace<PlayerStatistics>(QHash<QString, int>{{"ChatReport", reports}});
        RunFor(1);
    }

    int Statistic(const QString& name) { return server.PlayFab().Statistics(server.MyPlayFabId()).value(name); }

    ChatService& Chat = ChatService::instance();
    // The base class is constructed before this member, so Port() can already be called here.
    Peer Rival{"rival", Port()};
};

} // namespace

TEST_F(TableTalk, TheNewestNineLinesStayUntilTheMenu)
{
    ASSERT_TRUE(StartMatch(Rival));
    InputService::OnIngameChatSendClicked("سلام hi");
    Hear(OpCodes::IngameChatMessage, "hello");
    EXPECT_EQ(Rival.PayloadsReceived(OpCodes::IngameChatMessage), QStringList{"سلام hi"});
    EXPECT_EQ(Lines(), "[سلام hi] hello");

    // Created directly in the core, these skip the rival and arrive together. With the two earlier
    // lines there are 13, of which the newest nine, 3 to 11, remain.
    for (int i = 1; i <= 11; ++i)
        core.Create<OnlineMessageReceived>(OpCodes::IngameChatMessage, QString::number(i));
    Step(3);
    EXPECT_EQ(Lines(), "3 4 5 6 7 8 9 10 11");
    // Twelve lines have come from the opponent, yet this is 2: it does not count single lines.
    EXPECT_EQ(Chat.Unread(), 2);
    Chat.SetPanelOpen(true);
    Hear(OpCodes::IngameChatMessage, "seen");
    EXPECT_EQ(Chat.Unread(), 0);

    LeaveMatch();
    EXPECT_EQ(Lines(), "");
}

TEST_F(TableTalk, MutedOrBlockedOpponentsMessagesAreHidden)
{
    ASSERT_TRUE(StartMatch(Rival));
    // The cast to void gives both branches the same type. The first call blocks the rival and the
    // second lifts the block.
    const auto toggleBlock
        = [] { core.Count<BlockedPerson>() ? core.All<BlockedPerson>()[0].Destroy() : void(core.Create<BlockedPerson>("rival")); };
    // The unary plus turns the lambda into a plain function pointer, which the list needs. Each
    // switch is flipped, tested and flipped back before the next.
    for (void (*toggle)() : {InputService::OnMuteIngameChatClicked, InputService::OnSettingTextChatClickedAction, +toggleBlock}) {
        toggle();
        Hear(OpCodes::IngameChatMessage, "unheard");
        toggle();
        Step();
    }
    Hear(OpCodes::IngameChatMessage, "heard");
    EXPECT_EQ(Lines(), "heard");
    // The first UnMute is sent when the match starts. Only the mute button adds messages; the
    // setting and the block stay unknown to the opponent.
    EXPECT_EQ(Rival.PayloadsReceived(OpCodes::IngameChatMute).join(' '), "UnMute Mute UnMute");
}

TEST_F(TableTalk, MutesAndReportsAreResetForEachMatch)
{
    ASSERT_TRUE(StartMatch(Rival));
    InputService::OnMuteIngameChatClicked();
    Hear(OpCodes::IngameChatMute, "Mute");
    // The spelling matters: "unmute" is not "UnMute", so the opponent still counts as muted.
    Hear(OpCodes::IngameChatMute, "unmute");
    EXPECT_TRUE(Chat.HasOpponentMuted());
    // A report is ignored while the player has not written anything in this match.
    Hear(OpCodes::ReportYourSelfForChat, "ReportedForChat");
    EXPECT_EQ(Statistic("ChatReport"), 0);
    // Three reports from one opponent count once and are confirmed once.
    for (int i = 0; i < 3; ++i) {
        InputService::OnIngameChatSendClicked("hi");
        Hear(OpCodes::ReportYourSelfForChat, "ReportedForChat");
    }
    EXPECT_EQ(Statistic("ChatReport"), 1);
    EXPECT_EQ(Rival.PayloadsReceived(OpCodes::ChatReportSuccessful).size(), 1);
    LeaveMatch();

    Rival.Vanish();
    LeaveGamePenalty::Clear();
    Peer next("next", Port());
    ASSERT_TRUE(StartMatch(next));
    EXPECT_FALSE(Chat.HasOpponentMuted() || Chat.IsMuted());
    EXPECT_EQ(Chat.property("notice").toInt(), ChatService::NoNotice);
    EXPECT_EQ(next.PayloadsReceived(OpCodes::IngameChatMute), QStringList{"UnMute"});
    // Whether the player has written is forgotten as well, so this early report leaves the count
    // at 1. The one after "hi" raises it to 2.
    next.SendInRoom(OpCodes::ReportYourSelfForChat, "ReportedForChat");
    RunFor(0.5f);
    EXPECT_EQ(Statistic("ChatReport"), 1);
    InputService::OnIngameChatSendClicked("hi");
    next.SendInRoom(OpCodes::ReportYourSelfForChat, "ReportedForChat");
    RunFor(0.5f);
    EXPECT_EQ(Statistic("ChatReport"), 2);
}

TEST_F(TableTalk, AnOpponentWhoWritesCanBeReportedOnce)
{
    ASSERT_TRUE(StartMatch(Rival));
    // A confirmation without a report under way must change nothing.
    Hear(OpCodes::ChatReportSuccessful, "");
    EXPECT_EQ(Chat.CurrentReport(), ChatService::NoReport);
    Hear(OpCodes::IngameChatMessage, "rude");
    EXPECT_EQ(Chat.CurrentReport(), ChatService::ReportOffered);
    InputService::OnChatReportClicked();
    // Another line must not bring back the offer while the report is under way.
    Hear(OpCodes::IngameChatMessage, "ruder");
    EXPECT_EQ(Chat.CurrentReport(), ChatService::ReportUnderWay);
    EXPECT_EQ(Rival.PayloadsReceived(OpCodes::ReportYourSelfForChat), QStringList{"ReportedForChat"});
    Hear(OpCodes::ChatReportSuccessful, "");
    EXPECT_EQ(Chat.CurrentReport(), ChatService::ReportConfirmed);
}

TEST_F(TableTalk, AKickFromTheChatRoomDoesNotEndTheMatch)
{
    ASSERT_TRUE(StartMatch(Rival));
    Peer admin("ADMIN", Port());
    core.Replace<ModeratorsList>(QStringList{"ADMIN"});
    // The kick works on the public room alone: the ban starts and the player leaves that room, but
    // stays in the match room.
    admin.Say("F%ServerMute" + BackendService::LocalId() + "%0");
    RunFor(2);
    EXPECT_TRUE(ChatBan::IsActive() && VelloranMirror::InRoom());
    EXPECT_FALSE(PhotonChatService::IsInPublicRoom());
}

TEST_F(TableTalk, ReportsClimbTheLadderOfBans)
{
    const struct {
        int Reports, Days, Bans;
    } loads[] = {{3, 0, 0}, {5, 3, 1}, {6, 3, 1}, {7, 7, 2}, {11, 30, 3}, {25, 1000, 4}};
    for (const auto [reports, days, bans] : loads) {
        LoadStatistics(reports);
        // The division is between integers, so 3 and 7 days must match exactly, while 30 may be
        // off by 3 and 1000 by 100.
        EXPECT_NEAR(ChatBan::DaysLeft(), days, days / 10) << reports;
        EXPECT_EQ(Statistic("MuteTimes"), bans) << reports;
    }
    ASSERT_TRUE(StartMatch(Rival));
    // The opponent is told once that the player is banned.
    EXPECT_EQ(Rival.PayloadsReceived(OpCodes::ForceMute).size(), 1);

    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId()).value("ChatMuteStep"), "12");

    // The first round keeps the local data, and the second has to recover the ban from the
    // account. Four bans in both rounds means that a restart does not punish the same reports
    // again.
    for (const auto isNewInstallation : {false, true}) {
        if (isNewInstallation)
            Preferences::DeleteAll();
        Restart();
        ASSERT_TRUE(RunUntil(ChatBan::IsActive, 10));
        RunFor(3);
        EXPECT_EQ(Statistic("MuteTimes"), 4);
    }
}

TEST_F(TableTalk, ANewDeviceContinuesTheAccountsReportsAndBans)
{
    const struct {
        /// The stored ban. It is a kick or a manual ban, which has replaced the last ban for reports.
        const char* Mute;
        const char* Step;
        bool IsBanned;
        int Days;
    } accounts[] = {{"2020-01-01 00:00:00|kicked|1577836800", "9", false, 0}, {"2020-01-01 00:00:00|kicked|1577836800", "7", true, 30},
        {"Perm|by hand", "9", true, 365}};
    // The revision grows by ten million for each account, and the user data and statistics get the
    // same number. This makes each account newer than what the previous round left on the server.
    for (auto revision = 0; const auto [mute, step, isBanned, days] : accounts) {
        server.PlayFab().SetUserData(
            server.MyPlayFabId(), {{"Mute", mute}, {"ChatMuteStep", step}, {"Revision", QString::number(revision += 10'000'000)}});
        server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"ChatReport", 11}, {"Revision", revision}});
        // Clearing the preferences before the restart imitates a new device, which knows only what
        // the account holds.
        Preferences::DeleteAll();
        Restart();
        ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
        RunFor(2);
        EXPECT_EQ(ChatBan::IsActive(), isBanned) << mute;
        EXPECT_NEAR(ChatBan::DaysLeft(), days, 1) << mute;
    }
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId()).value("Mute"), "Perm|by hand");
    Peer next("next", Port());
    ASSERT_TRUE(StartMatch(next));
    InputService::OnIngameChatSendClicked("hi");
    next.SendInRoom(OpCodes::ReportYourSelfForChat, "ReportedForChat");
    RunFor(0.5f);
    // The count continues from the account's 11 and does not start again at 1.
    EXPECT_EQ(Statistic("ChatReport"), 12);
}

TEST_F(TableTalk, ABanIsRetriedIfItCannotBeStored)
{
    server.Fail("", Local::Failure::Silence());
    LoadStatistics(8);
    RunFor(60);
    // While the server is silent, the ban is neither applied nor remembered. A local mark left
    // here would prevent the retry below.
    EXPECT_FALSE(ChatBan::IsActive() || Preferences::Has("ChatMute2"));
    server.StopFailing();
    LoadStatistics(8);
    // Eight reports lie between the steps at 7 and 11, so the second ban is given directly and the
    // first leaves no mark.
    EXPECT_TRUE(ChatBan::IsActive() && Preferences::Has("ChatMute2") && !Preferences::Has("ChatMute1"));
}

TEST_F(TableTalk, RandomMessagesShowOnlyAllowedStickers)
{
    ASSERT_TRUE(StartMatch(Rival));
    const auto coins = Coins();
    QSet<int> shown;
    const auto listener = core.Listen<Added<RecievedEmoji>>([&](CoreEntity it) { shown += it.Get<RecievedEmoji>().EmojiId; });
    std::mt19937 chance(7);
    const QString letters = QString("0126-Æ|%<b>س\n") + QChar(0xd83d);
    for (int i = 0; i < 3000; ++i) {
        QString payload;
        // Payloads have up to four characters. Odd rounds use only the digits 0, 1, 2 and 6, so
        // that ids such as 1, 20, 60 and 66 really occur; even rounds draw from all letters,
        // including half a surrogate pair.
        for (auto length = chance() % 5; length > 0; --length)
            payload += letters[chance() % (i % 2 ? 4 : letters.size())];
        // Send the messages directly to the player, because the server would disconnect an opponent who sends so many.
        const auto opCode = std::array{9, 11, 11, 11, 12, 13, 14, 15}[chance() % 8];
        Rooms.Links.Send(Rooms.ConnectionOf(BackendService::LocalId()),
            {QString::number(opCode) + u'Æ' + payload, "", Rival.Id, "InRoom", VlmKeyCodes::InRoomMessage});
        // The condition becomes a count of 1 or 0, so messages pile up and about 50 are handled in
        // one step.
        Step(i % 50 == 0);
    }
    RunFor(1);
    EXPECT_TRUE(shown.contains(1) && shown.contains(20));
    // Ids 60 and 66 do occur in the payloads, so their absence shows that they were refused.
    EXPECT_FALSE(shown.contains(0) || shown.contains(60) || shown.contains(66));
    EXPECT_EQ(Chat.Lines()->rowCount(), 9);
    // Random reports have no effect, since the player has not written a line.
    EXPECT_EQ(Preferences::Int("GotReportedForChat"), 0);
    EXPECT_EQ(Coins(), coins);
}

TEST_F(World, TheDisguisedComputerAnswersMostStickersUntilItMutes)
{
    Step();
    core.Set<OnlineMatchVsBot>();
    int answers = 0, basic = 0, mutes = 0;
    const auto listener = core.Listen<Added<RecievedEmoji>>([&](CoreEntity answer) {
        ++answers;
        basic += answer.Get<RecievedEmoji>().EmojiId <= 8;
        EXPECT_TRUE(Stickers::MayBeShown(answer.Get<RecievedEmoji>().EmojiId));
        // No answer may come once the computer has muted the player.
        EXPECT_FALSE(core.Is<OpponentIngameChatMute>());
    });
    for (int i = 0; i < 400; ++i) {
        core.Create<SendEmoji>(1);
        RunFor(5.3f);
        // Each mute is counted and then lifted, so that every round starts unmuted.
        mutes += core.Is<OpponentIngameChatMute>();
        core.Set<OpponentIngameChatMute>(false);
    }
    // A chance of one in ten gives 40 mutes in 400 rounds with a standard deviation of 6, so the
    // margin is three deviations.
    EXPECT_NEAR(mutes, 40, 18);
    // With 40 mutes, 0.7 * 360 gives 252 answers, and about 176 of those should be basic stickers.
    // The expected values use the actual counts, so luck in one does not upset the next.
    EXPECT_NEAR(answers, 0.7 * (400 - mutes), 28);
    EXPECT_NEAR(basic, 0.7 * answers, 22);
}
