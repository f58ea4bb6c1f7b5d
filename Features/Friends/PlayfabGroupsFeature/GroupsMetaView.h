#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

/// The groups page. A member sees the group's chat and its members. Other players see their invitations, and can create a group.
class GroupsMetaView : public SceneObject, public Singleton<GroupsMetaView> {
    Q_OBJECT
    QML_ELEMENT
    /// True once it is known whether to show `InGroupPage` or `NoGroupPage`.
    Q_PROPERTY(bool isKnown READ IsKnown NOTIFY changed)
    Q_PROPERTY(bool isInGroup READ IsInGroup NOTIFY changed)
    Q_PROPERTY(QString groupName READ GroupName NOTIFY changed)
    Q_PROPERTY(QString cost READ Cost NOTIFY changed)
    /// The player's PlayFab id. The administrator of a group can enter it to invite the player.
    Q_PROPERTY(QString myId READ MyId NOTIFY changed)
    Q_PROPERTY(int maxMembers READ MaxMembers CONSTANT)
    Q_PROPERTY(bool hasNoInvitations MEMBER _hasNoInvitations NOTIFY changed)
    /// True if there may be invitations or messages that the player hasn't seen.
    Q_PROPERTY(bool hasNews READ HasNews NOTIFY changed)
    Q_PROPERTY(bool hasUnreadTalk MEMBER _hasUnreadTalk NOTIFY changed)
    Q_PROPERTY(bool isTalkInSight MEMBER _isTalkInSight)
    /// True if the group has another administrator, who could invite the player again after they leave. Also true until the members are
    /// loaded.
    Q_PROPERTY(bool mayReturn READ MayReturn NOTIFY changed)
    /// The remaining fraction of the refresh cooldown, from 1 down to 0. The cooldown is only displayed, and doesn't disable the refresh
    /// button.
    Q_PROPERTY(float refreshCooldown MEMBER _refreshCooldown NOTIFY cooledDown)
    /// The "id" (of the group), "name" and "sender" of each invitation.
    Q_PROPERTY(Rows* invitations READ Invitations CONSTANT)
    /// The "id", "name", "avatar", "border", "mood", "isAdministrator", "status" and "role" of each member. The last two are `Words`.
    Q_PROPERTY(Rows* roster READ Roster CONSTANT)
    /// Data from `ChatRows::RowOf`, newest first.
    Q_PROPERTY(Rows* chat READ Chat CONSTANT)

public:
    static bool IsKnown() { return core.Has<PlayfabGroupStatus>(); }
    static bool IsInGroup();
    static QString GroupName();
    static QString Cost();
    static QString MyId() { return Groups::OwnPlayFabId(); }
    static int MaxMembers() { return Groups::MaxMembers; }
    bool HasNews() const { return _hasNews || _hasUnreadTalk; }
    static bool MayReturn();
    Rows* Invitations() { return &_invitations; }
    Rows* Roster() { return &_roster; }
    Rows* Chat() { return &_chat; }

    Q_INVOKABLE static void OnGroupsButtonClicked();
    Q_INVOKABLE static void OnCreateGroupsClicked(const QString& name);
    Q_INVOKABLE static void OnAreYouSureYestClicked();
    Q_INVOKABLE void OnRefreshGroupsClicked();
    Q_INVOKABLE static void OnInviteAnswered(const QString& groupId, bool isAccepted);
    Q_INVOKABLE static void SendInvitation(const QString& id);
    /// Invites the player whose profile is shown in the public room.
    Q_INVOKABLE static void InviteOpenedProfileToTeam();
    Q_INVOKABLE static void OnMemberClicked(const QString& id);
    /// Opens the profile of a message's sender. `rowId` is the "id" of the message's row.
    Q_INVOKABLE void OnChatRowClicked(int rowId);

signals:
    void cooledDown();
    void invitationSent(const QString& id);

protected:
    void Start() override;
    void Update() override;

private:
    void ListenToNews();
    void ShowInvitations();
    void ShowRoster();
    void ShowMessage(CoreEntity entity);
    void ForgetOldMessages();
    Routine CoolDown();

    Rows _invitations{this};
    Rows _roster{this};
    Rows _chat{this};
    bool _areInvitationsStale = false;
    bool _isRosterStale = false;
    bool _hasNoInvitations = false;
    bool _hasNews = false;
    bool _hasUnreadTalk = false;
    bool _isTalkInSight = false;
    float _refreshCooldown = 0;
    Routine _cooldown;
    Routine _senderLookup;
};

/// Loads the groups page each time it becomes visible, and sets `OnGroupsPanel` while it is visible.
class GroupsMonoHandler : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// True once the page has loaded or failed to load.
    Q_PROPERTY(bool hasLoaded MEMBER _hasLoaded NOTIFY changed)

protected:
    /// Used instead of `OnActivated`, which is also called while the scene is being destroyed.
    void Update() override;
    void OnDeactivated() override;

private:
    void StartLoadingPage();

    bool _hasLoaded = false;
};

class MyTeamView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString team READ Team NOTIFY changed)

public:
    static QString Team();

protected:
    void Start() override;
};
