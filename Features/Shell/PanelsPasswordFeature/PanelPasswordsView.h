#pragma once

#include "Features/Common/MyCustomScripts/MyCustomPanel.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"
#include "Features/Shell/PanelsPasswordFeature/PanelPassword.h"

/// The keypad on which the player chooses their passcode, and enters it when it is required.
class PanelPasswordsView : public SceneObject, public Singleton<PanelPasswordsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* passwordsPanel MEMBER PasswordsPanel)
    Q_PROPERTY(bool hasPassword READ HasPassword NOTIFY changed)
    Q_PROPERTY(bool canSubmit READ CanSubmit NOTIFY changed)
    Q_PROPERTY(QString inputText READ InputText NOTIFY changed)
    Q_PROPERTY(bool areYouSure MEMBER AreYouSure NOTIFY changed)

public:
    // Buttons of the keypad
    Q_INVOKABLE void OnPasscodeKeysClicked(int digit);
    Q_INVOKABLE void OnBackSpaceKeysClicked();
    Q_INVOKABLE void OnSetThisPasswordClicked();
    Q_INVOKABLE void OnAreYouSureYesClicked();

    // Functions that open the keypad
    Q_INVOKABLE void OnOpenFromSettingsClicked();
    Q_INVOKABLE static void OnSetpasswordClicked() { core.Create<ShowPasswordPanel>(PasscodeGuards::ResetPassword); }

    bool HasPassword() const { return PanelPassword::Exists(); }
    bool CanSubmit() const { return !HasPassword() && IsComplete(); }
    /// Returns the digits that the player has entered. They are masked with dots if a passcode already exists.
    QString InputText() const { return HasPassword() ? QString(Input.size(), QChar(0x2022)) : Input; }

    MyCustomPanel* PasswordsPanel = nullptr;

    QString Input;
    /// True while the player is asked to confirm the new passcode.
    bool AreYouSure = false;
    PasscodeGuards CurrentAskedPanel = PasscodeGuards::ChatRoom;

protected:
    void Start() override;

private:
    static constexpr int PasscodeLength = 4;

    bool IsComplete() const { return Input.size() == PasscodeLength; }
    void ClearInput();

    void CheckPassword();
    void OpenGuarded(PasscodeGuards guarded);
    void CountAndReportWrongTry();
    void SayLockedOut();
};
