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
/// Whom the player has paid gems for, and who are not yet added.
static constexpr StoredIds paidFriends{"PaidFriend"};

static int FreeAdds()
{
    return WholeNumber(BackendTitleService::Setting("AllowdFreeFriendAdds").value_or("")).value_or(3);
}

static int AddsSoFar()
{
    return core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value;
}

/// The beginning of what the player is told; the payment ends the sentence.
static Words NewsOf(const QString& id)
{
    if (Friendships::AddingNeedsConsent(id))
        return {"درخواست دوستی فرستاده شد", "Your friend request was sent", "تم إرسال طلب الصداقة"};
    return {"بازیکن مورد نظر به لیست دوستانتان اضافه شد", "The friend has been added to your list", "تمت إضافة الصديق إلى قائمتك"};
}

static void WelcomeFriend()
{
    core.Create<AddingOnlineFriendSuccessful>();
    Friendships::ShowRefreshingStatus().Detach();
}

static void CountAdd()
{
    core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(AddsSoFar() + 1);
    BackendUserDataService::UpdateUserData({{addedFriendsKey, QString::number(AddsSoFar())}});
}

static Routine AddForFree(QString id)
{
    const auto news = NewsOf(id);
    if (!co_await Friendships::Add(id))
        co_return void(core.Create<AddingOnlineFriendFailed>());
    WelcomeFriend();
    CountAdd();
    const auto used = QString("%1/%2").arg(AddsSoFar()).arg(FreeAdds());
    const auto english = news.English + ", you have used " + used + " of your free friend add tokens.";
    Say({news.Persian + "، شما " + used + " تعداد از شانس های رایگان خود را استفاده کرده اید", english, english});
}

// For gems or a video

static void EndPaidAdd(const Answer<Done, Friendships::NotAdded>& added, const Words& news, const QString& event)
{
    if (!added)
        return void(core.Create<AddingOnlineFriendFailed>());
    AnalyticsService::SendCustomEvent(event);
    WelcomeFriend();
    CountAdd();
    Say({news.Persian + '.', news.English + '.', news.Arabic + '.'});
}

static Routine AddForVideo(QString id)
{
    const LoadingHold loading;
    const auto news = NewsOf(id);
    EndPaidAdd(co_await Friendships::Add(id), news, "AddFriendVid");
}

/// Adds a friend for whom the player has spent gems. If he can't be added, the gems come back. As long as nobody knows, he stays in
/// `paidFriends` and is tried again.
static Routine AddForGems(QString id)
{
    const LoadingHold loading;
    const auto news = NewsOf(id);
    const auto added = co_await Friendships::Add(id);
    // Two logins may have tried this at the same time: the first to finish has settled it.
    if (!paidFriends.All().contains(id))
        co_return;
    if (!added && !added.Error.IsCertain) {
        // The friends page may show that it is loading, and stops when it hears of a failure.
        core.Create<UpdateFriendListFailed>();
        co_return Say({"سرور پاسخ نمی‌دهد. دوستتان بعداً اضافه می‌شود.",
            "The server isn't responding. Your friend will be added later.", "الخادم لا يستجيب. سيُضاف صديقك لاحقًا."});
    }
    paidFriends.Drop(id);
    if (!added)
        core.Create<IncreaseGem>(PaidAdd::Price);
    EndPaidAdd(added, news, "AddFriendGem");
}

void PaidAdd::PayWithGems()
{
    const auto* waiting = core.Find<AddThisFriendAfterUserPaid>();
    if (!waiting)
        return;
    const auto add = [id = waiting->PlayfabId] {
        paidFriends.Add(id);
        core.Destroy<AddThisFriendAfterUserPaid>();
        AddForGems(id).Detach();
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(add, Price);
}

void PaidAdd::PayWithVideo()
{
    const auto* waiting = core.Find<AddThisFriendAfterUserPaid>();
    if (!waiting)
        return;
    AdvertisementService::ShowVideoAd([id = waiting->PlayfabId] {
        core.Destroy<AddThisFriendAfterUserPaid>();
        AddForVideo(id).Detach();
    });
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
    if (const auto count = WholeNumber(backend.Get<UserData>().value.value(addedFriendsKey)))
        core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(*count);
}

/// Adds friends for whom the player has paid, but the application has ended or the back end was away.
static void AddOwedFriendsSystem()
{
    for (const auto& id : paidFriends.All())
        AddForGems(id).Detach();
}

/// The player has typed this id, and the answer is still to come. On a slow connection the page can be used again before that.
struct TypedFriendPending {
    using Kind = Core<>;
    QString Id;
};

static bool IsPending(const QString& id)
{
    return std::ranges::any_of(core.All<TypedFriendPending>(), [&](CoreEntity typed) { return typed.Get<TypedFriendPending>().Id == id; });
}

/// Adds the player with this id, which may be that of either back end.
static Routine AddTyped(QString id)
{
    const auto end = qScopeGuard([pending = core.Create<TypedFriendPending>(id)] { pending.Destroy(); });
    const auto backend = BackendService::CurrentBackend();
    co_await PlayerIds::ConvertTo(backend, id);
    // `StoredIds` are joined by "_", so no player's id has one.
    const auto isNobody = PlayerIds::BackendOf(id) != backend || id.contains('_');
    const auto isFriend = co_await Friendships::IsFriend(id);
    if (isNobody || !isFriend || *isFriend) {
        core.Create<AddingOnlineFriendFailed>();
        // If he is a friend already, the list on the page may still lack him.
        core.Create<UpdateFriendList>();
        co_return;
    }
    if (paidFriends.All().contains(id))
        co_await AddForGems(id);
    else if (AddsSoFar() < FreeAdds())
        co_await AddForFree(id);
    else
        core.Replace<AddThisFriendAfterUserPaid>(id);
}

static void AddFriendWithAddOnlineFriendSystem(CoreEntity request)
{
    if (const auto& id = request.Get<AddOnlineFriend>().FriendPlayfabId; !IsPending(id))
        AddTyped(id).Detach();
}

static void MoveLines(const QString& formerId, const QString& id)
{
    for (const auto line : core.All<ChatMessage>())
        if (const auto said = line.Get<ChatMessage>(); said.BelongsToFriendPlayfabId == formerId)
            line.Replace<ChatMessage>(said.Msg, said.Type, id);
}

static Routine AddStranger(QString id)
{
    const LoadingHold loading;
    if (!co_await Friendships::Add(id))
        co_return void(core.Create<AddingOnlineFriendFailed>());
    // His lines may have come under his id at the other back end, which isn't the one on the list.
    const auto formerId = id;
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), id);
    if (id != formerId)
        MoveLines(formerId, id);
    // The lines that were moved count as new, and announce him as a stranger once more in the next frame.
    co_await NextFrame();
    if (ValueOf<GotNewChatMessageFromANoneFriend>() == id)
        core.Destroy<GotNewChatMessageFromANoneFriend>();
    WelcomeFriend();
}

static void AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem()
{
    const auto* stranger = core.Find<GotNewChatMessageFromANoneFriend>();
    if (stranger && FriendsService::HasFriendSlotOrSayWhy())
        AddStranger(stranger->SenderPlayfabId).Detach();
}

AddingFriendMiniFeature::AddingFriendMiniFeature() : Feature("AddingFriendMiniFeature")
{
    AtStart<LoadNumberOfAddedFriendsInitSystem>();
    React<Added<PlayerStatistics>, AddOwedFriendsSystem>(Holding<PlayerStatistics, Backend>);
    React<Added<UserData>, LoadNumberOfAddedFriendsByThisPlayerSystem>(Holding<UserData, Backend>);
    React<Added<AddOnlineFriend>, AddFriendWithAddOnlineFriendSystem>();
    React<Added<OnAcceptNewFriendRequestFromANoneFriendClicked>, AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem>();
}
