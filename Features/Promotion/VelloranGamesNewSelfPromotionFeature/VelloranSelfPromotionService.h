#pragma once

#include "Engine/SceneObject.h"
#include "Platform/Http.h"

/// Shows the studio's own banners, in turns with interstitials.
class VelloranSelfPromotionService : public SceneObject, public Singleton<VelloranSelfPromotionService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl picture MEMBER Picture NOTIFY changed)

public:
    static bool IsBannerUp();

    Q_INVOKABLE void OnBannerClicked();
    Q_INVOKABLE void OnCloseClicked();

    /// Of the banner on the screen; empty without one.
    QUrl Picture;

protected:
    void Start() override;

private:
    void DownloadPictures(const QStringList& addresses);
    void ShowBannerOrAd(bool wasAdShown);
    bool IsReadyOrLogWhy() const;
    /// Empty if a banner can be shown.
    QString WhyNotReady() const;
    void ShowNextBanner();
    void HideBanner(const QString& event, const QString& separator);

    /// A new one for each list, so that no picture of an older list arrives.
    std::unique_ptr<Http> _downloads;
    /// Each picture as a "data:" address; empty until it has arrived.
    std::vector<QUrl> SpritesList;
    int _nextIndex = 0;
    bool _isAdNext = true;
    int _currentIndex = 0;
    QString currentUrl;
};
