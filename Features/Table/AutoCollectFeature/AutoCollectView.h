#pragma once

#include "Engine/Routine.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// The robot that captures for the player, and what it says.
class AutoCollectView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* autoCollectHappenedCustomPanel MEMBER AutoCollectHappenedCustomPanel)
    Q_PROPERTY(MyCustomPanel* moreThanOneOptionForAutoCollectCustomPanel MEMBER MoreThanOneOptionForAutoCollectCustomPanel)
    Q_PROPERTY(MyCustomPanel* noOptionForAutoCollectCustomPanel MEMBER NoOptionForAutoCollectCustomPanel)
    Q_PROPERTY(MyCustomPanel* iconPanel MEMBER IconPanel)
    Q_PROPERTY(MyCustomPanel* whoAmIPanel MEMBER WhoAmIPanel)
    Q_PROPERTY(QQuickItem* sfxOn MEMBER SfxOn)
    Q_PROPERTY(QQuickItem* sfxOff MEMBER SfxOff)
    Q_PROPERTY(QQuickItem* inButton MEMBER InButton)
    Q_PROPERTY(QQuickItem* outButton MEMBER OutButton)
    Q_PROPERTY(QUrl normalFace MEMBER NormalFace)
    Q_PROPERTY(QUrl loadingFae MEMBER LoadingFae)
    Q_PROPERTY(QUrl happenedFace MEMBER HappenedFace)
    Q_PROPERTY(QUrl noOptFace MEMBER NoOptFace)
    Q_PROPERTY(QUrl twoOptFace MEMBER TwoOptFace)
    Q_PROPERTY(QUrl whoAmIFace MEMBER WhoAmIFace)
    Q_PROPERTY(QQuickItem* faceImage MEMBER FaceImage)
    Q_PROPERTY(QObject* animator MEMBER animator)
    Q_PROPERTY(MyCustomPanel* banner MEMBER Banner)

public:
    Q_INVOKABLE void OnWhoAmIClicked();

    MyCustomPanel* AutoCollectHappenedCustomPanel = nullptr;
    MyCustomPanel* MoreThanOneOptionForAutoCollectCustomPanel = nullptr;
    MyCustomPanel* NoOptionForAutoCollectCustomPanel = nullptr;
    /// The robot itself.
    MyCustomPanel* IconPanel = nullptr;
    MyCustomPanel* WhoAmIPanel = nullptr;
    /// The robot speaks after it.
    MyCustomPanel* Banner = nullptr;
    QQuickItem* SfxOn = nullptr;
    QQuickItem* SfxOff = nullptr;
    /// Shown while the robot is in, and while it is out.
    QQuickItem* InButton = nullptr;
    QQuickItem* OutButton = nullptr;

    QUrl NormalFace;
    /// The player is in turn.
    QUrl LoadingFae;
    QUrl HappenedFace;
    QUrl NoOptFace;
    QUrl TwoOptFace;
    QUrl WhoAmIFace;
    QQuickItem* FaceImage = nullptr;
    /// Its state is what the robot does.
    QObject* animator = nullptr;

protected:
    void Start() override;

private:
    void FollowMode();
    void FollowSfx();
    void OnAutoCollectHappened();
    void OnMoreThanOneOptionAvailableForAutoCollect();
    void OnNoWayForAutoCollect();
    void OnTurn();

    void ShowFace(const QUrl& face);
    void Play(const QString& state);
    void PlaySound(AudioService::Clip clip, float volume);
    /// One thing at a time.
    void Say(MyCustomPanel* bubble, float seconds);
    Routine Speak(float seconds);

    MyCustomPanel* _bubble = nullptr;
    Routine _speech;
};
