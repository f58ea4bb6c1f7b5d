#pragma once

#include "Engine/SceneObject.h"
#include "Platform/Http.h"

/// Shows banners for the studio's other games, alternating with interstitial ads.
class VelloranSelfPromotionService : public SceneObject, public Singleton<VelloranSelfPromotionService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl picture MEMBER Picture NOTIFY changed)

public:
    static bool IsBannerUp();

    Q_INVOKABLE void OnBannerClicked();
    Q_INVOKABLE void OnCloseClicked();

    /// The picture of the visible banner, or empty if no banner is visible.
    QUrl Picture;

protected:
    void Start() override;

private:
    void DownloadPictures(const QStringList& addresses);
    void ShowBannerOrAd(bool wasAdShown);
    bool IsReadyOrLogWhy() const;
    /// Returns the reason why no banner can be shown, or an empty string if one can.
    QString WhyNotReady() const;
    void ShowNextBanner();
    void HideBanner(const QString& event, const QString& separator);

    /// Downloads the pictures. When a new list of pictures arrives, a new object replaces this one, which cancels the remaining downloads.
    std::unique_ptr<Http> _downloads;
    /// The pictures as "data:" URLs. Each is empty until it has been downloaded.
    std::vector<QUrl> SpritesList;
    int _nextIndex = 0;
    bool _isAdNext = true;
    int _currentIndex = 0;
    QString currentUrl;
};
