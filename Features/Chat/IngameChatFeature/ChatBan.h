#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"

namespace ChatBan {

inline bool IsActive()
{
    const auto* ban = core.Find<ForceMute>();
    return ban && ban->ExpirationTime.BiggerThan(VlDateTime::Now());
}

inline int DaysLeft()
{
    return IsActive() ? core.Get<ForceMute>().ExpirationTime.DaysBetween(VlDateTime::Now()) : 0;
}

std::optional<Words> TimeLeftIfUnderADay(const ForceMute& ban);
/// Why the player may not chat, and for how long, if that is less than a day.
void SayBanned(const std::optional<ForceMute>& ban);

Task<PlayFab::GetTimeResult, PlayFabError> LoadServerTime();
/// Loads the player's user data again, as the account may have a ban that the device doesn't know.
Task<BackendUserDataService::Data, QString> RefreshStoredUserData();
/// Bans the player at once, or keeps the account's stored ban if that lasts longer. Call `RefreshStoredUserData` first.
void ImposeUnlessStoredOneIsLonger(const ForceMute& ban);

inline const Words Notice{" چت شما به علت رعایت نکردن قوانین از سمت ادمین بازی مسدود شده است!", "Your chat has been blocked by the admin!",
    "تم حظر الدردشة الخاصة بك من قبل المسؤول!"};

} // namespace ChatBan
