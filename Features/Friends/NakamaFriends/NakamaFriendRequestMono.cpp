/*
 * Shows incoming friend requests and sends the player's replies to the server. Each
 * `FriendRequest` entity gets an entry in `_views`, filled from the cached friend list, and
 * `ShowRequests` turns these entries into rows. A reply marks its entry as loading, checks with
 * the server that the request is still open, and only then sends the answer. If sending fails, a
 * second check decides whether the player sees an error.
 */
#include "Features/Friends/NakamaFriends/NakamaFriendRequestMono.h"

#include "Engine/Answer.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

// Searches the friend list already in core, without asking the server. If there is no list or no
// match, the result is an empty user.
static Nakama::ApiUser ListedUser(const QString& id)
{
    if (const auto* list = core.Find<NakamaFriendList>())
        for (const auto& listed : list->friendList.Friends)
            if (listed.User.Id == id)
                return listed.User;
    return {};
}

/// Reloads the friend requests, and returns whether the sender's request is still open. This check is necessary because the server doesn't
/// report when a request is withdrawn. Accepting a withdrawn request would send a new one to the other player.
static Task<bool, QString> UpdateRequestsAndCheckIfOpen(QString senderId)
{
    const auto list = co_await Ask<Nakama::ApiFriendList, QString>(
        [](auto succeed, auto fail) { Nakama_V2Service::instance().GetFriendList(succeed, fail); });
    if (!list)
        co_return list.Error;
    const auto isTheRequest = [&](const Nakama::ApiFriend& listed) {
        // The id alone isn't enough, since the list also holds users in other states, such as
        // existing friends.
        return listed.User.Id == senderId && listed.State == Nakama::FriendState::InviteReceived;
    };
    co_return std::ranges::any_of(list->Friends, isTheRequest);
}

static Task<Done, QString> AcceptOrDecline(const QString& senderId, bool isAccepted)
{
    // Declining a request uses the same server call as removing a friend. Both methods take the
    // same arguments, so one member pointer can stand for either.
    const auto send = isAccepted ? &Nakama_V2Service::AddFriend : &Nakama_V2Service::RemoveFriend;
    return Ask<Done, QString>([&](auto succeed, auto fail) { (Nakama_V2Service::instance().*send)(senderId, succeed, fail); });
}

void NakamaFriendRequestMono::Start()
{
    Listen<Added<FriendRequest>>(core, [this](CoreEntity request) {
        const auto sender = ListedUser(request.Get<FriendRequest>().SenderId);
        const auto name = sender.DisplayName.isEmpty() ? sender.Username : sender.DisplayName;
        const auto avatar = Looks::AvatarImage(Looks::WornIds::FromAvatarUrl(sender.AvatarUrl).Avatar);
        _views[request] = {sender.Id, name, avatar};
        ShowRequests();
    });
    Listen<Added<UnAnsweredFriendRequest>>(core, [this](CoreEntity count) {
        _unanswered = count.Get<UnAnsweredFriendRequest>().howMany;
        emit counted();
        ShowRequests();
    });
}

void NakamaFriendRequestMono::OnAcceptClicked(const QString& senderId)
{
    // Accepting needs a free friend slot, while declining doesn't, so `OnDeclineClicked` has no
    // such check.
    if (FriendsService::HasFriendSlotOrSayWhy())
        SendReply(senderId, Reply::Accept).Detach();
}

void NakamaFriendRequestMono::OnDeclineClicked(const QString& senderId)
{
    SendReply(senderId, Reply::Decline).Detach();
}

// Skips requests whose answer is already on its way. A second click then gets an empty entity, and
// `SendReply` stops before it sends anything twice.
CoreEntity NakamaFriendRequestMono::OpenRequestOf(const QString& senderId) const
{
    for (const auto& [request, view] : _views)
        if (view.SenderId == senderId && !view.IsLoading)
            return request;
    return {};
}

void NakamaFriendRequestMono::SetLoading(CoreEntity request, bool isLoading)
{
    // If the request was destroyed during a wait, `[]` may create a new entry for it.
    // `ShowRequests` erases that entry right away, because its entity is no longer alive.
    _views[request].IsLoading = isLoading;
    ShowRequests();
}

// Takes `senderId` by value, because the routine continues after its caller has returned and a
// reference might no longer be valid.
Routine NakamaFriendRequestMono::SendReply(QString senderId, Reply reply)
{
    const auto request = OpenRequestOf(senderId);
    if (!request)
        co_return;
    SetLoading(request, true);
    const auto isOpenBefore = co_await UpdateRequestsAndCheckIfOpen(senderId);
    const auto isWithdrawn = isOpenBefore.Value == false;
    if (isWithdrawn)
        co_return Say({"این درخواست پس گرفته شده است.", "This request was withdrawn.", "تم سحب هذا الطلب."});
    const auto isAccepted = reply == Reply::Accept;
    const auto sent = co_await AcceptOrDecline(senderId, isAccepted);
    if (sent) {
        request.Destroy();
        // When a request is accepted, the server notifies only its sender, so this client must reload the friend list itself.
        if (isAccepted)
            Nakama_V2Service::instance().GetFriendList();
        co_return;
    }
    const auto isOpenAfter = co_await UpdateRequestsAndCheckIfOpen(senderId);
    // The answer failed, yet the request is no longer open. This is taken to mean that the server
    // did process the answer, so no error is shown.
    const auto wasOnlyResponseLost = isOpenAfter.Value == false;
    if (wasOnlyResponseLost)
        co_return;
    DebugService::LogError((isAccepted ? "error accepting request: " : "error decline request: ") + sent.Error);
    Say({"پاسخ شما فرستاده نشد. دوباره تلاش کنید.", "Your answer could not be sent. Please try again.", "تعذر إرسال ردك. حاول مرة أخرى."});
    // Without this reset, `OpenRequestOf` would keep skipping the request and the player couldn't
    // try again.
    SetLoading(request, false);
}

void NakamaFriendRequestMono::ShowRequests()
{
    // Entries leave `_views` only here, so a destroyed request stays in the rows until the next
    // call.
    std::erase_if(_views, [](const auto& view) { return !view.first.IsAlive(); });
    QList<QVariantMap> rows;
    for (const auto& [request, view] : _views)
        rows.prepend({{"id", view.SenderId}, {"name", view.Name}, {"avatar", view.Avatar}, {"isLoading", view.IsLoading}});
    _rows.Show(rows);
}
