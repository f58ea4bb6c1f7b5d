#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

/// The page of groups: outside a group the invitations and the way to found one, inside it the room and the members.
class GroupsMetaView : public SceneObject, public Singleton<GroupsMetaView> {
    Q_OBJECT
    QML_ELEMENT
    /// PlayFab has said whether the player is in a group.
    Q_PROPERTY(bool isKnown READ IsKnown NOTIFY changed)
    Q_PROPERTY(bool isInGroup READ IsInGroup NOTIFY changed)
    Q_PROPERTY(QString groupName READ GroupName NOTIFY changed)
    Q_PROPERTY(QString cost READ Cost NOTIFY changed)
    /// What an administrator invites the player by.
    Q_PROPERTY(QString myId READ MyId NOTIFY changed)
    Q_PROPERTY(int maxMembers READ MaxMembers CONSTANT)
    Q_PROPERTY(bool hasNoInvitations MEMBER _hasNoInvitations NOTIFY changed)
    /// Something has come since the page was last seen, or there is unread talk.
    Q_PROPERTY(bool hasNews READ HasNews NOTIFY changed)
    Q_PROPERTY(bool hasUnreadTalk MEMBER _hasUnreadTalk NOTIFY changed)
    Q_PROPERTY(bool isTalkInSight MEMBER _isTalkInSight)
    /// Somebody could invite the player again if he left. A roster that is not there yet tells of nobody.
    Q_PROPERTY(bool mayReturn READ MayReturn NOTIFY changed)
    /// From 1 down to 0.
    Q_PROPERTY(float refreshCooldown MEMBER _refreshCooldown NOTIFY cooledDown)
    /// id (of the group), name, sender.
    Q_PROPERTY(Rows* invitations READ Invitations CONSTANT)
    /// id, name, avatar, border, status and role (`Words`), mood, isAdministrator.
    Q_PROPERTY(Rows* roster READ Roster CONSTANT)
    /// As `ChatRows::RowOf`, the newest first.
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
    /// The player of the public room whose profile is shown.
    Q_INVOKABLE static void InviteOpenedProfileToTeam();
    Q_INVOKABLE static void OnMemberClicked(const QString& id);
    /// By the "id" of the room's row.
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

/// Stands on the page of groups: it loads the page whenever that comes into sight, and tells everybody that it is.
class GroupsMonoHandler : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// The page has ended its loading, however that went.
    Q_PROPERTY(bool hasLoaded MEMBER _hasLoaded NOTIFY changed)

protected:
    /// Not `OnActivated`, which also comes while the scene is taken apart.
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
