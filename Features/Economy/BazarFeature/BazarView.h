#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/BazarFeature/Components.h"

/// Says whether the store's build has to do without a part of the interface. What was restricted once stays so for the run.
/// The picture hides that part or disables it, and may show something in its place:
///
///     BazarView { id: rule; value: BazarView.ChatRoom }
///     Plug { shown: !rule.isRestricted; … }
///     Label { visible: rule.isRestricted; … }
class BazarView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BazarValue value MEMBER Value)
    Q_PROPERTY(bool isRestricted MEMBER IsRestricted NOTIFY changed)

public:
    enum class BazarValue { NeverShow = -1, Online, Avatar, ChatRoom };
    Q_ENUM(BazarValue)

    BazarValue Value = BazarValue::Online;
    bool IsRestricted = false;

protected:
    void Start() override;

private:
    void ApplyMode();
};

/// Covers a feature while the store's build has no online play, until the player has won enough online.
class BazarNotAvailableMono : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool covers MEMBER Covers NOTIFY changed)

public:
    Q_INVOKABLE static void OnClicked();

    bool Covers = false;

protected:
    void Start() override;

private:
    void UpdateCover();
};

/// A tick for the rules of the chat, there once a store's build knows its mode. It changes nothing but its own look.
class BazarChatFakeCheckView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isShown READ IsShown NOTIFY changed)
    Q_PROPERTY(bool isChecked MEMBER IsChecked NOTIFY changed)

public:
    static bool IsShown() { return core.Has<BazarMode>(); }
    Q_INVOKABLE void ClickOnCheck();

    bool IsChecked = false;

protected:
    void Start() override;
};
