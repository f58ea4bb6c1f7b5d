#include "Features/Progress/AchievementFeature/AchievementService.h"

#include "Engine/Preferences.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Progress/AchievementFeature/Components.h"

namespace AchievementService {

std::vector<AchievementUi> AchievementUiList = WholeCatalogue();

const AchievementUi* Find(int index)
{
    const auto found = std::ranges::find(AchievementUiList, index, &AchievementUi::Index);
    return found == AchievementUiList.end() ? nullptr : &*found;
}

bool IsGranted(int index)
{
    return Preferences::Has(PrefsKeys::GetGrantedAchKey(index));
}

QString GrantDateOf(int index)
{
    return Preferences::Text(PrefsKeys::GetGrantedAchKey(index)).section(' ', 0, 0);
}

int CountGranted()
{
    return static_cast<int>(std::ranges::count_if(AchievementUiList, IsGranted, &AchievementUi::Index));
}

void Report(int index, int count)
{
    const auto* row = Find(index);
    if (row && row->ProgressCap != 0)
        game.Create<CurrentProgress>(index, count);
    if (row && count >= row->Target)
        core.Create<RequestAchievment>(index);
}

} // namespace AchievementService
