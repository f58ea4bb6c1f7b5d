#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/InviteToChatroomView.h"

#include "Features/Chat/ChatRoomFeature/PublicChatRoomView.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"

void InviteToChatroomView::Start()
{
    Listen<Added<InviteToChatroom>>(core, [this] { _invitation = Invite(); });
    Listen<Added<AddPlusMemberShipForInviteNewPlayer>>(core, [this] {
        _invitation.Stop();
        _days = core.Get<AddPlusMemberShipForInviteNewPlayer>().day;
        emit changed();
        Windows::Interrupt("chat-room-gift");
    });
}

void InviteToChatroomView::GiveGift()
{
    PublicChatRoomView::instance().OnRoomClicked();
}

Routine InviteToChatroomView::Invite()
{
    if (const auto* offer = core.Find<GivingGiftsToNewPlayer>())
        _days = offer->giftGivenDaysNumber;
    emit changed();
    // The win that brings it is still being shown.
    co_await Until(Windows::IsMenuFree);
    Windows::Open("chat-room-invitation");
}
