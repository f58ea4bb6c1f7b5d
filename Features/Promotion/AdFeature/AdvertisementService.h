#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

#include <functional>

/// How the game asks for ads.
class AdvertisementService : public SceneObject, public Singleton<AdvertisementService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Runs the action once, half a second after the player has earned it, or never. What asked may be gone by then.
    static void ShowVideoAd(std::function<void()> rewardAction);
    /// The same, but without a video at hand it only says so.
    static void ShowReadyVideoAd(std::function<void()> rewardAction);
    /// An interstitial, at once, if one is loaded and the player is no Plus member.
    static void ShowBannerAd();

    /// For what the player is to see: like `Seconds`, but none pass while an ad covers the game or is about to.
    static Until SecondsWithoutAd(float seconds);

    // Videos with a reward of their own.
    static void ShowLootBoxVideo();
    static void ShowDailyChallengeResetVideo();
    static void ShowStickerVideo(int stickerId);

    // Only in debug mode.
    Q_INVOKABLE static void ShowTestVideo();
    Q_INVOKABLE void TESTSetTestMode(bool isOn);

    /// Banners are the network's test banners.
    bool IsTestMode = false;

protected:
    void Awake() override;
};
