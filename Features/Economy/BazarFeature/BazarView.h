#pragma once

#include "Engine/SceneObject.h"
#include "Features/Economy/BazarFeature/Components.h"

/// Determines whether the build for the Bazaar store must hide a part of the interface. Once `isRestricted` is true, it stays true. QML
/// uses it to hide that part, or to show a replacement:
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

/// A "Coming soon" overlay, shown while `BazarMode` hides online play. Two groups of players don't see the overlay:
///
/// - players for whom the back end has turned off this restriction
/// - players who have won more than `WinNumToBreakBazarMode` online matches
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

/// The state of a checkbox for accepting the chat rules. Currently unused, but don't remove or rename it (see "Reserved names" in
/// `Docs/Names.md`).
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
