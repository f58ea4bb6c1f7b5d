#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/VideoOfferingFeature/Components.h"

/// The offer of a prize for a video, on the menu and at the table.
class VideoOfferingView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOffered MEMBER IsOffered NOTIFY changed)
    Q_PROPERTY(bool isForTable MEMBER IsForTable NOTIFY changed)
    Q_PROPERTY(Words text MEMBER Text NOTIFY changed)
    Q_PROPERTY(QUrl picture MEMBER Picture NOTIFY changed)
    Q_PROPERTY(bool hasExtraCreditSign MEMBER HasExtraCreditSign NOTIFY changed)
    Q_PROPERTY(double timeLeft MEMBER TimeLeft NOTIFY timeLeftChanged)

public:
    /// The prize is the one on offer now, whatever becomes of the offer during the video.
    Q_INVOKABLE static void OnOfferingClicked();

    bool IsOffered = false;
    /// Whether the offer belongs on the table. An offer that has been on the menu ends one frame after the next table appears, and must
    /// not flash there.
    bool IsForTable = false;
    Words Text;
    QUrl Picture;
    bool HasExtraCreditSign = false;
    /// From 1 to 0, in steps: the window is drawn anew for each.
    double TimeLeft = 1;

signals:
    void timeLeftChanged();
    /// A prize that no balance shows has been won.
    void announced(const QVariant& text, const QUrl& picture);

protected:
    void Start() override;

private:
    void OnCurrentVideoOffering(const CurrentVideoOffering& offer);
    void OnDecreasingTimerCore(CoreEntity timer);
    void OnVideoOfferingPrize(VideoOfferingType type);
};
