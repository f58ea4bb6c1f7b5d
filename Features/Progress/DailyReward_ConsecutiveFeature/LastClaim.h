#pragma once

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

/// The day on which the player last claimed the daily reward. Two preferences store this day:
///
/// - the day of the year, which is also stored on the back ends
/// - the date, because the day of the year recurs every year, and is the same for 29 February and 1 March
namespace LastClaim {

inline constexpr auto DateKey = "RecivedDailyRewardDate";

inline void SetToday()
{
    const auto today = VlDateTime::Now();
    Preferences::Set(PrefsKeys::RecivedDailyRewardTimeKey, today.DayOfYear());
    Preferences::Set(DateKey, today.DateOnly());
}

inline bool IsToday()
{
    const auto today = VlDateTime::Now();
    if (Preferences::Int(PrefsKeys::RecivedDailyRewardTimeKey) != today.DayOfYear())
        return false;
    // The date is missing or outdated if the last claim was made in another installation or by an older version. In that case, only the
    // day of the year is reliable.
    const auto date = Preferences::Text(DateKey);
    const auto isDateOfOtherClaim = date.isEmpty() || PlayfabTimeService::Parse(date).DayOfYear() != today.DayOfYear();
    return isDateOfOtherClaim || date == today.DateOnly();
}

} // namespace LastClaim
