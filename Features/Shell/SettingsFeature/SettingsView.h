#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"

/// Provides QML with values for the settings window. Also turns the music on and off when `SettingMusic` changes. The window's switches
/// are handled by `InputService`.
class SettingsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isMusicOn READ IsMusicOn NOTIFY changed)
    Q_PROPERTY(bool isSoundOn READ IsSoundOn NOTIFY changed)
    Q_PROPERTY(bool isOnMenu READ IsOnMenu NOTIFY changed)
    Q_PROPERTY(bool hasSocials READ HasSocials NOTIFY changed)
    Q_PROPERTY(bool hasGiftCodes READ HasGiftCodes NOTIFY changed)
    Q_PROPERTY(QString versionText READ VersionText CONSTANT)

public:
    bool IsMusicOn() const { return core.Is<SettingMusic>(); }
    bool IsSoundOn() const { return core.Is<SettingSound>(); }
    bool IsOnMenu() const { return core.Is<OnMainMenu>(); }
    /// Returns whether the back end's settings contain a list of gift codes.
    bool HasGiftCodes() const;
    bool HasSocials() const;
    /// Returns the app store and version of this build, for example "GooglePlayStore: 2.4.1".
    QString VersionText() const;

    /// Opens the web page with the current game's rules, or the in-app rules if no web address is configured.
    Q_INVOKABLE void OnRulesClicked();

protected:
    void Start() override;

private:
    QUrl RulesPage() const;
};
