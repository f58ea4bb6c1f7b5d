/*
 * Checks the switches of the settings, the choice of the game and the gift codes, mostly by
 * calling the handlers of InputService and reading components, preferences, pop-ups and the test
 * server. One table describes the switches, and a single test takes them all through two restarts.
 * The gift code fixture collects the messages in told; Claim enters a code and runs just one step,
 * so a test lets more time pass before it expects the answer of the server.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/GameModesFeature/GameChoiceView.h"
#include "Tests/Harness/TestServer.h"
#include "Tests/Harness/World.h"

namespace {

// Switches

using Settings = World;

// One row of the table below. IsOnAtFirst is the state while nothing is stored, and also the state
// after a restart if the stored text is neither "True" nor "False".
struct Switch {
    const char* Key;
    bool IsOnAtFirst;
    bool (*IsOn)();
    void (*Flip)();
};

// Gives each flag a plain function, whose address the table can hold.
template <class Flag>
bool IsOn()
{
    return core.Is<Flag>();
}

const Switch switches[] = {
    {"SettingsMusic", true, IsOn<SettingMusic>, InputService::OnSettingMusicClickedAction},
    {"SettingsSound", true, IsOn<SettingSound>, InputService::OnSettingSoundClickedAction},
    {"SettingsNotification", true, IsOn<SettingNotificationAllowed>, InputService::OnSettingNotifClickedAction},
    {"SettingsBadWords", false, IsOn<SettingBadWords>, InputService::OnSettingBadWordsClickedAction},
    {"SettingsCanReceiveFriendRequest", true, IsOn<SettingCanReceiveFriendRequest>,
        InputService::OnSettingDoesntAcceptFriendRequestsClickedAction},
    {"SettingsTextChat", true, IsOn<SettingTextChat>, InputService::OnSettingTextChatClickedAction},
    {"SettingReceivesGameInvitation", true, IsOn<SettingAcceptsGameInvitationsFromChatRoom>,
        InputService::OnSettingAcceptsGameInvitationsInChatPanelClickedAction},
    {"SettingSpecialParticles", true, IsOn<SettingSpecialParticles>, InputService::OnSettingSpecialEffectsClickedAction},
};

TEST_F(Settings, SurviveARestart)
{
    Step(2);
    for (const auto& one : switches) {
        EXPECT_EQ(one.IsOn(), one.IsOnAtFirst) << one.Key;
        // Nothing may be stored before the first flip, so the state checked above is the built-in
        // one.
        EXPECT_FALSE(Preferences::Has(one.Key)) << one.Key;
        one.Flip();
    }
    Step(2);
    Restart();
    Step();
    for (const auto& one : switches) {
        EXPECT_EQ(one.IsOn(), !one.IsOnAtFirst) << one.Key;
        // The flip stored the opposite of the first state: "False" for the music, which starts on,
        // and "True" for the bad words, which start off.
        EXPECT_EQ(Preferences::Text(one.Key), one.IsOnAtFirst ? "False" : "True");
        // An unreadable text must bring back the first state after the next restart, not the
        // flipped one.
        Preferences::Set(one.Key, "perhaps");
    }
    Restart();
    Step();
    for (const auto& one : switches)
        EXPECT_EQ(one.IsOn(), one.IsOnAtFirst) << one.Key;
}

TEST_F(Settings, TheGameCanBeChosenOnlyInTheMenu)
{
    GameChoiceView choice;
    core.Set<OnMainMenu>();
    Step();
    choice.Choose(2);
    EXPECT_EQ(GameModes::CurrentGame(), TypeOfGame::Cassino);
    // Away from the menu the choice must be ignored, so the game chosen before remains.
    core.Set<OnMainMenu>(false);
    choice.Choose(1);
    EXPECT_EQ(GameModes::CurrentGame(), TypeOfGame::Cassino);
}

// Gift codes

const QString received = "The desired gift has been received";
const QString unknown = "The desired gift code is not available.";
const QString usedBefore = "You have already used this code.";
const QString owned = "You already own this gift. The code was not used.";

class GiftCodes : public OnlineWorld {
protected:
    GiftCodes()
    {
        // Messages are added up rather than replaced, so comparing the list also finds a message
        // too many.
        _listener = core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { told += popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
        RunFor(1);
    }

    // Hyphens separate the entries, and underscores the parts of each: in "av_AV_1006" the player
    // enters av and gets the avatar 1006.
    static void Publish(const QString& codes) { core.Replace<Backend>().Replace<TitleData>(QHash<QString, QString>{{"GiftCodes", codes}}); }

    void Claim(const QString& code)
    {
        InputService::OnSettingConsumeGiftClickedAction(code);
        Step();
    }

    QStringList told;

private:
    Ecs::Listener _listener;
};

TEST_F(GiftCodes, GrantTheirGifts)
{
    // The code coin is listed twice, and the first entry counts: 5000 credits become 5500, not
    // 5509. The gem code is entered with a Persian digit and must still match gem1.
    Publish("av_AV_1006-br_BR_2-cb_CB_3-st_ST_10-gem1_G_5-coin_C_500-plus_P_7-coin_C_9");
    for (const auto* code : {"av", "br", "cb", "st", "gem۱", "coin", "plus"}) {
        Claim(code);
        RunFor(2);
    }
    EXPECT_EQ(told, QStringList(7, received));
    // The server remembers whole entries in the order of use, with the code as published and not
    // as typed.
    EXPECT_EQ(
        server.PlayFab().UserData(server.MyPlayFabId())["GiftCodes"], "av_AV_1006-br_BR_2-cb_CB_3-st_ST_10-gem1_G_5-coin_C_500-plus_P_7");
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Avatar, 1006));
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Border, 2));
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::CardBack, 3));
    EXPECT_EQ(core.Get<Gem>().Value, 15);
    EXPECT_EQ(core.Get<Credit>().Value, 5500);
    EXPECT_TRUE(core.Is<PlusAccount>());
}

TEST_F(GiftCodes, AreRejectedIfInvalidOrUsed)
{
    // Apart from the used and the owned one, these entries have a value that isn't a number, no
    // value, an unknown kind, an avatar that doesn't exist and nothing but separators.
    Publish("old_C_5-many_C_lots-short_C-odd_?_1-none_AV_99-mine_AV_1000-__-_C_5");
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"GiftCodes", "other_G_1-old_C_5"}});
    // Codes are compared exactly, including case and trailing spaces. The owned avatar is tried
    // twice: if the refusal marked the code as used, the second answer would be different.
    const std::pair<QString, QString> cases[] = {{"old", usedBefore}, {"Old", unknown}, {"old ", unknown}, {"", unknown}, {"many", unknown},
        {"short", unknown}, {"odd", unknown}, {"none", unknown}, {"C", unknown}, {"mine", owned}, {"mine", owned}};
    for (const auto& [code, answer] : cases) {
        told.clear();
        Claim(code);
        RunFor(2);
        EXPECT_EQ(told, QStringList(answer)) << code.toStdString();
        EXPECT_FALSE(core.Is<GlobalLoading>());
    }
    EXPECT_EQ(core.Get<Credit>().Value, 5000);
}

TEST_F(GiftCodes, GrantTheirGiftOnceHoweverOftenTheyAreEntered)
{
    Publish("coin_C_500");
    server.Fail("/Client/", Local::Failure::Delay(0.5));
    server.Fail("/v2/", Local::Failure::Delay(0.5));
    // The answers take half a second, so these claims overlap. The fourth, at 0.6 seconds, still
    // falls into the running one; after its end it would have been answered with "already used".
    for (int i = 0; i < 3; ++i)
        Claim("coin");
    RunFor(0.6f);
    Claim("coin");
    RunFor(2);
    EXPECT_EQ(told, QStringList(received));
    EXPECT_EQ(core.Get<Credit>().Value, 5500);
}

TEST_F(GiftCodes, CanBeEnteredAgainAfterAFailure)
{
    const auto notDownloaded = QString("The game information has not been fully downloaded. Please close the game and open it again. (%1)");
    const auto wentWrong = QString("Something went wrong, please try again (%1).");
    // Each claim fails at a later stage, and the number in its message tells which: 2 without
    // title data, 3 when the used codes can't be read, and 4 when the result can't be written.
    core.Holder<Backend>().Remove<TitleData>();
    Claim("coin");
    Publish("coin_C_500");
    server.Fail("/Client/GetUserData", Local::Failure::Error(), 1);
    Claim("coin");
    RunFor(2);
    server.Fail("/Client/UpdateUserData", Local::Failure::Error());
    server.Fail("/v2/storage", Local::Failure::Error());
    Claim("coin");
    RunFor(2);
    EXPECT_EQ(told, QStringList({notDownloaded.arg(2), wentWrong.arg(3), wentWrong.arg(4)}));
    EXPECT_EQ(core.Get<Credit>().Value, 5000);

    // The failed attempts gave no credits, and they must not have marked the code as used either.
    server.StopFailing();
    Claim("coin");
    RunFor(2);
    EXPECT_EQ(told.last(), received);
    EXPECT_EQ(core.Get<Credit>().Value, 5500);
}

} // namespace
