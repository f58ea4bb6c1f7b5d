/*
 * Drives the chat room's buttons and page from state in the `core` and `game` contexts. Its
 * properties are read directly from components, so `Start` turns changes of those components into
 * the one signal `changed`. Opening the page marks the panel as open, clears the unread count, and
 * may show an advert, whose outcome is reported to analytics. The match button is the exception:
 * it has its own flag, which follows the cards in play.
 */
#include "Features/Chat/ChatRoomFeature/PublicChatRoomView.h"

#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/CardsFeature/Components.h"

void PublicChatRoomView::Start()
{
    Listen<Added<ChatRoomNotification>, Added<PublicChatRoomTitleData>, Added<ChatRoomLoading>, Removed<ChatRoomLoading>,
        Added<LockedPanels>, Removed<LockedPanels>, Added<OnMainMenu>, Removed<OnMainMenu>,
        Added<SettingAcceptsGameInvitationsFromChatRoom>, Removed<SettingAcceptsGameInvitationsFromChatRoom>>(
        core, [this] { emit changed(); });
    Listen<Added<InDeckCard>>(game, [this](GameEntity card) {
        // The card at position 0 stands for the whole deck, so a shuffle causes one update instead
        // of one per card.
        const auto isDeckNew = card.Get<InDeckCard>().DeckPos == 0;
        if (isDeckNew)
            UpdateMatchButton();
    });
    Listen<Added<InHandCard>>(game, [this] {
        // Once the button is enabled, further cards need no recount until the next deck arrives.
        if (!_isMatchButtonEnabled)
            UpdateMatchButton();
    });
    emit changed();
}

void PublicChatRoomView::UpdateMatchButton()
{
    constexpr int cardsInOneHand = 4;
    // One full hand has 4 cards, so a fifth card in hand shows that the second hand is being
    // dealt.
    const auto areBothHandsDealt = game.Count<InHandCard>() > cardsInOneHand;
    _isMatchButtonEnabled = areBothHandsDealt;
    emit changed();
}

void PublicChatRoomView::OnRoomClicked() const
{
    // The Plus test comes before the passcode, so a player who may not enter from a match isn't
    // asked for it.
    if (!IsOnMenu() && !core.Is<PlusAccount>())
        Say({"ورود به چت روم از درون بازی، فقط برای مشترکین پلاس ممکن است",
                "Entering the chat room from within the game is only possible for Plus subscribers",
                "الدخول إلى غرفة الدردشة من داخل اللعبة ممكن فقط للمشتركين"},
            {.Seconds = 4});
    else if (IsLocked())
        core.Create<ShowPasswordPanel>(PasscodeGuards::ChatRoom);
    else
        core.Create<OnPublicChatRoomPanelClicked>();
}

void PublicChatRoomView::OnExitChatRoomClicked()
{
    PhotonChatService::LeavePublicRoom();
}

void PublicChatRoomView::OnOpening()
{
    core.Set<OnPublicChatRoomPanel>();
    core.Replace<ChatRoomNotification>(0);
    AnalyticsService::SendCustomEvent("ChatRoomAd_Open");
    const auto adOutcome = ShowAdIfDueAndReturnOutcome();
    AnalyticsService::SendCustomEvent("ChatRoomAd_" + adOutcome);
}

QString PublicChatRoomView::ShowAdIfDueAndReturnOutcome()
{
    if (!IsOnMenu())
        return "FromIngame";
    if (core.Has<PlusMembershipExpirationTime>())
        return "Plus";
    // Visits from a match or with Plus return earlier and don't use up the first visit. For
    // others, successive visits from the menu give "FirstTime", "Played" and then "AlreadyWatched"
    // for as long as this object exists.
    if (isFirstVisit) {
        isFirstVisit = false;
        return "FirstTime";
    }
    if (hasSeenOneAd)
        return "AlreadyWatched";
    hasSeenOneAd = true;
    AdvertisementService::ShowBannerAd();
    return "Played";
}

void PublicChatRoomView::OnClosing()
{
    core.Set<OnPublicChatRoomPanel>(false);
}
