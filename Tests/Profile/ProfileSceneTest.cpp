/*
 * Drives the profile page and its windows by touch in a drawn scene, while the test server and a
 * simulated peer play the other side. Tap presses whatever carries the given text, so each test
 * follows the windows in the order a player meets them, and the run after a step gives the
 * server's answer time to show.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Tests/Harness/OnlineScene.h"

#include <QClipboard>

namespace {

class ProfileScene : public OnlineScene { };

} // namespace

TEST_F(ProfileScene, APersianNameKeepsItsLettersWhenEdited)
{
    const auto me = server.MyPlayFabId();
    server.PlayFab().SetStatistics(me, {{"Gem", 50}});
    // The name lacks its last letter and contains an invisible joiner mark. Adding the letter to
    // the field's own text shows whether the mark survives display, editing and sending.
    core.Replace<MyName>("علی‌رضا یکت");
    stage.RunFor(0.5f);
    Tap("My profile");
    EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, GamePagesToBrows::Profile);
    Tap("Copy my ID");
    EXPECT_EQ(QGuiApplication::clipboard()->text(), me);

    Tap("Rename");
    auto* field = stage.Find("Name field");
    ASSERT_TRUE(field);
    field->setProperty("text", field->property("text").toString() + "ا");
    Tap("Use this name");
    stage.RunFor(1);
    EXPECT_EQ(server.PlayFab().Player(me)["DisplayName"].Text(), "علی‌رضا یکتا");
    EXPECT_FALSE(stage.Find("Name field"));
}

TEST_F(ProfileScene, AGiftAndAnInvitationCanBeAcceptedByTouch)
{
    Peer pal("pal", server.Port(Local::Ports::Rooms));
    const auto gems = core.Get<Gem>().Value;
    pal.Whisper(BackendService::LocalId(), "GiftRequestSent|pal");
    stage.RunFor(1);
    Tap("100 gems");
    Tap("Accept");
    // The gift is sent only after the touch on "Accept", because one that was not accepted pays
    // nothing.
    pal.Whisper(BackendService::LocalId(), "SentActualGift|pal");
    stage.RunFor(1);
    Tap("Great");
    EXPECT_EQ(core.Get<Gem>().Value, gems + 100);

    core.Holder<Statistic>().Replace<OnlineGameWon>(5);
    stage.RunFor(1);
    Tap("Let's go");
    // Entering the room brings the membership. Waiting for the loading cover to go as well keeps
    // the scene from closing in the middle of the entry.
    EXPECT_TRUE(stage.RunUntil([] { return core.Is<PlusAccount>() && !core.Is<GlobalLoading>(); }, 5));
}
