#pragma once

#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Platform/Ads/AdNetworks.h"

/// A banner ad at the top of a window, and the root of `PanelBanner.qml`. Loads a new ad each time the window opens, except for Plus
/// members.
class ShowBannerOnThisPanel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* panel MEMBER Panel NOTIFY panelChanged REQUIRED)
    Q_PROPERTY(bool isOnChatRoom MEMBER IsOnChatRoom)
    Q_PROPERTY(int bannerHeight READ BannerHeight NOTIFY changed)
    Q_PROPERTY(int motif READ Motif NOTIFY changed)

public:
    void LoadAd();
    void DestroyBannerView();

    /// Returns the height that the window's content must leave free, or 0 without a banner.
    static int BannerHeight() { return CurrentBanner().Height; }
    static int Motif() { return CurrentBanner().Motif; }

    MyCustomPanel* Panel = nullptr;
    /// True for the chat room, which waits half a second before it shows a newly loaded banner.
    bool IsOnChatRoom = false;

signals:
    void panelChanged();

protected:
    void Start() override;

private:
    static WindowBanner CurrentBanner()
    {
        const auto* banner = core.Is<PlusAccount>() ? nullptr : core.Find<WindowBanner>();
        return banner ? *banner : WindowBanner{};
    }

    Routine LoadBanner();
    void ShrinkContentFor(const LoadedAd& banner);

    /// True from the request for a banner until `Panel` closes.
    bool _hasBannerView = false;
    Routine _loading;
    int _failedLoadsInThisRun = 0;
};
