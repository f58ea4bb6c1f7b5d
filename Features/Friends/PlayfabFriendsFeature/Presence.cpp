#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

#include "Engine/Routine.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

const Presence::Meaning* Presence::Of(int status)
{
    static constexpr Meaning meanings[] = {
        {Offline, "آفلاين", "Offline"},
        {Online, "آنلاين", "Online"},
        {1000, "در منوی بازی", "In Main Menu"},
        {1001, "در حال ديدن کلکسيون", "Checking Collection Items"},
        {1002, "در حال باز کردن پاکت جايزه", "Opening a loot envelope"},
        {1003, "مشغول گشت زني در فروشگاه", "Buying some stuff from the shop!"},
        {1004, "مشغول بازی آفلاين", "Playing offline match", true},
        {1005, "مشغول بازی آنلاين تک دست", "Playing a quick match", true},
        {1006, "مشغول بازی با دوستان", "Playing with a friend", true},
        {1007, "مشغول بازی آنلاين توربو", "Playing a turbo match", true},
        {1008, "مشغول بازی آنلاين 64 تايي", "Playing a ranked match", true},
        {1009, "در ليست دوستان", "In friends list"},
        {1010, "در حال جستجوی حريف", "Searching for an opponent", true},
        {1011, "در ليست دوستان", "Refreshing..."},
        {1012, "مشغول چک کردن پروفايل", "Checking Profile"},
        {1013, "تو کمد افتخارات", "Checking achievements"},
        {1014, "مشغول چت در چت روم", "Chatting!"},
    };
    const auto* found = std::ranges::find(meanings, status, &Meaning::Status);
    return found == std::end(meanings) ? nullptr : found;
}

/// Above everybody else.
static int HighestLift()
{
    auto lift = 1;
    for (const auto person : core.All<FriendPresence>())
        lift = std::max(lift, person.Get<FriendPresence>().Lift + 1);
    return lift;
}

void Presence::MoveToTop(CoreEntity person)
{
    auto presence = person.Get<FriendPresence>();
    presence.Lift = HighestLift();
    person.Replace<FriendPresence>(presence);
}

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
    static const Words came{"%1     آنلاین شد!", "%1      has come online", "%1     أصبح على الإنترنت!"};
    static const Words went{"%1     آفلاین شد!", "%1      has gone offline..", "%1     أصبح غير متصل!"};
    co_await Seconds(0.1f);
    co_await Until([person] { return !person || !NameOf(person).isEmpty(); });
    if (person)
        core.Create<FriendsNotification>((hasCome ? came : went).Arg(NameOf(person)), hasCome);
}

static bool IsMyself(CoreEntity person)
{
    const auto* member = person.Find<RosterElement>();
    return member && member->Id == Groups::OwnPlayFabId();
}

static void SetAcceptsInvitations(int spot, bool accepts)
{
    const auto* rows = core.Find<IAcceptGameInvitaions>();
    auto spots = rows ? rows->Spots : QSet<int>();
    accepts ? void(spots.insert(spot)) : void(spots.remove(spot));
    core.Replace<IAcceptGameInvitaions>(spots);
}

void Presence::AddFriendStatusWithChatStatusUpdateSystem(CoreEntity event)
{
    const auto& update = event.Get<OnPhotonChatStatusUpdate>();
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (onlineFriend.Get<OnlineFriend>().FriendPlayfabId == update.user)
            onlineFriend.Replace<FriendStatus>(update.status);
    if (const auto member = Groups::FindMember(update.user))
        member.Replace<FriendStatus>(update.status);
}

void Presence::FollowStatusSystem(CoreEntity person)
{
    const auto status = person.Get<FriendStatus>().status;
    auto presence = person.Get<FriendPresence>();
    // That the connection has ended is no news of anybody.
    if (PhotonChatService::IsConnected()) {
        const auto before = std::exchange(presence.FormerStatus, status);
        if ((before == Offline) != (status == Offline) && !IsMyself(person))
            Announce(person, status != Offline).Detach();
    }

    const auto* meaning = Of(status);
    if (meaning)
        presence.ShownStatus = status;
    if (IsThere(status))
        presence.Lift = HighestLift();
    presence.IsReachable = IsThere(status) || (presence.IsReachable && status != Offline);
    person.Replace<FriendPresence>(presence);
    if (const auto* place = person.Find<OnlineFriendUiSpot>(); place && meaning && IsOnPage(status))
        SetAcceptsInvitations(place->Spot, !meaning->IsBusy);
}

void Presence::LoseEverybodySystem()
{
    if (!PhotonChatService::IsConnected())
        for (const auto person : core.All<FriendStatus>())
            person.Replace<FriendStatus>(Offline);
}
