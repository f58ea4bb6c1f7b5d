#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"

/// Provides the player's data for the menu's header and for the profile, such as their name and avatar.
class ProfileView : public SceneObject, public Singleton<ProfileView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER _name NOTIFY changed)
    Q_PROPERTY(QString email MEMBER _email NOTIFY changed)
    /// Empty until the player has logged in.
    Q_PROPERTY(QString playerId MEMBER _playerId NOTIFY changed)
    Q_PROPERTY(Words wornTitle MEMBER _title NOTIFY changed)
    Q_PROPERTY(QUrl avatar MEMBER _avatar NOTIFY changed)
    Q_PROPERTY(QUrl border MEMBER _border NOTIFY changed)
    Q_PROPERTY(int level MEMBER _level NOTIFY changed)

public:
    Q_INVOKABLE void OnProfileButtonClicked();
    Q_INVOKABLE void OnMailEndValueChanged(const QString& text) const;
    Q_INVOKABLE static void OnCopyPlayfabIdClicked();

protected:
    void Start() override;

private:
    void Refresh();

    QString _name;
    QString _email;
    QString _playerId;
    Words _title;
    QUrl _avatar;
    QUrl _border;
    int _level = 0;
};
