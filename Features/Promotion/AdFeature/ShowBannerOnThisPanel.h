#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Platform/Ads/AdNetworks.h"

/// A banner along the top of a window, for as long as that is open. The root of `PanelBanner.qml`.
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

    /// What the window's content has to give up; 0 without a banner.
    int BannerHeight() const { return _banner.Height; }
    int Motif() const { return _banner.Motif; }

    MyCustomPanel* Panel = nullptr;
    /// The room takes half a second to settle before it can be resized.
    bool IsOnChatRoom = false;

signals:
    void panelChanged();

protected:
    void Start() override;

private:
    Routine LoadBanner();
    void MakeRoomFor(const LoadedAd& banner);

    Routine _loading;
    LoadedAd _banner;
    /// Failed loads in this run.
    int counter = 0;
};
