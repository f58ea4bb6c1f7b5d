/*
 * Keeps the badges of the player and the opponent in step with the events that earn them. The
 * constructor of `BadgesFeature` connects each event, such as new back end data, gifts or a
 * membership, to a system that marks outdated badges as `Destroyed` or creates new ones with
 * `GiveBadge`. Badges are entities, told apart by type and owner. For a match, this device sends
 * the names of the player's badges and builds the opponent's badges from the message it receives.
 * Against the computer, the opponent's badge is chosen here instead.
 */
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"
#include "Features/Profile/GiftsFeature/Components.h"

namespace {

using BadgesService::FindBadge;
using BadgesService::GiveBadge;

// Badges of the opponent

void RemoveOpponentBadges()
{
    for (const auto badge : BadgesService::BadgesOf(BadgeOwner::Opponent))
        badge.Set<Destroyed>();
}

void SendMyBadgeDataWithGameStartSystem()
{
    // The names are joined by "-" and the receiver splits them there, so no badge name may contain
    // that character. Without badges the message is empty, which still makes the receiver remove
    // the old ones.
    QStringList names;
    for (const auto badge : BadgesService::BadgesOf(BadgeOwner::Self))
        names += BadgesService::NameOf(badge.Get<Badge>().Type);
    core.Create<SendOnlineMessage>(OpCodes::BadgeData, names.join('-'));
}

void CreateOpponentBadgeDataWithOnlineMessageReceivedSystem(const std::vector<CoreEntity>& messages)
{
    // Runs once, before the loop over all messages. Inside the loop, it would remove the badges
    // that an earlier message has just given.
    RemoveOpponentBadges();
    for (const auto message : messages)
        for (const auto& word : message.Get<OnlineMessageReceived>().Message.split('-', Qt::SkipEmptyParts))
            if (const auto type = BadgesService::TypeOf(word); type && !FindBadge(*type, BadgeOwner::Opponent))
                GiveBadge(*type, BadgeOwner::Opponent);
}

/// At expensive tables for quick matches, gives the computer the badge of a Plus member, so that it looks like a typical player there.
void CreateOpponentBadgeDataWithVsBotOnlineMatchSystem()
{
    // Comes before the check of the table, so that badges of the previous opponent disappear at
    // cheap tables too.
    RemoveOpponentBadges();
    constexpr int highestUsualFee = 10000;
    const auto isQuickMatch = GameModes::CurrentMode() == GameMode::OnlineQuickMatch;
    // `CurrentTable` is read only in a quick match, thanks to the order of the `&&`. A fee of
    // exactly 10000 doesn't count as expensive.
    const auto isExpensive = isQuickMatch && core.Get<CurrentTable>().table->EntryCoin > highestUsualFee;
    if (!isExpensive)
        return;
    const auto isLongMembership = Random::Int(0, 1) == 1;
    GiveBadge(isLongMembership ? BadgeType::PlusAccount3Months : BadgeType::PlusAccount1Month, BadgeOwner::Opponent);
}

// Badges of the player

void CreateSelfWeeklyTop3System()
{
    constexpr int firstPlace = 0, placesWithBadge = 3, highestPointsWithoutBadge = 30;
    // Asks for three entries from the top. The answer comes in a callback, so the badge appears
    // later. A score of 30 earns nothing, even in first place, and 31 is enough.
    BackendStatisticService::GetLeaderboard({"WeeklyMMR_V3", firstPlace, placesWithBadge}, [](const PlayFab::GetLeaderboardResult& best) {
        for (const auto& entry : best.Leaderboard)
            if (entry.PlayFabId == BackendService::LocalId() && entry.StatValue > highestPointsWithoutBadge)
                GiveBadge(BadgeType::WeeklyTop3);
    });
}

void CreateSelfAdminBadgeSystem(CoreEntity backend)
{
    // The user data can arrive more than once, so both badges are given only if the player doesn't
    // have them yet.
    const auto& data = backend.Get<UserData>().value;
    if (data.contains("Moderator") && !FindBadge(BadgeType::Moderator)) {
        GiveBadge(BadgeType::Moderator);
        core.Set<Moderator>();
    }
    if (data.contains("Tester") && !FindBadge(BadgeType::LegendaryTester))
        GiveBadge(BadgeType::LegendaryTester);
}

void CreateSelfGiftsBadgeSystem(CoreEntity counter)
{
    const auto given = counter.Get<MyNumberOfGiftsToOtherPlayers>().Number;
    std::optional<BadgeType> reached;
    // Removes the badge of each tier and remembers the last one reached, so the player keeps one
    // gift badge at most. This needs tiers in ascending order: if they began at 10 and 50 gifts,
    // 60 gifts would reach both and earn the second.
    for (const auto& tier : BadgesService::GiftTiers) {
        FindBadge(tier.Type).Set<Destroyed>();
        if (given >= tier.Given)
            reached = tier.Type;
    }
    if (reached)
        GiveBadge(*reached);
}

void GivePlusBadge(bool isLong)
{
    GiveBadge(isLong ? BadgeType::PlusAccount3Months : BadgeType::PlusAccount1Month);
}

void CreateSelfPlusBadgeWithPlusSystem()
{
    // Without an expiration time, the badges stay as they are.
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    if (!end)
        return;
    constexpr int daysOfOneMonth = 30;
    const auto isLong = end->ExpirationDate.DaysBetween(VlDateTime::Now()) > daysOfOneMonth;
    // Keeps the long badge when a long membership nears its end: with 20 days left, a player who
    // already has that badge gets it again instead of the one for a month.
    const auto earnedLongBadge = FindBadge(BadgeType::PlusAccount3Months);
    GivePlusBadge(isLong || earnedLongBadge);
}

void CreateSelfPlusBadgeSystem()
{
    // Both badges go before the check, so that a membership that has ended leaves none behind.
    FindBadge(BadgeType::PlusAccount1Month).Set<Destroyed>();
    FindBadge(BadgeType::PlusAccount3Months).Set<Destroyed>();
    if (!core.Is<PlusAccount>())
        return;
    const QStringList productsOfLongMemberships{"201", "202", "204", "205"};
    // One matching product anywhere in the saved purchases is enough. "7-202-3" counts as a long
    // membership, although 202 isn't the last entry.
    const auto purchases = Preferences::Text(PrefsKeys::PurchasesKey).split('-');
    const auto isLongMembership = [&](const QString& product) { return productsOfLongMemberships.contains(product); };
    GivePlusBadge(std::ranges::any_of(purchases, isLongMembership));
}

void CreateSelfSpecialPersonAndChatModeratorBadgeSystem(CoreEntity backend)
{
    const auto& data = backend.Get<UserData>().value;
    // The badge's name is also its key in the user data, and the value stored there goes along
    // with the badge.
    for (const auto type : {BadgeType::SpecialPerson, BadgeType::SeasonsLegend}) {
        const auto key = BadgesService::NameOf(type);
        if (data.contains(key))
            GiveBadge(type, BadgeOwner::Self, data[key]);
    }
    // A missing entry, or one that isn't a number, reads as 0. The level must match one of the two
    // values exactly, so a level above 3 isn't enough by itself.
    const auto moderatorLevel = data.value("ChatModerator").toInt();
    constexpr int levelWithBadge = 3;
    const auto hasModeratorBadge = moderatorLevel == levelWithBadge || moderatorLevel == BadgesService::ModeratorOnTrial;
    if (hasModeratorBadge)
        GiveBadge(BadgeType::ChatModerator);
}

void CreateChatroomLevelBadgeSystem(CoreEntity holder)
{
    // The badge carries the level as text, so a new level needs a new badge. Level 0 leaves the
    // player without one.
    FindBadge(BadgeType::ChatroomMaster).Set<Destroyed>();
    if (const auto level = holder.Get<ChatroomLevel>().value; level > 0)
        GiveBadge(BadgeType::ChatroomMaster, BadgeOwner::Self, QString::number(level));
}

void CreateTestBadgesSystem()
{
    // Create the test badges after a delay. At the start, the gift and Plus badges are updated, which removes those that the player hasn't
    // earned.
    if (GameController::instance().IsDebugMode && Configuration::IsOn("Debug/TestBadges"))
        GameController::DoActionWithDelay(0.1f, BadgesService::Test_CreateAllBadges);
}

struct BadgesFeature : Feature {
    BadgesFeature() : Feature("BadgesFeature")
    {
        constexpr Unfiltered evenIfItsEntityIsDestroyed;
        AtStart<CreateTestBadgesSystem>();
        React<Added<SearchStep>, SendMyBadgeDataWithGameStartSystem>(IsWaitingForCards);
        React<Added<OnlineMessageReceived>, CreateOpponentBadgeDataWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::BadgeData>);
        React<Added<OnlineMatchVsBot>, CreateOpponentBadgeDataWithVsBotOnlineMatchSystem>();
        React<Added<OnMainMenu>, RemoveOpponentBadges>();
        React<Added<BackendId>, CreateSelfWeeklyTop3System>();
        React<Added<UserData>, CreateSelfAdminBadgeSystem>(Holding<Backend, UserData>);
        React<Added<MyNumberOfGiftsToOtherPlayers>, CreateSelfGiftsBadgeSystem>();
        // When a membership starts, its expiration date decides the badge. After purchases and
        // when the membership ends, the system that reads the saved products decides instead.
        React<Added<PlusAccount>, CreateSelfPlusBadgeWithPlusSystem>();
        React<Added<TotalShopPurchasesInIRT>, CreateSelfPlusBadgeSystem>();
        // The entity that held `PlusAccount` may be gone when this runs, and the badges must be
        // removed even then.
        React<Removed<PlusAccount>, CreateSelfPlusBadgeSystem>(evenIfItsEntityIsDestroyed);
        React<Added<UserData>, CreateSelfSpecialPersonAndChatModeratorBadgeSystem>(Holding<Backend, UserData>);
        React<Added<ChatroomLevel>, CreateChatroomLevelBadgeSystem>();
    }
};

// Constructing this object registers the feature, so no other code has to name it.
const AllFeature::Registration<BadgesFeature> registration;

} // namespace
