#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <functional>

/// Shows ads for the other features.
class AdvertisementService : public SceneObject, public Singleton<AdvertisementService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Shows a video ad. Half a second after the player has earned the reward, `rewardAction` is called, at most once. The object that
    /// requested the video may no longer exist by then.
    static void ShowVideoAd(std::function<void()> rewardAction);
    /// Like `ShowVideoAd`, but only informs the player if no video is loaded.
    static void ShowReadyVideoAd(std::function<void()> rewardAction);
    /// Shows an interstitial if one is already loaded. Plus members see none.
    static void ShowBannerAd();

    /// Waits like `Seconds`, but doesn't count the time in which an ad covers the game or is about to. Use this to time what the player
    /// should see.
    static Until SecondsWithoutAd(float seconds);

    // Videos with a fixed reward: a loot box, a different daily challenge or a sticker.
    static void ShowLootBoxVideo();
    static void ShowDailyChallengeResetVideo();
    static void ShowStickerVideo(int stickerId);

    // These functions only work in debug mode.
    Q_INVOKABLE static void ShowTestVideo();
    Q_INVOKABLE void TESTSetTestMode(bool isOn);

    /// True if banners use the test ad unit of AdMob.
    bool IsTestMode = false;

protected:
    void Awake() override;
};
