/*
 * Looks up achievements in the catalogue and reads their grants from the preferences, where the
 * mere presence of a key means granted. `ReportProgress` turns a count into a request, which
 * `AchievementFeature` then grants or drops.
 */
#include "Features/Progress/AchievementFeature/AchievementService.h"

#include "Engine/Preferences.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/AchievementFeature/Components.h"

namespace AchievementService {

std::vector<AchievementUi> AchievementUiList = WholeCatalogue();

const AchievementUi* Find(int index)
{
    // The result points into the vector, so changing the vector's size may invalidate it.
    // `AchievementsView` also sorts by these addresses to get the catalogue order.
    const auto found = std::ranges::find(AchievementUiList, index, &AchievementUi::Index);
    return found == AchievementUiList.end() ? nullptr : &*found;
}

bool IsGranted(int index)
{
    return Preferences::Has(PrefsKeys::GetGrantedAchKey(index));
}

QString GrantDateOf(int index)
{
    // Splitting an empty text still gives one empty string, so `first` is valid without a grant.
    const auto dateAndTime = Preferences::Text(PrefsKeys::GetGrantedAchKey(index)).split(' ');
    return dateAndTime.first();
}

int CountGranted()
{
    return static_cast<int>(std::ranges::count_if(AchievementUiList, IsGranted, &AchievementUi::Index));
}

void ReportProgress(int index, int count)
{
    const auto* achievement = Find(index);
    if (!achievement)
        return;
    const auto hasProgressBar = achievement->ProgressCap != 0;
    if (hasProgressBar)
        game.Create<CurrentProgress>(index, count);
    // Every report at or above the target makes a new request, even after the grant.
    if (count >= achievement->Target)
        core.Create<RequestAchievment>(index);
}

} // namespace AchievementService
