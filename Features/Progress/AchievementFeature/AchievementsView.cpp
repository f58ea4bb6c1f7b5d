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
        _sortedIndices.push_back(achievement.Index);
    SortOutGrantedAchievementsGrid();
    Listen<Added<GrantAchievment>>(core, [this] { SortOutGrantedAchievementsGrid(); });
    Listen<Added<CurrentProgress>>(game, [this](GameEntity entity) {
        const auto [id, value] = entity.Get<CurrentProgress>();
        OnCurrentProgress(id, value);
    });
    _movingToTop = MoveChristmasToTop();
}

/// Updates the progress of an achievement. Once it has reached `ProgressCap`, it no longer changes, even if the value drops.
void AchievementsView::OnCurrentProgress(int id, int value)
{
    const auto* achievement = AchievementService::Find(id);
    if (!achievement || _progressByIndex.value(id) >= achievement->ProgressCap)
        return;
    _progressByIndex[id] = value;
    _isStale = true;
}

/// Moves the granted achievements to the front without changing their order. The others follow in the order of the catalogue.
void AchievementsView::SortOutGrantedAchievementsGrid()
{
    const auto firstNotGranted = std::stable_partition(_sortedIndices.begin(), _sortedIndices.end(), AchievementService::IsGranted);
    const auto positionInCatalogue = AchievementService::Find;
    std::ranges::sort(firstNotGranted, _sortedIndices.end(), {}, positionInCatalogue);
    _isStale = true;
}

/// Moves the achievement "Secret Santa" to the top of the list shortly after the application starts, at any time of the year. The list is
/// sorted again as soon as the player gets another achievement.
Routine AchievementsView::MoveChristmasToTop()
{
    co_await Seconds(0.3f);
    constexpr int secretSanta = 80;
    std::stable_partition(_sortedIndices.begin(), _sortedIndices.end(), [](int index) { return index == secretSanta; });
    _isStale = true;
}

void AchievementsView::Update()
{
    if (!_isShown || !_isStale)
        return;
    _isStale = false;
    QList<QVariantMap> rows;
    for (const auto index : _sortedIndices) {
        const auto& achievement = *AchievementService::Find(index);
        const auto isGranted = AchievementService::IsGranted(index);
        if (achievement.IsUnlisted && !isGranted)
            continue;
        const auto progress = _progressByIndex.value(index);
        const auto showsProgressBar = !isGranted && progress < achievement.ProgressCap;
        auto row = RowOf(achievement);
        row["progress"] = progress;
        row["cap"] = showsProgressBar ? achievement.ProgressCap : 0;
        rows.append(row);
    }
    _achievements.Show(rows);
    _granted = AchievementService::CountGranted();
    emit changed();
}
