#include "Features/Progress/WeeklyMMR_V2Feature/WeeklyMMRRewardView.h"

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/WeeklyRewards.h"

static QVariantMap RewardRow(const Words& place, int placement, const QString& name = {})
{
    const auto reward = WeeklyRewards::Of(placement).value_or(WeeklyRewards::Reward{});
    return {{"id", place.English}, {"place", place.ToVariant()}, {"name", name}, {"isGems", reward.IsGems}, {"amount", reward.Amount}};
}

static Words PlacesOf(int placement)
{
    const Words several{"%1 تا %2", "%1–%2", "%1 إلى %2"};
    return placement == 4 ? several.Arg(4).Arg(10)
        : placement == 5  ? several.Arg(11).Arg(100)
                          : Words::Untranslated(QString::number(placement));
}

static QString NameAt(int position)
{
    const auto* board = core.Find<CurrentLeaderboardBrowsingPage>();
    if (!board || board->Page != LeaderboardBrowsingPage::WeeklyMMR_V3)
        return {};
    return board->OthersResult.Leaderboard.value(position - 1).DisplayName;
}

void WeeklyMMRRewardView::Start()
{
    Listen<Added<WeeklyMMRRewardMessage>, Added<WeeklyMMRPositionOnServer>, Removed<WeeklyMMRPositionOnServer>,
        Added<CurrentLeaderboardBrowsingPage>>(core, [this] { Show(); });
    Listen<Added<WeeklyRewardPaid>>(core, [this](CoreEntity reward) {
        const auto placement = reward.Get<WeeklyRewardPaid>().Placement;
        _paid = RewardRow(PlacesOf(placement), placement);
        emit paidChanged();
        Windows::OpenWhenMenuIsFree("weekly-reward");
    });
}

void WeeklyMMRRewardView::Show()
{
    if (!core.Has<WeeklyMMRRewardMessage>())
        return;
    const auto rowAt = [](int position, const QString& name) {
        return RewardRow(Words::Untranslated(QString::number(position)), WeeklyRewards::PlacementOf(position), name);
    };
    QList<QVariantMap> places;
    for (int position = 1; position <= 10; ++position)
        places << rowAt(position, NameAt(position));
    _places.Show(places << RewardRow(PlacesOf(5), 5));
    const auto* position = core.Find<WeeklyMMRPositionOnServer>();
    _mine.Show(position ? QList{rowAt(position->value, {})} : QList<QVariantMap>());
}
