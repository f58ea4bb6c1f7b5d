#include "Features/Progress/AchievementFeature/AchievementsView.h"

#include "Features/Progress/AchievementFeature/AchievementRewards.h"
#include "Features/Progress/AchievementFeature/Components.h"

QVariantMap AchievementsView::RowOf(const AchievementUi& achievement)
{
    return {
        {"id", achievement.Index},
        {"icon", QUrl(QString("qrc:/Assets/Achievements/achievement-%1.svg").arg(achievement.Index))},
        {"title", achievement.Title.ToVariant()},
        {"instruction", achievement.Instruction.ToVariant()},
        {"rewardPicture", AchievementRewards::PictureOf(achievement)},
        {"reward", AchievementRewards::CaptionOf(achievement).ToVariant()},
        {"isGranted", AchievementService::IsGranted(achievement.Index)},
        {"date", AchievementService::GrantDateOf(achievement.Index)},
    };
}

void AchievementsView::Start()
{
    for (const auto& achievement : AchievementService::AchievementUiList)
        _order.push_back(achievement.Index);
    SortOutGrantedAchievementsGrid();
    Listen<Added<GrantAchievment>>(core, [this] { SortOutGrantedAchievementsGrid(); });
    Listen<Added<CurrentProgress>>(game, [this](GameEntity entity) {
        const auto [id, value] = entity.Get<CurrentProgress>();
        OnCurrentProgress(id, value);
    });
    _featuring = FeatureChristmas();
}

/// A bar that was full once stays so.
void AchievementsView::OnCurrentProgress(int id, int value)
{
    const auto* achievement = AchievementService::Find(id);
    if (!achievement || _progress.value(id) >= achievement->ProgressCap)
        return;
    _progress[id] = value;
    _isStale = true;
}

/// The granted ones keep their order; the others follow in that of the catalogue.
void AchievementsView::SortOutGrantedAchievementsGrid()
{
    const auto others = std::stable_partition(_order.begin(), _order.end(), AchievementService::IsGranted);
    std::ranges::sort(others, _order.end(), {}, AchievementService::Find);
    _isStale = true;
}

/// Puts the Christmas achievement at the head of the list, until the next one is granted.
Routine AchievementsView::FeatureChristmas()
{
    co_await Seconds(0.3f);
    std::stable_partition(_order.begin(), _order.end(), [](int index) { return index == 80; });
    _isStale = true;
}

void AchievementsView::Update()
{
    if (!_isShown || !std::exchange(_isStale, false))
        return;
    QList<QVariantMap> rows;
    for (const auto index : _order) {
        const auto& achievement = *AchievementService::Find(index);
        const auto isGranted = AchievementService::IsGranted(index);
        if (achievement.IsUnlisted && !isGranted)
            continue;
        auto row = RowOf(achievement);
        row["progress"] = _progress.value(index);
        row["cap"] = isGranted || _progress.value(index) >= achievement.ProgressCap ? 0 : achievement.ProgressCap;
        rows.append(row);
    }
    _achievements.Show(rows);
    _granted = AchievementService::CountGranted();
    emit changed();
}
