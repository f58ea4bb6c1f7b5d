/*
 * Handles the fee for the public room. The component `AlreadyPaidPublicChatRoomEntry` records that
 * the entry is paid; it is set at the start and after a payment, and adding it also writes the
 * preference.
 */
#include "Engine/Preferences.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"

static void CountEntryAsPaidSystem()
{
    core.Set<AlreadyPaidPublicChatRoomEntry>();
}

static void SavePaidEntrySystem()
{
    Preferences::Set("HasPayedPublicChatEntry", 1);
}

static void PayForEntrySystem()
{
    // The price comes with the title data, so until that has been read there is nothing to charge
    // and the player is told that the connection is missing.
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    if (ChatBan::IsActive()) {
        Say(ChatBan::Notice, 5);
    } else if (!settings) {
        core.Set<NoInternet>();
    } else if (core.Get<Credit>().Value < settings->Entry) {
        core.Create<NotEnoughCredit>();
    } else if (!core.Is<AlreadyPaidPublicChatRoomEntry>()) {
        // Marking the entry as paid together with the charge keeps a second click from charging
        // again.
        core.Create<IncreaseCredit>(-settings->Entry);
        core.Set<AlreadyPaidPublicChatRoomEntry>();
        core.Create<OnPublicChatRoomPanelClicked>();
    }
}

RoomFeeMiniFeature::RoomFeeMiniFeature() : Feature("RoomFeeMiniFeature")
{
    AtStart<CountEntryAsPaidSystem>();
    React<Added<AlreadyPaidPublicChatRoomEntry>, SavePaidEntrySystem>();
    React<Added<OnPublicChatRoomFeePaymentClicked>, PayForEntrySystem>();
}
