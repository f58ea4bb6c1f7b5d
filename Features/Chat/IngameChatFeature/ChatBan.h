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
/// Informs the player that they are banned from chat. If less than a day is left, also shows the remaining time.
void SayBanned(const std::optional<ForceMute>& ban);

Task<PlayFab::GetTimeResult, PlayFabError> LoadServerTime();
/// Reloads the player's user data, because the account may have a ban that isn't stored on this device yet.
Task<BackendUserDataService::Data, QString> RefreshStoredUserData();
/// Bans the player at once. If the player's user data contains a ban that lasts longer, applies that ban instead. Call
/// `RefreshStoredUserData` first, to update the user data.
void ImposeUnlessStoredOneIsLonger(const ForceMute& ban);

inline const Words Notice{" چت شما به علت رعایت نکردن قوانین از سمت ادمین بازی مسدود شده است!", "Your chat has been blocked by the admin!",
    "تم حظر الدردشة الخاصة بك من قبل المسؤول!"};

} // namespace ChatBan
