/*
 * Feeds the friends page from the state in `core`, and opens the page after the lock and login
 * checks. Start registers the listeners for the page, the lists, the loading indicator and the
 * question windows. Changes to friends merely mark the friend list as stale until Update rebuilds
 * it, while changes to blocked players rebuild their list at once. Values such as `IsLocked` and
 * `SlotsPrice` are computed when they are read, so emitting `changed` is enough to refresh them.
 */
#include "Features/Friends/PlayfabFriendsFeature/FriendsPanelView.h"

#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Profile/ProfileFeature/ProfileView.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

void FriendsPanelView::OnButtonClicked()
{
    if (IsLocked())
        core.Create<ShowPasswordPanel>(PasscodeGuards::Friends);
    else
        OnFriendsPanelClickedAction();
}

// Doesn't test the passcode, so the caller must have dealt with `IsLocked` first, as
// OnButtonClicked does.
void FriendsPanelView::OnFriendsPanelClickedAction()
{
    if (!BackendService::IsLoggedIn())
        return SayNotLoggedIn();
    AnalyticsService::SendCustomEvent("Friends_Chat");
    auto& self = instance();
    // Must come before the panel opens, so that a list request made while connecting already shows
    // the loading indicator.
    self.ShowLoadingFromNowOn();
    if (self.MainPanel)
        self.MainPanel->OpenPanelAfterInternetCheck(OnConnectToFriendsServerClicked);
}

void FriendsPanelView::OnConnectToFriendsServerClicked()
{
    PhotonChatService::Connect();
}

void FriendsPanelView::CopyMyId()
{
    ProfileView::OnCopyPlayfabIdClicked();
}

bool FriendsPanelView::MayLackFriends()
{
    return BackendService::CurrentBackend() == MyCurrentBackend::Nakama && !core.Is<NakamaPriority>();
}

Words FriendsPanelView::SlotsPrice()
{
    return ShopCatalogue::PriceText(ZarinpalShop::FriendSlotsToman, ZarinpalShop::FriendSlotsDollars);
}

bool FriendsPanelView::IsPriceInDollars()
{
    return !ShopCatalogue::ArePricesInToman();
}

void FriendsPanelView::BuySlots()
{
    Windows::Close("friends-full");
    ZarinpalShop::OnProductClicked(ZarinpalShop::FriendSlots);
}

void FriendsPanelView::Start()
{
    ListenToPage();
    ListenToFriends();
    ListenToLoading();
    ListenToQuestions();
    // The friend list needs no such call, because `_areFriendsStale` starts as true and the first
    // Update fills the list.
    ShowBlocked();
    emit changed();
}

void FriendsPanelView::Update()
{
    if (_areFriendsStale)
        ShowFriends();
}

void FriendsPanelView::ListenToPage()
{
    Listen<Added<BackendId>, Added<LockedPanels>, Removed<LockedPanels>, Removed<PhotonChatConnected>>(core, [this] { emit changed(); });
    // `OnFriendsPanel` follows the panel only if `MainPanel` is set before Start runs.
    if (MainPanel)
        connect(MainPanel, &MyCustomPanel::isUpChanged, this, [this] { core.Set<OnFriendsPanel>(MainPanel->IsUp()); });
}

void FriendsPanelView::ListenToFriends()
{
    // A burst of changes, such as a whole list arriving, costs one rebuild in the next Update
    // instead of one per change.
    Listen<Added<OnlineFriendName>, Removed<OnlineFriend>, Added<FriendPresence>, Added<SelectedFriendForChat>,
        Removed<SelectedFriendForChat>, Added<FriendNewMessageNotification>, Removed<FriendNewMessageNotification>>(
        core, [this] { _areFriendsStale = true; });
    Listen<Added<BlockedPerson>, Removed<BlockedPerson>>(core, [this] { ShowBlocked(); });
    Listen<Added<AddingOnlineFriendSuccessful>>(core, [this] { emit added(); });
    Listen<Added<AddingOnlineFriendFailed>>(core, [this] { emit addingFailed(); });
}

void FriendsPanelView::ListenToLoading()
{
    const auto onListRequest = [this] {
        const auto wasPageOpened = !FirstTime;
        if (wasPageOpened)
            SetLoading(true);
    };
    const auto onChangeRequest = [this] { SetLoading(true); };
    const auto onPaymentQuestionOrReconnect = [this] { SetLoading(false); };
    // Failures count as responses too, so a failed request doesn't leave the indicator on.
    const auto onResponse = [this] { _loadingEnd = EndLoadingSoon(); };
    Listen<Added<UpdateFriendList>>(core, onListRequest);
    Listen<Added<AddOnlineFriend>, Added<AcceptedRemoveOnlineFriend>>(core, onChangeRequest);
    Listen<Added<AddThisFriendAfterUserPaid>, Added<PhotonChatConnected>>(core, onPaymentQuestionOrReconnect);
    Listen<Added<UpdateFriendListSuccessful>, Added<UpdateFriendListFailed>, Added<AddingOnlineFriendFailed>,
        Added<RemoveingOnlineFriendFailed>>(core, onResponse);
}

void FriendsPanelView::ListenToQuestions()
{
    Listen<Added<RequestRemoveOnlineFriend>>(
        core, [this](CoreEntity request) { AskAbout(request.Get<RequestRemoveOnlineFriend>().FriendPlayfabId, "remove-friend"); });
    Listen<Added<BlockedAreYouSure>>(
        core, [this](CoreEntity request) { AskAbout(request.Get<BlockedAreYouSure>().PlayfabId, "block-player"); });
    // Both answers destroy `BlockedAreYouSure`, so the window closes here whichever one the player
    // picks.
    Listen<Removed<BlockedAreYouSure>>(core, [] { Windows::Close("block-player"); });
    Listen<Added<AddThisFriendAfterUserPaid>>(core, [] { Windows::Open("paid-friend-add"); });
    Listen<Removed<AddThisFriendAfterUserPaid>>(core, [] { Windows::Close("paid-friend-add"); });
    Listen<Added<ReachedMaximumAmountOfFriends>>(core, [this] {
        // Makes the page read the price and its currency again before the window shows them.
        emit changed();
        Windows::Open("friends-full");
    });
}

void FriendsPanelView::SetLoading(bool isLoading)
{
    // Without this, the end scheduled by an earlier response could hide the indicator up to 2
    // seconds into a new request.
    _loadingEnd.Stop();
    IsLoading = isLoading;
    emit changed();
}

Routine FriendsPanelView::EndLoadingSoon()
{
    constexpr float secondsToSettle = 2;
    co_await Seconds(secondsToSettle);
    IsLoading = false;
    emit changed();
}

void FriendsPanelView::AskAbout(const QString& id, const QString& window)
{
    // Must be set before the window opens, or the question could show the name from the previous
    // one.
    _askedName = FriendsService::NameOf(id);
    emit changed();
    Windows::Open(window);
}

void FriendsPanelView::ShowFriends()
{
    _areFriendsStale = false;
    auto friends = core.All<OnlineFriendUiSpot>();
    // Pairs compare by their first value and then by their second, so the negated recency puts the
    // highest first and the spot breaks ties. For example, friends with recency 5, 9, 5 and spots
    // 2, 7, 1 get the keys (-5, 2), (-9, 7), (-5, 1) and appear in the order of spots 7, 1, 2.
    const auto mostRecentThenByName = [](CoreEntity onlineFriend) {
        const auto mostRecentFirst = -onlineFriend.Get<FriendPresence>().Recency;
        const auto spotByName = onlineFriend.Get<OnlineFriendUiSpot>().Spot;
        return std::pair(mostRecentFirst, spotByName);
    };
    std::ranges::sort(friends, {}, mostRecentThenByName);
    QList<QVariantMap> rows;
    for (const auto onlineFriend : friends)
        rows += FriendsService::RowOf(onlineFriend);
    _friends.Show(rows);
}

void FriendsPanelView::ShowBlocked()
{
    QList<QVariantMap> newestFirst;
    for (const auto entity : core.All<BlockedPerson>()) {
        // The names bind by position, so they must stay in the order of the fields of
        // `BlockedPerson`.
        const auto& [playfabId, name, slot, idAtOtherBackend] = entity.Get<BlockedPerson>();
        // Prepending reverses the order of `core.All`. The slot serves as the row's id because
        // `FriendsService::OnUnBlockMe` takes a slot.
        newestFirst.prepend({{"id", slot}, {"name", name.isEmpty() ? playfabId : name}});
    }
    _blocked.Show(newestFirst);
}
