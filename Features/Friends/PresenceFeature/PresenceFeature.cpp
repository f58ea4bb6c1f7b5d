#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Chat/PhotonChatFeature/RelayEvents.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

/// Empty until the back end has told it.
static QString NameOf(CoreEntity person)
{
    if (const auto* listed = person.Find<OnlineFriend>())
        return FriendsService::NameOf(listed->FriendPlayfabId);
    const auto* profile = person.Find<GroupElementProfile>();
    return profile ? profile->DisplayName : QString();
}

static Routine Announce(CoreEntity person, bool hasCome)
{
    static const Words came{"%1     آنلاین شد!", "%1 has come online", "%1     أصبح على الإنترنت!"};
    static const Words went{"%1     آفلاین شد!", "%1 has gone offline", "%1     أصبح غير متصل!"};
    co_await Seconds(0.1f);
    co_await Until([person] { return !person || !NameOf(person).isEmpty(); });
    if (person)
        core.Create<FriendsNotification>((hasCome ? came : went).Arg(NameOf(person)), hasCome);
}

/// Whether the player is told that this person has come or gone: not of himself, and not twice of a friend who is in his group.
static bool IsWorthNews(CoreEntity person)
{
    const auto* member = person.Find<RosterElement>();
    return !member || (member->Id != Groups::OwnPlayFabId() && !FriendsService::Find(member->ChatId));
}

/// Only the relay brings news. Without a connection everybody seems to be offline, also for a moment after the next one.
static void TakeStatus(CoreEntity person, int status)
{
    auto presence = person.Get<FriendPresence>();
    const auto before = std::exchange(presence.FormerStatus, status);
    if (before != Presence::Unknown && (before == Presence::Offline) != (status == Presence::Offline) && IsWorthNews(person))
        Announce(person, status != Presence::Offline).Detach();
    person.Replace<FriendPresence>(presence).Replace<FriendStatus>(status);
}

static void AddFriendStatusWithChatStatusUpdateSystem(CoreEntity event)
{
    const auto& update = event.Get<OnPhotonChatStatusUpdate>();
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (onlineFriend.Get<OnlineFriend>().FriendPlayfabId == update.user)
            TakeStatus(onlineFriend, update.status);
    if (const auto member = Groups::FindMember(update.user))
        TakeStatus(member, update.status);
    if (update.status == Presence::Online)
        PhotonChatService::ResendTo(update.user);
}

static void FollowStatusSystem(CoreEntity person)
{
    const auto status = person.Get<FriendStatus>().status;
    auto presence = person.Get<FriendPresence>();
    const auto* meaning = Presence::MeaningOf(status);
    if (meaning)
        presence.ShownStatus = status;
    if (meaning && Presence::HasReportedPage(status))
        presence.TakesInvitations = !meaning->IsBusy;
    if (Presence::IsOnline(status))
        presence.Recency = Presence::NextRecency();
    presence.IsReachable = Presence::IsOnline(status) || (presence.IsReachable && status != Presence::Offline);
    person.Replace<FriendPresence>(presence);
}

/// Without a connection to the chat relay, everybody counts as offline.
static void LoseEverybodySystem()
{
    if (!PhotonChatService::IsConnected())
        for (const auto person : core.All<FriendStatus>())
            person.Replace<FriendStatus>(Presence::Offline);
}

/// Follows who of the friends and of the group is there.
struct PresenceFeature : Feature {
    PresenceFeature() : Feature("PresenceFeature")
    {
        React<Added<OnPhotonChatStatusUpdate>, AddFriendStatusWithChatStatusUpdateSystem>();
        React<Added<FriendStatus>, FollowStatusSystem>(Holding<FriendStatus, FriendPresence>);
        React<Removed<PhotonChatConnected>, LoseEverybodySystem>(Unfiltered{});
    }
};

static const AllFeature::Registration<PresenceFeature> registration;
