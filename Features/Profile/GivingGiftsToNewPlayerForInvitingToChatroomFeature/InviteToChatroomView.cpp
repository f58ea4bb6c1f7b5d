/*
 * Shows the invitation when `InviteToChatroom` appears, then swaps it for the gift window once the
 * membership is granted. `GiveGift` only opens the room; the gift itself comes back as an event.
 */
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/InviteToChatroomView.h"

#include "Features/Chat/ChatRoomFeature/PublicChatRoomView.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"

void InviteToChatroomView::Start()
{
    Listen<Added<InviteToChatroom>>(core, [this] { Invite(); });
    Listen<Added<AddPlusMemberShipForInviteNewPlayer>>(core, [this] {
        Windows::Close("chat-room-invitation");
        // The offer is destroyed when the gift is granted, so the days come from the event's own
        // component.
        _days = core.Get<AddPlusMemberShipForInviteNewPlayer>().day;
        emit changed();
        Windows::OpenUrgently("chat-room-gift");
    });
}

void InviteToChatroomView::GiveGift()
{
    PublicChatRoomView::instance().OnRoomClicked();
}

void InviteToChatroomView::Invite()
{
    if (const auto* offer = core.Find<GivingGiftsToNewPlayer>())
        _days = offer->giftGivenDaysNumber;
    emit changed();
    // Wait for the menu, because the match result is still on the screen.
    Windows::OpenWhenMenuIsFree("chat-room-invitation");
}
