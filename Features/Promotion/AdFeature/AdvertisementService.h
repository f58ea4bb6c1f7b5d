#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <functional>

/// The functions with which other features request ads.
class AdvertisementService : public SceneObject, public Singleton<AdvertisementService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Shows a video, and runs the action half a second after the player has earned the reward. The action runs at most once. The object
    /// that requested the video may no longer exist by then.
    static void ShowVideoAd(std::function<void()> rewardAction);
    /// Like `ShowVideoAd`, but if no video is available, only informs the player.
    static void ShowReadyVideoAd(std::function<void()> rewardAction);
    /// Shows an interstitial if one is already loaded. Plus members see none.
    static void ShowBannerAd();

    /// Waits like `Seconds`, but pauses while an ad covers the game or is about to. Use this to time what the player should see.
    static Until SecondsWithoutAd(float seconds);

    // Each of these videos pays a specific reward.
    static void ShowLootBoxVideo();
    static void ShowDailyChallengeResetVideo();
    static void ShowStickerVideo(int stickerId);

    // These functions only work in debug mode.
    Q_INVOKABLE static void ShowTestVideo();
    Q_INVOKABLE void TESTSetTestMode(bool isOn);

    /// True if banners come from the network's test unit.
    bool IsTestMode = false;

protected:
    void Awake() override;
};
