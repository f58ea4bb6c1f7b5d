#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <functional>

/// Shows ads on behalf of other features.
class AdvertisementService : public SceneObject, public Singleton<AdvertisementService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Shows a video ad. Calls `rewardAction` at most once, when the player gets the reward. The object that requested the video may no
    /// longer exist by then.
    static void ShowVideoAd(std::function<void()> rewardAction);
    /// Calls `ShowVideoAd` if at least one video has been loaded since the application started. Otherwise, shows a message that no video
    /// is available, and tries to load one.
    static void ShowReadyVideoAd(std::function<void()> rewardAction);
    /// Despite its name, shows a full-screen ad (an interstitial), but only if one is already loaded. Plus members never see it.
    static void ShowBannerAd();

    /// Waits for this many seconds of game time. The time while an ad is on the screen or about to open doesn't count.
    static Until SecondsWithoutAd(float seconds);

    // Videos with a fixed reward: a loot box, a different daily challenge or a sticker.
    static void ShowLootBoxVideo();
    static void ShowDailyChallengeResetVideo();
    static void ShowStickerVideo(int stickerId);

    // These functions only work in debug mode.
    Q_INVOKABLE static void ShowTestVideo();
    Q_INVOKABLE void TESTSetTestMode(bool isOn);

    /// True if banners use AdMob's test ad unit.
    bool IsTestMode = false;

protected:
    void Awake() override;
};
