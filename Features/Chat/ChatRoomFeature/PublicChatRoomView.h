#pragma once

#include "Engine/SceneObject.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"

/// The page of the public chat room, the buttons that open and leave it, and the setting for match invitations from the room.
class PublicChatRoomView : public SceneObject, public Singleton<PublicChatRoomView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int unread READ Unread NOTIFY changed)
    Q_PROPERTY(bool isLoading READ IsLoading NOTIFY changed)
    /// Whether opening the room requires the player's passcode.
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY changed)
    Q_PROPERTY(bool isOnMenu READ IsOnMenu NOTIFY changed)
    Q_PROPERTY(bool exists READ HasSettings NOTIFY changed)
    Q_PROPERTY(bool acceptsInvitations READ AcceptsInvitations NOTIFY changed)
    /// Whether the chat room's button on the table is enabled. The button is disabled between the shuffle and the deal.
    Q_PROPERTY(bool isMatchButtonEnabled MEMBER _isMatchButtonEnabled NOTIFY changed)

public:
    Q_INVOKABLE void OnRoomClicked() const;
    /// Closes the page, leaves the room, and discards the player's unsent messages to the room. Soon afterwards, `JoinRoomMiniFeature`
    /// normally joins the room again in the background, so that unread messages are counted.
    Q_INVOKABLE static void OnExitChatRoomClicked();

    Q_INVOKABLE void OnOpening();
    Q_INVOKABLE static void OnClosing();

    int Unread() const { return ValueOf<ChatRoomNotification>(); }
    bool IsLoading() const { return core.Is<ChatRoomLoading>(); }
    bool IsLocked() const { return core.Is<LockedPanels>(); }
    bool IsOnMenu() const { return core.Is<OnMainMenu>(); }
    bool HasSettings() const { return core.Has<PublicChatRoomTitleData>(); }
    bool AcceptsInvitations() const { return core.Is<SettingAcceptsGameInvitationsFromChatRoom>(); }

protected:
    void Start() override;

private:
    void UpdateMatchButton();
    QString ShowAdIfDueAndReturnOutcome();

    bool _isMatchButtonEnabled = true;
    bool isFirstVisit = true;
    bool hasSeenOneAd = false;
};
