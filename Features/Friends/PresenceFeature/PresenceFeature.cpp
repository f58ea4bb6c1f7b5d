#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Chat/PhotonChatFeature/RelayEvents.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

/// Returns the name to show for a friend or group member, or an empty string if a member's profile isn't loaded yet.
static QString NameOf(CoreEntity person)
{
    if (const auto* listed = person.Find<OnlineFriend>())
        return FriendsService::NameOf(listed->FriendPlayfabId);
    const auto* profile = person.Find<GroupElementProfile>();
    return profile ? profile->DisplayName : QString();
}

static Routine AnnounceWhenNamed(CoreEntity person, bool isOnline)
{
    static const Words cameOnline{"%1     آنلاین شد!", "%1 has come online", "%1     أصبح على الإنترنت!"};
    static const Words wentOffline{"%1     آفلاین شد!", "%1 has gone offline", "%1     أصبح غير متصل!"};
    co_await Seconds(0.1f);
    const auto isNamedOrRemoved = [person] { return !person || !NameOf(person).isEmpty(); };
    co_await Until(isNamedOrRemoved);
    if (!person)
        co_return;
    const auto& message = isOnline ? cameOnline : wentOffline;
    core.Create<FriendsNotification>(message.Arg(NameOf(person)), isOnline);
}

/// Returns whether the player is notified when this person comes online or goes offline. The player isn't notified about themselves. A
/// friend who is also in the player's group has two entities, one in the friend list and one in the group. Only the one in the friend list
/// is announced.
static bool IsAnnounced(CoreEntity person)
{
    const auto* member = person.Find<RosterElement>();
    if (!member)
        return true;
    const auto isPlayer = member->Id == Groups::OwnPlayFabId();
    return !isPlayer && !FriendsService::Find(member->ChatId);
}

/// Applies the status that the chat relay reports for a friend or group member. Notifies the player if that person has come online or gone
/// offline. When the local device loses its connection, this function isn't called, so nobody is announced as offline.
static void ApplyStatus(CoreEntity person, int newStatus)
{
    auto presence = person.Get<FriendPresence>();
    const auto wasOnline = presence.FormerStatus != Presence::Offline;
    const auto isOnline = newStatus != Presence::Offline;
    const auto isFirstReport = presence.FormerStatus == Presence::Unknown;
    if (!isFirstReport && wasOnline != isOnline && IsAnnounced(person))
        AnnounceWhenNamed(person, isOnline).Detach();
    presence.FormerStatus = newStatus;
    person.Replace<FriendPresence>(presence).Replace<FriendStatus>(newStatus);
}

static void AddFriendStatusWithChatStatusUpdateSystem(CoreEntity event)
{
    const auto& update = event.Get<OnPhotonChatStatusUpdate>();
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (onlineFriend.Get<OnlineFriend>().FriendPlayfabId == update.user)
            ApplyStatus(onlineFriend, update.status);
    if (const auto member = Groups::FindMember(update.user))
        ApplyStatus(member, update.status);
    if (update.status == Presence::Online)
        PhotonChatService::ResendTo(update.user);
}

static void UpdatePresenceSystem(CoreEntity person)
{
    const auto newStatus = person.Get<FriendStatus>().status;
    auto presence = person.Get<FriendPresence>();
    const auto* knownStatus = Presence::MeaningOf(newStatus);
    if (knownStatus)
        presence.ShownStatus = newStatus;
    const auto saysWhetherBusy = knownStatus && Presence::IsInApplication(newStatus);
    if (saysWhetherBusy)
        presence.TakesInvitations = !knownStatus->IsBusy;
    if (Presence::IsOnline(newStatus)) {
        presence.IsReachable = true;
        presence.Recency = Presence::NextRecency();
    } else if (newStatus == Presence::Offline) {
        presence.IsReachable = false;
    }
    person.Replace<FriendPresence>(presence);
}

static void SetEverybodyOfflineSystem()
{
    if (!PhotonChatService::IsConnected())
        for (const auto person : core.All<FriendStatus>())
            person.Replace<FriendStatus>(Presence::Offline);
}

/// Tracks which friends and group members are online.
struct PresenceFeature : Feature {
    PresenceFeature() : Feature("PresenceFeature")
    {
        React<Added<OnPhotonChatStatusUpdate>, AddFriendStatusWithChatStatusUpdateSystem>();
        React<Added<FriendStatus>, UpdatePresenceSystem>(Holding<FriendStatus, FriendPresence>);
        React<Removed<PhotonChatConnected>, SetEverybodyOfflineSystem>(Unfiltered{});
    }
};

static const AllFeature::Registration<PresenceFeature> registration;
