/*
 * Takes a new player from their first wins to a gifted Plus membership. Title data and statistics
 * together produce the `GivingGiftsToNewPlayer` offer, the win that reaches its target sets
 * `InviteToChatroom`, and entering the chat room while both exist grants the membership and uses
 * up the offer. Apart from that, visits after an invitation are counted in a preference, which
 * outlives the session, and sent to analytics.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsOutlet.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

/// The preference that counts visits to the chat room after the invitation. Only the first visit in a session counts.
constexpr auto visitsKey = "InviteToChatroom";
constexpr int maxVisitsReported = 10;

/// Reads the offer for new players from the title data. The account's statistics must have arrived, because the number of wins shows
/// whether the player is new.
void CreateGitfToNewPlayerWhenTitleDataSystem(CoreEntity backend)
{
    const auto winsAndGiftedDays = backend.Get<TitleData>().value.value("GivingGiftsToNewPlayerForInvitingToChatroom");
    Fields fields(winsAndGiftedDays);
    const GivingGiftsToNewPlayer offer{.winsNumberToGetPrize = fields.Number(0), .giftGivenDaysNumber = fields.Number(1)};
    const auto* won = core.Holder<Statistic>().Find<OnlineGameWon>();
    // With a target of 5, an account with 4 wins is new and one with 5 is not. A missing statistic
    // counts as not new.
    const auto isNewPlayer = won && won->value < offer.winsNumberToGetPrize;
    if (fields.AreValid() && isNewPlayer)
        core.Replace<GivingGiftsToNewPlayer>(offer);
}

void LogInvitationEvenInDebugMode()
{
    if (AnalyticsOutlet::Exists())
        AnalyticsOutlet::instance().Sink.Log("CRI_Req", Json::Object());
}

void CreateInviteToChatroomWhenOnlineGameWonSystem(CoreEntity statistic)
{
    const auto* offer = core.Find<GivingGiftsToNewPlayer>();
    // Only the win that lands on the target counts: with a target of 5, the fifth win invites and
    // the sixth doesn't.
    const auto hasJustWonEnough = offer && statistic.Get<OnlineGameWon>().value == offer->winsNumberToGetPrize;
    if (!hasJustWonEnough || core.Is<InviteToChatroom>())
        return;
    core.Set<InviteToChatroom>();
    // This also creates the key, which marks the player as invited in later sessions.
    Preferences::Set(visitsKey, 0);
    LogInvitationEvenInDebugMode();
}

void GrantOfferWhenOnPublicChatRoomPanelSystem()
{
    const auto* offer = core.Find<GivingGiftsToNewPlayer>();
    if (!offer || !core.Is<InviteToChatroom>())
        return;
    // The days are copied first, because `offer` points to the component destroyed below.
    const BoughtPlusMemberShip grantedMembership{offer->giftGivenDaysNumber};
    const AddPlusMemberShipForInviteNewPlayer shownGift{offer->giftGivenDaysNumber};
    core.Create<BoughtPlusMemberShip>(grantedMembership);
    core.Replace<AddPlusMemberShipForInviteNewPlayer>(shownGift);
    // Without the offer, entering the room again grants nothing.
    core.Destroy<GivingGiftsToNewPlayer>();
    AnalyticsService::LogEvent("CRI_Acc");
}

void SaveNumberOfReturnWhenInviteToChatroomSystem()
{
    const auto isCountedInThisRun = core.Is<CRI_RetNum>();
    if (isCountedInThisRun)
        return;
    core.Set<CRI_RetNum>();
    const auto wasInvited = Preferences::Has(visitsKey);
    if (!wasInvited)
        return;
    // The invitation stored 0, so the first counted visit logs "1" and the tenth "10". The
    // eleventh is stored but not logged.
    const auto visits = Preferences::Int(visitsKey) + 1;
    Preferences::Set(visitsKey, visits);
    if (visits <= maxVisitsReported)
        AnalyticsService::LogEvent("CRI_Ret", {{QString::number(visits), 1}});
}

struct GivingGiftsToNewPlayerForInvitingToChatroomFeature : Feature {
    GivingGiftsToNewPlayerForInvitingToChatroomFeature() : Feature("GivingGiftsToNewPlayerForInvitingToChatroomFeature")
    {
        React<Added<TitleData, PlayerStatistics>, CreateGitfToNewPlayerWhenTitleDataSystem>(Holding<Backend, TitleData, PlayerStatistics>);
        React<Added<OnlineGameWon>, CreateInviteToChatroomWhenOnlineGameWonSystem>();
        React<Added<OnPublicChatRoomPanel>, GrantOfferWhenOnPublicChatRoomPanelSystem>();
        React<Added<OnPublicChatRoomPanel>, SaveNumberOfReturnWhenInviteToChatroomSystem>();
    }
};

const AllFeature::Registration<GivingGiftsToNewPlayerForInvitingToChatroomFeature> registration;

} // namespace
