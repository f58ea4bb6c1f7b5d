#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/VideoOfferingFeature/Components.h"

/// Offers a prize for watching a video, in the menu and at the table.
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
    /// Plays a video. Its reward is the currently offered prize, even if the offer ends before the video does.
    Q_INVOKABLE static void OnOfferingClicked();

    bool IsOffered = false;
    /// Whether the table shows the offer. False for offers made in the menu. They end when the player leaves the menu, but without this
    /// flag, the table would still show them for one frame.
    bool IsForTable = false;
    Words Text;
    QUrl Picture;
    bool HasExtraCreditSign = false;
    /// The remaining time as a fraction, from 1 to 0. It changes in steps, because each change redraws the window.
    double TimeLeft = 1;

signals:
    void timeLeftChanged();
    /// Emitted to show a message about a prize other than coins or gems.
    void announced(const QVariant& text, const QUrl& picture);

protected:
    void Start() override;

private:
    void OnCurrentVideoOffering(const CurrentVideoOffering& offer);
    void OnDecreasingTimerCore(CoreEntity timer);
    void OnVideoOfferingPrize(VideoOfferingType type);
};
