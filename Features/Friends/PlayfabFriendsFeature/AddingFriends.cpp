#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PaidAdd.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static constexpr auto addedFriendsKey = "AddedFriends";

static const Words friendWasAdded{"بازیکن مورد نظر به لیست دوستانتان اضافه شد، شما ",
    "The friend has been added to your list, you have used ", "The friend has been added to your list, you have used "};

static int FreeAdds()
{
    return WholeNumber(BackendTitleService::Setting("AllowdFreeFriendAdds").value_or("")).value_or(3);
}

static int AddsSoFar()
{
    return core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value;
}

static void StoreAddsSoFar(const std::function<void()>& whenAnswered = [] {})
{
    BackendUserDataService::UpdateUserData(
        {{addedFriendsKey, QString::number(AddsSoFar())}}, whenAnswered, [whenAnswered](const QString&) { whenAnswered(); });
}

static void WelcomeFriend(const QString& id)
{
    core.Create<AddingOnlineFriendSuccessful>(id);
    core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::RefreshingStatus);
    core.Remove<GotNewChatMessageFromANoneFriend>();
}

static void CountAdd()
{
    core.Replace<NumberOfAddedFriendsByThisPlayerSoFar>(AddsSoFar() + 1);
}

static Routine AddForFree(QString id)
{
    if (!co_await Friendships::Add(id)) {
        core.Create<AddingOnlineFriendFailed>();
        co_return;
    }
    WelcomeFriend(id);
    CountAdd();
    const auto used = QString("%1/%2").arg(AddsSoFar()).arg(FreeAdds());
    const auto english = friendWasAdded.English + used + " of your free friend add tokens.";
    Say({friendWasAdded.Persian + used + " تعداد از شانس های رایگان خود را استفاده کرده اید", english, english});
    StoreAddsSoFar();
}

static void EndPaidAdd()
{
    StoreAddsSoFar([loading = LoadingHold()] { core.Remove<AddThisFriendAfterUserPaid>(); });
}

/// The friend comes first, so nobody pays for an id that is refused.
static Routine AddAndSettle(QString id, QString event, void (*settle)())
{
    const LoadingHold loading;
    if (!co_await Friendships::Add(id)) {
        core.Remove<AddThisFriendAfterUserPaid>();
        core.Create<AddingOnlineFriendFailed>();
        co_return;
    }
    AnalyticsService::SendCustomEvent(event);
    WelcomeFriend(id);
    CountAdd();
    Say(friendWasAdded);
    settle();
}

void PaidAdd::PayWithGems()
{
    const auto spend = [] { MarketsService::instance().PurchaseItemFromPlayfabWithGem(EndPaidAdd, Price); };
    if (const auto* waiting = core.Find<AddThisFriendAfterUserPaid>())
        AddAndSettle(waiting->PlayfabId, "AddFriendGem", spend).Detach();
}

void PaidAdd::PayWithVideo()
{
    if (const auto* waiting = core.Find<AddThisFriendAfterUserPaid>())
        AdvertisementService::ShowVideoAd([id = waiting->PlayfabId] { AddAndSettle(id, "AddFriendVid", EndPaidAdd).Detach(); });
}

void PaidAdd::Cancel()
{
    AnalyticsService::SendCustomEvent("AddFriendCanc");
    core.Remove<AddThisFriendAfterUserPaid>();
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

static void AddFriendWithAddOnlineFriendSystem(CoreEntity request)
{
    const auto& id = request.Get<AddOnlineFriend>().FriendPlayfabId;
    if (!FriendsService::HasRoom())
        return;
    if (AddsSoFar() < FreeAdds())
        AddForFree(id).Detach();
    else
        core.Replace<AddThisFriendAfterUserPaid>(id);
}

static Routine AddStranger(QString id)
{
    const LoadingHold loading;
    if (co_await Friendships::Add(id))
        WelcomeFriend(id);
    else
        core.Create<AddingOnlineFriendFailed>();
}

static void AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem()
{
    const auto* stranger = core.Find<GotNewChatMessageFromANoneFriend>();
    if (!stranger || !FriendsService::HasRoom())
        return;
    if (const auto* list = core.Find<OnlineFriendsListInfo>(); list && list->InfoList.size() >= FriendsService::FriendsCap)
        core.Create<ReachedMaximumAmountOfFriends>();
    else
        AddStranger(stranger->SenderPlayfabId).Detach();
}

AddingFriendMiniFeature::AddingFriendMiniFeature() : Feature("AddingFriendMiniFeature")
{
    AtStart<LoadNumberOfAddedFriendsInitSystem>();
    React<Added<UserData>, LoadNumberOfAddedFriendsByThisPlayerSystem>(Holding<UserData, Backend>);
    React<Added<AddOnlineFriend>, AddFriendWithAddOnlineFriendSystem>();
    React<Added<OnAcceptNewFriendRequestFromANoneFriendClicked>, AddFriendWithOnAcceptNewFriendRequestFromANoneFriendClickedSystem>();
}
