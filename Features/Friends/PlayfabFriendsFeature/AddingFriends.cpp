/*
 * Adds friends by an entered id or from a stranger's chat, and asks for a payment once the free
 * adds are used up. `AddPlayerWithId` converts and checks an entered id, then adds the friend for
 * free, resumes an add that is already paid, or parks the id in `AddThisFriendAfterUserPaid` until
 * `PaidAdd` is told to pay or cancel. Each way of adding goes through `Friendships::Add`. An id
 * paid for with gems also stays in `paidFriendsToAdd` until its result is confirmed, so that an
 * interrupted add can continue later. The number of adds is held in a component and stored in the
 * user data.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PaidAdd.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

#include <QScopeGuard>

static constexpr auto addedFriendsKey = "AddedFriends";
// An id is listed from the moment the gems are paid until the add has succeeded or the gems are
// refunded. `AddForGems` treats a missing id as a sign that another attempt has already settled
// the payment.
static constexpr StoredIds paidFriendsToAdd{"PaidFriend"};

static int FreeAdds()
{
    // A setting that is missing or isn't a whole number results in 3 free adds.
    return WholeNumber(BackendTitleService::Setting("AllowdFreeFriendAdds").value_or("")).value_or(3);
}

static int FriendsAddedSoFar()
{
    // `Get` needs the component to exist, which is why `LoadNumberOfAddedFriendsInitSystem`
    // creates it with 0 at the start.
    return core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value;
}

static Words SuccessText(bool needsConsent)
{
    if (needsConsent)
        return {"درخواست دوستی فرستاده شد", "Your friend request was sent", "تم إرسال طلب الصداقة"};
    return {"بازیکن مورد نظر به لیست دوستانتان اضافه شد", "The friend has been added to your list", "تمت إضافة الصديق إلى قائمتك"};
}

static void ReportNotAdded()
{
    core.Create<AddingOnlineFriendFailed>();
}

static void ReportAdded()
{
    core.Create<AddingOnlineFriendSuccessful>();
    Friendships::ShowRefreshingStatus().Detach();
}

static void IncrementStoredAdds()
{
    // Replace the component first, because the next line reads the new number from it. If the
    // count was 2, "3" is stored.
    core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(FriendsAddedSoFar() + 1);
    BackendUserDataService::UpdateUserData({{addedFriendsKey, QString::number(FriendsAddedSoFar())}});
}

static Routine AddForFree(QString id)
{
    const auto needsConsent = Friendships::AddingNeedsConsent(id);
    const auto added = co_await Friendships::Add(id);
    if (!added)
        co_return ReportNotAdded();
    ReportAdded();
    // Count this add before building the text, so that the message includes it. The last of three
    // free adds shows "3/3".
    IncrementStoredAdds();
    const auto usedAdds = QString("%1/%2").arg(FriendsAddedSoFar()).arg(FreeAdds());
    const auto success = SuccessText(needsConsent);
    const auto otherLanguages = success.English + ", you have used " + usedAdds + " of your free friend add tokens.";
    Say({success.Persian + "، شما " + usedAdds + " تعداد از شانس های رایگان خود را استفاده کرده اید", otherLanguages, otherLanguages});
}

static void FinishPaidAdd(const Answer<Done, Friendships::AddFailure>& added, bool needsConsent, const QString& analyticsEvent)
{
    // The refund isn't made here. `AddForGems` has already made it when a failed add arrives.
    if (!added)
        return ReportNotAdded();
    AnalyticsService::SendCustomEvent(analyticsEvent);
    ReportAdded();
    // Paid adds count as well. After 3 free and 2 paid adds the number is 5, so raising the free
    // limit to 5 still gives this player no further free add.
    IncrementStoredAdds();
    const auto success = SuccessText(needsConsent);
    Say({success.Persian + '.', success.English + '.', success.Arabic + '.'});
}

static Routine AddForVideo(QString id)
{
    // A local variable of a coroutine lives across `co_await`, so the hold lasts until the whole
    // routine has ended.
    const LoadingHold loading;
    const auto needsConsent = Friendships::AddingNeedsConsent(id);
    const auto added = co_await Friendships::Add(id);
    FinishPaidAdd(added, needsConsent, "AddFriendVid");
}

static void EndLoadingOnFriendsPage()
{
    // Borrows the signal that `FetchFriends` sends when loading fails, although no list was
    // requested here.
    core.Create<UpdateFriendListFailed>();
}

/// Adds a friend after the player has paid the fee in gems. Refunds the gems if the friend can't be added. If the result is unknown,
/// `ResumePaidAddsSystem` tries again later.
static Routine AddForGems(QString id)
{
    const LoadingHold loading;
    const auto needsConsent = Friendships::AddingNeedsConsent(id);
    const auto added = co_await Friendships::Add(id);
    // `ResumePaidAddsSystem` can start a second attempt while the first is still waiting. The
    // attempt that settles the payment drops the id, and the other one stops here. Otherwise, the
    // gems could be refunded twice or the friend counted twice.
    const auto wasFinishedByOriginalOrRetry = !paidFriendsToAdd.All().contains(id);
    if (wasFinishedByOriginalOrRetry)
        co_return;
    // Without a confirmed refusal, the friend may have been added after all. The id therefore
    // stays in `paidFriendsToAdd`, and nothing is refunded yet.
    const auto isResultUnknown = !added && !added.Error.IsConfirmed;
    if (isResultUnknown) {
        EndLoadingOnFriendsPage();
        co_return Say({"سرور پاسخ نمی‌دهد. دوستتان بعداً اضافه می‌شود.",
            "The server isn't responding. Your friend will be added later.", "الخادم لا يستجيب. سيُضاف صديقك لاحقًا."});
    }
    // Keep this free of any `co_await` since the check of `paidFriendsToAdd` above. A wait in
    // between would let two attempts pass the check and settle the same payment.
    paidFriendsToAdd.Drop(id);
    const auto mustRefund = !added;
    if (mustRefund)
        core.Create<IncreaseGem>(PaidAdd::Price);
    FinishPaidAdd(added, needsConsent, "AddFriendGem");
}

void PaidAdd::PayWithGems()
{
    const auto* unpaidFriend = core.Find<AddThisFriendAfterUserPaid>();
    if (!unpaidFriend)
        return;
    // The id is copied into the callback, because `unpaidFriend` points into a component that may
    // be gone by the time the payment completes.
    const auto onPaid = [id = unpaidFriend->PlayfabId] {
        // Store the id before anything else. If the application ends during the add, the stored id
        // is the only record that the player has paid.
        paidFriendsToAdd.Add(id);
        core.Destroy<AddThisFriendAfterUserPaid>();
        AddForGems(id).Detach();
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(onPaid, Price);
}

void PaidAdd::PayWithVideo()
{
    const auto* unpaidFriend = core.Find<AddThisFriendAfterUserPaid>();
    if (!unpaidFriend)
        return;
    // The component remains until the video has been watched, so the player can still choose
    // another way to pay if this callback doesn't run.
    const auto onWatched = [id = unpaidFriend->PlayfabId] {
        core.Destroy<AddThisFriendAfterUserPaid>();
        AddForVideo(id).Detach();
    };
    AdvertisementService::ShowVideoAd(onWatched);
}

void PaidAdd::Cancel()
{
    AnalyticsService::SendCustomEvent("AddFriendCanc");
    core.Destroy<AddThisFriendAfterUserPaid>();
}

static void LoadNumberOfAddedFriendsInitSystem()
{
    core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(0);
}

static void LoadNumberOfAddedFriendsByThisPlayerSystem(CoreEntity backend)
{
    // If the stored text isn't a whole number, the count keeps its current value.
    if (const auto count = WholeNumber(backend.Get<UserData>().value.value(addedFriendsKey)))
        core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(*count);
}

/// Adds friends whose fee in gems has been paid, but who weren't added because the application ended or the back end failed.
static void ResumePaidAddsSystem()
{
    for (const auto& id : paidFriendsToAdd.All())
        AddForGems(id).Detach();
}

/// An id that the player has entered to add a friend. Prevents a second request if the player enters the same id again before a response
/// arrives.
struct FriendBeingAdded {
    using Kind = Core<>;
    // The id as it was entered. `AddPlayerWithId` converts its own copy, so `IsBeingAdded`
    // compares entered ids with each other.
    QString Id;
};

static bool IsBeingAdded(const QString& id)
{
    return std::ranges::any_of(
        core.All<FriendBeingAdded>(), [&](CoreEntity beingAdded) { return beingAdded.Get<FriendBeingAdded>().Id == id; });
}

static Routine AddPlayerWithId(QString id)
{
    const auto beingAdded = core.Create<FriendBeingAdded>(id);
    // Runs at every exit of the routine, including the early `co_return`, and only after the
    // awaited add has finished. Without it, the same id could never be entered again in this
    // session.
    const auto destroyAtEnd = qScopeGuard([beingAdded] { beingAdded.Destroy(); });
    const auto backend = BackendService::CurrentBackend();
    co_await PlayerIds::ConvertTo(backend, id);
    // `StoredIds` uses "_" to separate ids, so an id that contains "_" is rejected.
    const auto isValidId = PlayerIds::BackendOf(id) == backend && !id.contains('_');
    const auto isFriend = co_await Friendships::IsFriend(id);
    // A current friend has the value true here and is reported as not added.
    const auto isStranger = isFriend.Value == false;
    if (!isValidId || !isStranger) {
        ReportNotAdded();
        // Reload the friend list, because the id may belong to a friend whom the friends page doesn't show yet.
        core.Create<UpdateFriendList>();
        co_return;
    }
    // Check for a paid fee first, so that the player isn't charged again for the same friend.
    // After that, the count decides: with 3 free adds, a count of 2 still adds for free, and a
    // count of 3 asks for payment.
    if (paidFriendsToAdd.All().contains(id))
        co_await AddForGems(id);
    else if (FriendsAddedSoFar() < FreeAdds())
        co_await AddForFree(id);
    else
        core.Replace<AddThisFriendAfterUserPaid>(id);
}

static void AddFriendWithAddOnlineFriendSystem(CoreEntity request)
{
    // This reference points into a component that is destroyed after the frame. `AddPlayerWithId`
    // takes the id by value, so it can keep using it while it waits.
    const auto& id = request.Get<AddOnlineFriend>().FriendPlayfabId;
    if (!IsBeingAdded(id))
        AddPlayerWithId(id).Detach();
}

static void MoveAndReannounceChatLines(const QString& fromId, const QString& toId)
{
    for (const auto entity : core.All<ChatMessage>()) {
        // Change a copy and put it back with `Replace`, because this is what announces the line
        // again under its new id.
        auto line = entity.Get<ChatMessage>();
        if (line.BelongsToFriendPlayfabId != fromId)
            continue;
        line.BelongsToFriendPlayfabId = toId;
        entity.Replace<ChatMessage>(line);
    }
}

static Routine AddStranger(QString id)
{
    const LoadingHold loading;
    const auto added = co_await Friendships::Add(id);
    if (!added)
        co_return ReportNotAdded();
    // `ConvertTo` changes `id` in place, so keep the id under which the chat lines are filed.
    const auto idInChat = id;
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), id);
    const auto wasIdFromOtherBackend = id != idInChat;
    if (wasIdFromOtherBackend)
        MoveAndReannounceChatLines(idInChat, id);
    // Wait a frame, so that an announcement caused by the moved lines exists before the check
    // below. The check uses the converted id and leaves the announcement of a different stranger
    // alone.
    co_await NextFrame();
    const auto isAnnouncedAsStranger = ValueOf<GotNewChatMessageFromANoneFriend>() == id;
    if (isAnnouncedAsStranger)
        core.Destroy<GotNewChatMessageFromANoneFriend>();
    ReportAdded();
}

static void AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem()
{
    const auto* stranger = core.Find<GotNewChatMessageFromANoneFriend>();
    // The slot check comes second, so the player is told about a full list only if there is a
    // stranger to add. This way of adding neither costs anything nor uses up a free add.
    if (stranger && FriendsService::HasFriendSlotOrSayWhy())
        AddStranger(stranger->SenderPlayfabId).Detach();
}

AddingFriendMiniFeature::AddingFriendMiniFeature() : Feature("AddingFriendMiniFeature")
{
    AtStart<LoadNumberOfAddedFriendsInitSystem>();
    React<Added<PlayerStatistics>, ResumePaidAddsSystem>(Holding<PlayerStatistics, Backend>);
    React<Added<UserData>, LoadNumberOfAddedFriendsByThisPlayerSystem>(Holding<UserData, Backend>);
    React<Added<AddOnlineFriend>, AddFriendWithAddOnlineFriendSystem>();
    React<Added<OnAcceptNewFriendRequestFromANoneFriendClicked>, AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem>();
}
