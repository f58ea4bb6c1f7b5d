/*
 * Builds the rows of the weekly reward list from whatever `core` holds at the moment. Every event
 * about the reward table, the player's rank or the browsed leaderboard leads to a full rebuild in
 * `ShowRewards`, so these can arrive in any order. A paid reward takes a separate path: it is
 * copied into `_paid`, and then its window is requested.
 */
#include "Features/Progress/WeeklyMMR_V2Feature/WeeklyMMRRewardView.h"

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/WeeklyRewards.h"

static QVariantMap RewardRow(const Words& place, int placement, const QString& name = {})
{
    // A placement without a valid entry still gives a row, with an amount of 0.
    const auto reward = WeeklyRewards::RewardFor(placement).value_or(WeeklyRewards::Reward{});
    return {{"id", place.English}, {"place", place.ToVariant()}, {"name", name}, {"isGems", reward.IsGems}, {"amount", reward.Amount}};
}

static Words PositionsOf(int placement)
{
    // Placement 4 becomes "4–10" and placement 5 becomes "11–100". Placements 1 to 3 equal their
    // ranks, so the number itself is the label.
    const Words range{"%1 تا %2", "%1–%2", "%1 إلى %2"};
    if (placement == WeeklyRewards::FourthToTenth)
        return range.Arg(4).Arg(10);
    if (placement == WeeklyRewards::EleventhToHundredth)
        return range.Arg(11).Arg(100);
    return Words::Untranslated(QString::number(placement));
}

static QString NameAt(int position)
{
    const auto* board = core.Find<CurrentLeaderboardBrowsingPage>();
    // The player may be browsing a different leaderboard, whose names don't belong in this list.
    if (!board || board->Page != LeaderboardBrowsingPage::WeeklyMMR_V3)
        return {};
    // Ranks start at 1 and the list at 0. `value` returns a default entry beyond the end, so a
    // board with fewer than ten players needs no check.
    return board->OthersResult.Leaderboard.value(position - 1).DisplayName;
}

void WeeklyMMRRewardView::Start()
{
    // The removal of the rank matters too: it is destroyed when a new week begins, and the
    // player's own row must then disappear.
    Listen<Added<WeeklyMMRRewardMessage>, Added<WeeklyMMRPositionOnServer>, Removed<WeeklyMMRPositionOnServer>,
        Added<CurrentLeaderboardBrowsingPage>>(core, [this] { ShowRewards(); });
    Listen<Added<WeeklyRewardPaid>>(core, [this](CoreEntity reward) {
        const auto placement = reward.Get<WeeklyRewardPaid>().Placement;
        // `WeeklyRewardPaid` only lives for one frame, so the window reads this copy, which is set
        // before the window is requested.
        _paid = RewardRow(PositionsOf(placement), placement);
        emit paidChanged();
        Windows::OpenWhenMenuIsFree("weekly-reward");
    });
}

static QVariantMap RewardRowAt(int position, const QString& name = {})
{
    // The label is the exact rank, but the reward is that of its group: rank 7 shows "7" with the
    // reward of placement 4.
    return RewardRow(Words::Untranslated(QString::number(position)), WeeklyRewards::PlacementOf(position), name);
}

void WeeklyMMRRewardView::ShowRewards()
{
    if (!core.Has<WeeklyMMRRewardMessage>())
        return;
    constexpr int placesWithOwnRow = 10;
    QList<QVariantMap> places;
    for (int position = 1; position <= placesWithOwnRow; ++position)
        places << RewardRowAt(position, NameAt(position));
    places << RewardRow(PositionsOf(WeeklyRewards::EleventhToHundredth), WeeklyRewards::EleventhToHundredth);
    _places.Show(places);
    const auto* myPosition = core.Find<WeeklyMMRPositionOnServer>();
    // Without a rank, the empty list clears a row shown earlier.
    _mine.Show(myPosition ? QList{RewardRowAt(myPosition->value)} : QList<QVariantMap>());
}
