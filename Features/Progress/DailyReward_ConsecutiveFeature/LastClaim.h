#pragma once

#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

/// When the daily reward was last claimed: the number of the day, which the account keeps too, and beside it the date. The number alone
/// doesn't tell, as 29 February has that of 1 March, and each day comes again after a year.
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
    // A claim by another device, or by an older version, has changed the number alone.
    const auto date = Preferences::Text(DateKey);
    const auto isDateOfOtherClaim = date.isEmpty() || PlayfabTimeService::Parse(date).DayOfYear() != today.DayOfYear();
    return isDateOfOtherClaim || date == today.DateOnly();
}

} // namespace LastClaim
