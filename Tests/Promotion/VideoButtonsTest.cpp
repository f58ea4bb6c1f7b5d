/*
 * Plays through the buttons that offer a video for a reward, in the full scene with a local server
 * behind it. A test walks to a window with Go, plays the video with Watch and then checks the one
 * thing the button pays. Watch taps both the button and the reward twice, so a reward that could
 * be collected twice would show up as a wrong count.
 */
#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BundlesFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Server/Promotion/PromotionPart.h"
#include "Tests/Harness/OnlineScene.h"

namespace {

/// A test fixture for the buttons that play a video. The local server provides the ads.
class VideoButtons : public OnlineScene {
protected:
    VideoButtons() : OnlineScene({540, 960}) { }

    void SetUp() override
    {
        // The settings must be on the server before the base class sets up the scene. A video of
        // one second fits the two seconds that Watch waits before it looks for the reward.
        server.Get<Local::PromotionPart>().Ads.VideoSeconds = 1;
        server.PlayFab().SetUserData(server.MyPlayFabId(), {{"AddedFriends", "3"}});
        OnlineScene::SetUp();
    }

    void Go(std::initializer_list<const char*> way)
    {
        // Each way starts from the menu, whatever window the step before has left open.
        Windows::CloseAll();
        stage.RunFor(1);
        for (const auto* name : way) {
            EXPECT_TRUE(stage.Tap(name)) << name;
            stage.RunFor(1);
        }
    }

    /// Taps the button twice, and then "Take the reward" twice. Returns false if no video was shown, or if another ad is open afterwards.
    bool Watch(const QString& button)
    {
        stage.Tap(button);
        stage.Tap(button);
        stage.RunFor(2);
        auto* reward = stage.Find("Take the reward");
        for (int taps = 0; reward && taps < 2; ++taps)
            stage.Tap(reward);
        stage.RunFor(2);
        return reward && !stage.Find("Close the ad");
    }
};

} // namespace

TEST_F(VideoButtons, AVideoReopensOnlinePlayAfterThreeLeaves)
{
    LeaveGamePenalty::SetLeavesToday(3);
    // After three leaves the last tap brings up the offer of a video instead of a search. The
    // video sets the leaves back to 0, and the same button then starts the search.
    Go({"Play online", "table-1", "Find an opponent"});
    ASSERT_TRUE(Watch("Watch a video"));
    EXPECT_EQ(LeaveGamePenalty::LeavesToday(), 0);
    EXPECT_FALSE(stage.Find("Watch a video"));
    ASSERT_TRUE(stage.Tap("Find an opponent"));
    EXPECT_TRUE(stage.RunUntil([] { return core.Has<OpponentWanted>(); }, 5));
}

TEST_F(VideoButtons, EachMenuButtonPlaysOneVideoAndPaysOnce)
{
    Go({"Bonuses"});
    EXPECT_TRUE(Watch("shield for a video"));
    EXPECT_TRUE(core.Is<ShieldMMRBouns>());

    Go({"Bundle"});
    EXPECT_TRUE(Watch("Watch"));
    EXPECT_EQ(Preferences::Int("BundleVideoProgress"), 1);

    Go({"Challenge"});
    // The next challenge is not known in advance, so the test compares it with the old one.
    const auto challenge = core.Get<CurrentDailyChallengeMode>().CurrentMode;
    EXPECT_TRUE(Watch("Swap the challenge"));
    EXPECT_NE(core.Get<CurrentDailyChallengeMode>().CurrentMode, challenge);
    EXPECT_TRUE(stage.Find("daily-challenge")) << "what lies behind the video takes no tap";

    Go({"Battle pass", "Level up"});
    EXPECT_TRUE(Watch("Watch"));
    EXPECT_EQ(core.Get<BP2Progress>().value, 20);

    Go({"Collection", "Stickers"});
    EXPECT_TRUE(Watch("item-30"));
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Sticker, 30));

    Go({"Friends"});
    // Three friends were added in SetUp, and this one is paid for with a video. A count of 5 would
    // mean that it was paid twice.
    InputService::OnAddFriendClickedAction(server.PlayFab().FindOrCreatePlayer("a friend's phone"));
    stage.RunFor(1);
    EXPECT_TRUE(Watch("Watch"));
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())["AddedFriends"], "4");
}

TEST_F(VideoButtons, ABonusPaidByAVideoCostsNoGems)
{
    core.Replace<Gem>(10);
    Go({"Bonuses"});
    // The gem button is tapped in the same moment as the video button, and again right after the
    // reward is taken. Neither tap may charge the 10 gems for a shield that the video pays for.
    for (const auto* button : {"shield for a video", "Take the reward"}) {
        ASSERT_TRUE(stage.Tap(button));
        EXPECT_TRUE(stage.Tap("shield for gems"));
        stage.RunFor(2);
    }
    EXPECT_TRUE(core.Is<ShieldMMRBouns>());
    EXPECT_EQ(core.Get<Gem>().Value, 10);
}
