/*
 * Follows a player's name between the device, PlayFab and Nakama, with its price and with the
 * failures that can come between. Every test starts online with 200 gems; Rename submits a name
 * and runs one second, while rules set with server.Fail make chosen requests fail, wait or lose
 * their answer. Restarting keeps the preferences, so a test that wants to see what the servers
 * alone remember deletes them first. The Device/Id setting outlives a test's world, so tests that
 * change it set it back at the end.
 */
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/RenameView.h"
#include "Tests/Harness/TestServer.h"

namespace {

class Names : public OnlineWorld {
protected:
    Names()
    {
        // Gives the login and the first guest name time to finish before the gems are set.
        RunFor(2);
        HaveGems(200);
    }

    void HaveGems(int gems)
    {
        // The device and the server get the same amount, so that a later reading of the server
        // shows only what renaming has cost.
        core.Replace<Gem>(gems);
        server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", gems}});
    }

    void Rename(const QString& name)
    {
        RenameView::OnSubmitNameClicked(name);
        RunFor(1);
        // Whether the name was accepted, refused or too dear, the loading cover must be gone after
        // a second.
        EXPECT_FALSE(core.Is<GlobalLoading>());
    }

    void Reopen(float seconds = 3)
    {
        Restart();
        RunFor(seconds);
    }

    QString NameOnServer() const { return server.PlayFab().Player(server.MyPlayFabId())["DisplayName"].Text(); }
    int OnServer(const QString& statistic) const { return server.PlayFab().Statistics(server.MyPlayFabId()).value(statistic); }

    static constexpr auto nameWrite = "/Client/UpdateUserTitleDisplayName";
};

} // namespace

TEST_F(Names, AGuestKeepsTheirNameAndEmail)
{
    const auto guest = core.Get<MyName>().Value;
    EXPECT_TRUE(guest.startsWith("بازيکن مهمان "));
    EXPECT_EQ(NameOnServer(), guest);
    for (const auto* typed : {"me@wWw.example.org", "", "me@example", "me@www.example.org", "من@example.org", "example.org"}) {
        core.Create<EmailInputFieldValue>(typed);
        Step();
    }
    Restart();
    Step();
    EXPECT_EQ(core.Get<MyName>().Value, guest);
    EXPECT_EQ(core.Get<MyEmail>().Value, "me@wWw.example.org");
}

TEST_F(Names, PricesRiseAndEightFormerNamesAreKept)
{
    BackendUserDataService::UpdateUserData({{"FormerNames", "1║2║3║4║5"}});
    const auto guest = core.Get<MyName>().Value;
    QList<int> gems;
    // The five names cost 0, 10, 20, 50 and 50 gems, which leaves 200, 190, 170, 120 and 70. The
    // free first one does not count as a rename, hence RenameTimes is 4.
    for (const QString name : {"علی‌رضا یکتا", "Æ∩.", "Third", "Fourth", "Fifth"}) {
        Rename(name);
        EXPECT_EQ(NameOnServer(), name);
        EXPECT_EQ(core.Get<MyName>().Value, name);
        gems += OnServer("Gem");
    }
    EXPECT_EQ(gems, (QList{200, 190, 170, 120, 70}));
    EXPECT_EQ(OnServer("RenameTimes"), 4);
    // Five old names, the guest name and four replaced ones make ten; the oldest two, "1" and "2",
    // drop out. The current name is not among them.
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())["FormerNames"],
        "3║4║5║" + guest + "║علی‌رضا یکتا║Æ∩.║Third║Fourth");
}

TEST_F(Names, ARejectedNameIsFreeAndADoubleTapChargesOnce)
{
    // These fail for a colon, an accented letter, too few letters, nothing but blanks, and 26
    // letters.
    for (const QString name : {"a:b c", "côte", "ab", "  ", "TwentySixLettersAreTooMany"})
        Rename(name);
    ASSERT_TRUE(core.Has<NameContainsBadCharacters>());
    RenameView::instance().OnSubmitThisNameFromNameContainsBadCharsPanelClicked("Mended");
    RunFor(1);
    EXPECT_FALSE(core.Has<NameContainsBadCharacters>());
    EXPECT_EQ(NameOnServer(), "Mended");
    EXPECT_EQ(OnServer("Gem"), 200);

    // Mending a rejected name did not use up the free first rename, so "Free" costs nothing as
    // well and "Twice" is the first to cost 10.
    Rename("Free");
    // The answer takes 0.6 seconds, so the second tap at 0.4 seconds finds the first still under
    // way. Only one of them may be charged.
    server.Fail(nameWrite, Local::Failure::Delay(0.6), 1);
    RenameView::OnSubmitNameClicked("Twice");
    RunFor(0.4f);
    Rename("Twice");
    EXPECT_EQ(OnServer("Gem"), 190);

    // Nine gems are below even the lowest price of 10.
    HaveGems(9);
    Rename("Too dear");
    EXPECT_EQ(NameOnServer(), "Twice");

    int popUps = 0;
    const auto listener = core.Listen<Added<ShowGlobalPopUp>>([&popUps] { ++popUps; });
    // Without the statistics no price is known, so nothing may be renamed or charged.
    server.Fail("GetPlayerStatistics", Local::Failure::Error());
    Rename("Unpriced");
    EXPECT_EQ(NameOnServer(), "Twice");
    EXPECT_EQ(popUps, 0) << "the window itself still waits for the price";
}

TEST_F(Names, APaidNameIsRetriedUnlessANewerOneReplacesIt)
{
    const QString wish = "Wish";
    // No count is given, so the rule holds until StopFailing, across the restart too. The paid
    // wish must still show on the device meanwhile.
    server.Fail(nameWrite, Local::Failure::Error());
    Rename(wish);
    EXPECT_NE(NameOnServer(), wish);
    Reopen();
    EXPECT_EQ(core.Get<MyName>().Value, wish);
    // The newer name takes the place of the waiting one. Were both retried, the older could arrive
    // last and win.
    Rename("Newer");
    server.StopFailing();
    RunFor(35);
    EXPECT_EQ(NameOnServer(), "Newer");
    EXPECT_EQ(server.Nakama().User(server.MyNakamaId())["display_name"].Text(), "Newer");
}

TEST_F(Names, ARenameCompletesEvenIfItsAnswerIsLost)
{
    // The client cannot tell whether the write took effect, so the rename stays marked as
    // unconfirmed. The mark must be gone once a later attempt has been answered.
    server.Fail(nameWrite, Local::Failure::LostAnswer(), 1);
    Rename("Wish");
    RunFor(30);
    EXPECT_EQ(NameOnServer(), "Wish");
    EXPECT_FALSE(Preferences::Has(NameService::UnconfirmedRenameKey));
}

TEST_F(Names, APaidNameThatPlayFabMissedSurvivesAReinstallation)
{
    // PlayFab refuses everything, so the paid name can reach only Nakama. With the preferences
    // deleted, Nakama is the one place it can come back from, and PlayFab must then be brought up
    // to date.
    server.Fail("/Client/", Local::Failure::Refusal());
    Reopen();
    Rename("Wish");
    RunFor(2);
    server.StopFailing();
    Preferences::DeleteAll();
    Reopen();
    EXPECT_EQ(core.Get<MyName>().Value, "Wish");
    EXPECT_EQ(NameOnServer(), "Wish");
}

TEST_F(Names, APaidNameWinsOverAnOlderOneThatArrivesLater)
{
    Rename("First");
    // Now Nakama is the one that refuses: "Second" reaches PlayFab, while Nakama keeps "First".
    server.Fail("/v2/", Local::Failure::Refusal());
    Reopen();
    Rename("Second");
    server.StopFailing();
    // With PlayFab shut off and the preferences gone, only Nakama's "First" can be found. "Third"
    // is then paid for while PlayFab still holds "Second", which must not overwrite it when it
    // answers again.
    server.Fail("/Client/", Local::Failure::Refusal());
    Preferences::DeleteAll();
    Reopen(15);
    ASSERT_EQ(core.Get<MyName>().Value, "First");
    Rename("Third");
    server.StopFailing();
    RunFor(60);
    EXPECT_EQ(core.Get<MyName>().Value, "Third");
    EXPECT_EQ(NameOnServer(), "Third");
}

/// If PlayFab rejects a name that Nakama has already accepted, Nakama gets the earlier name back.
TEST_F(Names, ANameThatPlayFabRejectsIsAlsoUndoneOnNakama)
{
    Rename("First");
    server.Fail("/Client/", Local::Failure::Refusal());
    Reopen();
    Rename("Taken");
    RunFor(2);
    server.StopFailing();
    // The refusal applies once, when the waiting name is sent again after a restart. The further
    // restart checks that the earlier name stays restored on both sides.
    server.Fail(nameWrite, Local::Failure::Answer(Local::PlayFabRefusal(PlayFab::ErrorCode::ProfaneDisplayName, "Rude")), 1);
    Reopen();
    Reopen();
    EXPECT_EQ(core.Get<MyName>().Value, "First");
    EXPECT_EQ(server.Nakama().User(server.MyNakamaId())["display_name"].Text(), "First");
}

TEST_F(Names, AGuestNameThatIsTakenIsReplaced)
{
    Preferences::DeleteAll();
    // A new device id without preferences makes a new guest, whose first name the server calls
    // taken. Since the player did not choose that name, another is generated without asking.
    Configuration::Set("Device/Id", "another-device-of-a-guest");
    server.Fail(nameWrite, Local::Failure::Answer(Local::PlayFabRefusal(PlayFab::ErrorCode::NameNotAvailable, "Taken")), 1);
    Restart();
    Step();
    const auto first = core.Get<MyName>().Value;
    RunFor(8);
    EXPECT_NE(core.Get<MyName>().Value, first);
    EXPECT_FALSE(core.Has<NameContainsBadCharacters>()) << "he has chosen none";
    EXPECT_EQ(NameOnServer(), core.Get<MyName>().Value);
    Configuration::Set("Device/Id", {});
}

TEST_F(Names, ATakenNameCanBeReplacedForFreeNowOrLater)
{
    auto& view = RenameView::instance();
    const auto sayTaken = [this] {
        server.Fail(nameWrite, Local::Failure::Answer(Local::PlayFabRefusal(PlayFab::ErrorCode::NameNotAvailable, "Taken")), 1);
    };
    sayTaken();
    Rename("Taken");
    ASSERT_TRUE(core.Has<NameContainsBadCharacters>());
    // A replacement chosen in this window is free, so the next ordinary rename is back at the
    // lowest price of 10.
    view.OnSubmitThisNameFromNameContainsBadCharsPanelClicked("Free");
    RunFor(3);
    view.SetRenamePrice();
    RunFor(1);
    EXPECT_EQ(view.Price, 10);

    sayTaken();
    Rename("Taken too");
    EXPECT_EQ(view.Price, 0);
    // The right to a free replacement must survive a restart. "Taken too" and "Later" together
    // cost 10 gems, which leaves 190.
    Reopen();
    Rename("Later");
    EXPECT_EQ(NameOnServer(), "Later");
    EXPECT_EQ(OnServer("Gem"), 190);
}

TEST_F(Names, ATakenNameRestoresAnEarlierSlowRename)
{
    // The rule set last is applied first: the delay meets "First", and the refusal is left for
    // "Taken".
    server.Fail(nameWrite, Local::Failure::Answer(Local::PlayFabRefusal(PlayFab::ErrorCode::NameNotAvailable, "Taken")), 1);
    server.Fail(nameWrite, Local::Failure::Delay(2), 1);
    Rename("First");
    Rename("Taken");
    // The device shows a new name before the server has agreed. After the refusal it must go back
    // to "First", which was still under way, and not to the guest name.
    EXPECT_EQ(core.Get<MyName>().Value, "Taken");
    RunFor(4);
    EXPECT_EQ(core.Get<MyName>().Value, "First");
    EXPECT_TRUE(core.Has<NameContainsBadCharacters>());
}

TEST_F(Names, ANameFoundTakenAtTheNextStartCanBeReplaced)
{
    // Stands for a refusal remembered from an earlier run. The rule has no count, so trying again
    // at this start fails as well and the player must be asked.
    Preferences::Set("RenameFailed", "Taken");
    server.Fail(nameWrite, Local::Failure::Answer(Local::PlayFabRefusal(PlayFab::ErrorCode::NameNotAvailable, "Taken")));
    Reopen(15);
    EXPECT_TRUE(core.Has<NameContainsBadCharacters>());
}

TEST_F(Names, ANewDeviceWithOldPreferencesOffersAFreeRename)
{
    Rename("Shirin");
    // The new id logs in as a different account while the preferences still hold "Shirin", a name
    // the old account has on the server.
    Configuration::Set("Device/Id", "the-new-device");
    Reopen(15);
    EXPECT_TRUE(core.Has<NameContainsBadCharacters>());
    EXPECT_TRUE(Preferences::Has(NameService::FreeRenameKey));
    Configuration::Set("Device/Id", {});
}
