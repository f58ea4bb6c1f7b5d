#pragma once

#include "Engine/SceneObject.h"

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

    using SceneObject::SceneObject;

    BazarValue Value = BazarValue::Online;
    bool IsRestricted = false;

signals:
    void changed();

protected:
    void Start() override;

private:
    void ApplyMode();
};

/// Covers a feature in the stores' builds until the player has won enough online.
class BazarNotAvailableMono : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool covers MEMBER Covers NOTIFY changed)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE static void OnClicked();

    bool Covers = false;

signals:
    void changed();

protected:
    void Start() override;

private:
    void CountWins();
};

/// A tick for the chat in the stores' builds, there once their mode is known. It changes nothing but its own look.
class BazarChatFakeCheckView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isShown READ IsShown NOTIFY changed)
    Q_PROPERTY(bool isChecked MEMBER _isChecked NOTIFY changed)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void ClickOnCheck();
    static bool IsShown();

signals:
    void changed();

protected:
    void Start() override;

private:
    bool _isChecked = false;
};
