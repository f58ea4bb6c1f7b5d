/*
 * Mirrors the gift events on `core` into the properties and windows that QML shows. `Start`
 * registers the listeners; their handlers copy components into fields, open or close windows, and
 * let `ListenAndRefresh` emit `changed`. An offer that is sent marks a waiting button in
 * `OnRequestSent`, and the answer clears it in `ShowAnswer`, unless a new table or profile has
 * done so earlier. Names of other players come through `ShowName`, which may fill them in after
 * the window is open.
 */
#include "Features/Profile/GiftsFeature/GiftsView.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/NameDecoration.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"
#include "Features/Profile/GiftsFeature/Gifts.h"
#include "Features/Profile/NameFeature/NameService.h"

static void CelebrateGift()
{
    ParticleService::Celebrate();
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
}

template <class Request>
static void CloseUnlessReplaced(const QString& requestWindow)
{
    // A new request may already have taken the place of the removed one. Its window must then stay
    // open.
    const auto isReplaced = core.Has<Request>();
    if (!isReplaced)
        Windows::Close(requestWindow);
}

template <class... Changes, class Handler>
void GiftsView::ListenAndRefresh(const Handler& handler)
{
    Listen<Changes...>(core, handler);
    // This listener is registered second, so the handler has updated the fields by the time QML
    // reads them.
    Listen<Changes...>(core, [this] { emit changed(); });
}

void GiftsView::Start()
{
    ListenAndRefresh<Added<MyCurrentGiftsStock>, Added<MyNumberOfGiftsToOtherPlayers>, Added<MyReceivedGifts>>([this] { ShowCounters(); });
    ListenAndRefresh<Added<OnMainMenu>, Removed<OnMainMenu>, Added<CurrentTable>, Added<OnlineMatchVsBot>>([this] { ResetMatchButton(); });
    ListenAndRefresh<Added<ShowPublicChatRoomProfile>>([this] {
        // The wait belonged to the profile shown before. A wait on the match button goes on.
        if (_waitingButton == ProfileButton)
            _waitingButton = NoButton;
    });
    ListenToSentOffers();
    ListenToReceivedOffers();
}

void GiftsView::ListenToSentOffers()
{
    Listen<Added<NotEnoughGifts>>(core, [] { Windows::Open("not-enough-gifts"); });
    ListenAndRefresh<Added<GiftRequestSent>>([this] { OnRequestSent(); });
    Listen<Removed<GiftRequestSent>>(core, [] { CloseUnlessReplaced<GiftRequestSent>("gift-offered"); });
    ListenAndRefresh<Added<TargetDeclinedGiftRequest>>([this] { ShowAnswer("gift-declined"); });
    ListenAndRefresh<Added<SendActualGift>>([this] {
        ShowAnswer("gift-accepted");
        CelebrateGift();
    });
}

void GiftsView::ListenToReceivedOffers()
{
    ListenAndRefresh<Added<GiftRequestReceived>>([this] { OnRequestReceived(); });
    Listen<Removed<GiftRequestReceived>>(core, [] { CloseUnlessReplaced<GiftRequestReceived>("gift-request"); });
    ListenAndRefresh<Added<RecievedActualGift>>([this](CoreEntity gift) {
        const auto& [giver, type] = gift.Get<RecievedActualGift>();
        _giverLookup = ShowName(giver, _giver);
        _gotPlus = type == GiftType::Plus;
        Windows::OpenUrgently("gift-received");
        CelebrateGift();
    });
}

void GiftsView::OnShopClicked()
{
    MarketsView::instance().OpenTab(MarketsView::Gifts);
}

void GiftsView::ShowCounters()
{
    _stock = core.Get<MyCurrentGiftsStock>().Number;
    _given = core.Get<MyNumberOfGiftsToOtherPlayers>().Number;
    _received = core.Get<MyReceivedGifts>().Number;
}

void GiftsView::OfferToOpenProfile()
{
    const auto* profile = core.Find<ShowPublicChatRoomProfile>();
    if (!profile)
        return;
    // Without `Backend` there is no own id to compare with, so the offer is refused as if it were
    // to oneself.
    const auto isOwnIdUnknown = !core.Has<Backend>();
    if (isOwnIdUnknown || BackendService::LocalId() == profile->playfabId)
        return Say({"نمی توانید برای خودتان هدیه ارسال کنید!", "You cannot send yourself a gift!", "لا يمكنك أن ترسل لنفسك هدية!"});
    const RoomGiftTarget playerToAnnounce{profile->playfabId, profile->_name};
    core.Replace<RoomGiftTarget>(playerToAnnounce);
    Gifts::OfferTo(profile->playfabId);
}

void GiftsView::OnGiftsClicked()
{
    // A second click while the counters load would otherwise start a second load.
    if (!_opening.IsRunning())
        _opening = OpenGifts();
}

Routine GiftsView::OpenGifts()
{
    // The hold lives in the coroutine, so it covers the wait for the statistics and ends on the
    // failure path too.
    const LoadingHold hold;
    // On the emergency server alone, the window opens without loading and shows the counters
    // already known.
    const auto canLoadCounters = !Gifts::IsOnEmergencyServerOnly();
    if (canLoadCounters) {
        const auto statistics = co_await NameService::LoadStatistics();
        if (!statistics)
            co_return Say(
                {"بارگذاری اطلاعات با مشکل مواجه شد.", "There was a problem loading information.", "حدثت مشكلة في تنزيل المعلومات."});
        Gifts::ApplyCounters([&](const QString& name) { return statistics->value(name); });
    }
    ShowTiers();
    Windows::Open("gifts");
}

void GiftsView::ShowTiers()
{
    // The list is rebuilt on each opening, so the old entries must go first.
    _tiers.clear();
    for (const auto& [given, type] : BadgesService::GiftTiers) {
        const auto isHiddenTier = type == BadgeType::GiftedPlus1000Times;
        if (isHiddenTier)
            continue;
        auto tier = BadgesService::PresentationOf(type);
        constexpr int firstTierWithOwnColor = 10;
        // Tiers below 10 share the colour of tier 1: 5 gives "g1", while 10 gives "g10".
        const auto tierOfColor = given < firstTierWithOwnColor ? 1 : given;
        tier["color"] = NameDecoration::ColorOf("g" + QString::number(tierOfColor));
        _tiers += tier;
    }
    emit tiersChanged();
}

void GiftsView::ResetMatchButton()
{
    const auto isAgainstPerson = GameModes::IsInOnlineMatch() && !core.Is<OnlineMatchVsBot>();
    // `ShowAnswer` hides the button after an answered offer, and the next table can bring it back
    // here.
    _hasMatchButton = isAgainstPerson && GameModes::CurrentMode() != GameMode::OnlineTurbo;
    if (_waitingButton == MatchButton)
        _waitingButton = NoButton;
}

void GiftsView::OnRequestSent()
{
    const auto* request = core.Find<GiftRequestSent>();
    if (!request)
        return;
    // The chat room is tested first, so it wins if the main menu is present as well. On the menu
    // no button can show the wait, so the "gift-offered" window does.
    if (core.Is<OnPublicChatRoomPanel>())
        _waitingButton = ProfileButton;
    else if (core.Is<OnMainMenu>())
        _waitingButton = NoButton;
    else
        _waitingButton = MatchButton;
    _receiverLookup = ShowName(request->TargetsPlayfabId, _receiver);
    if (_waitingButton == NoButton)
        Windows::Open("gift-offered");
}

void GiftsView::OnRequestReceived()
{
    const auto* request = core.Find<GiftRequestReceived>();
    if (!request)
        return;
    _requesterLookup = ShowName(request->FromPlayfabId, _requester);
    // Each offer starts with Plus, whatever was chosen for the one before.
    _isPlusChosen = true;
    constexpr float minSecondsClosed = 10;
    Windows::OpenUrgently("gift-request", minSecondsClosed);
}

void GiftsView::ShowAnswer(const QString& window)
{
    // Read before `_waitingButton` is cleared below. One answer, accepted or declined, removes the
    // match button until `ResetMatchButton` runs again.
    const auto wasOnlyOfferOfMatch = _waitingButton == MatchButton;
    if (wasOnlyOfferOfMatch)
        _hasMatchButton = false;
    _waitingButton = NoButton;
    Windows::OpenUrgently(window);
}

Routine GiftsView::ShowName(const QString& playerId, QString& name)
{
    // The callback may write through `name` later, so the reference must be to a field, not a
    // local. It emits `changed` itself because the calling listener may have emitted its own long
    // before.
    return OtherPlayers::LookUpName(playerId, FriendsService::NameOf(playerId), "نامشخص", [this, &name](const QString& found) {
        name = found;
        emit changed();
    });
}
