#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"

namespace ChatBan {

/// `ForceMute` counts only until its end.
inline bool IsActive()
{
    const auto* ban = core.Find<ForceMute>();
    return ban && ban->ExpirationTime.BiggerThan(VlDateTime::Now());
}

/// By the calendar.
inline int DaysLeft()
{
    return IsActive() ? core.Get<ForceMute>().ExpirationTime.DaysBetween(VlDateTime::Now()) : 0;
}

/// The hours or minutes that are left of it; none where days tell.
std::optional<Words> TimeLeftIfUnderADay(const ForceMute& ban);
/// Why the player may not chat, and for how long, if that is less than a day.
void SayBanned(const std::optional<ForceMute>& ban);

Task<PlayFab::GetTimeResult, PlayFabError> LoadServerTime();
/// The player's user data. The account may know of a ban that the device does not.
Task<BackendUserDataService::Data, QString> ReloadUserData();
/// Bans the player at once, or keeps the account's stored ban if that lasts longer. Call `ReloadUserData` first.
void ImposeUnlessStoredOneIsLonger(const ForceMute& ban);

inline const Words Notice{" چت شما به علت رعایت نکردن قوانین از سمت ادمین بازی مسدود شده است!", "Your chat has been blocked by the admin!",
    "تم حظر الدردشة الخاصة بك من قبل المسؤول!"};

} // namespace ChatBan
