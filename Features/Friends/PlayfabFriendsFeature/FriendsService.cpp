#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"

#include "Features/Economy/PlusMembershipFeature/PlusMembership.h"
#include "Features/Table/GameModesFeature/GameModes.h"

CoreEntity FriendsService::Find(const QString& id)
{
    for (const auto onlineFriend : core.All<OnlineFriend>())
        if (onlineFriend.Get<OnlineFriend>().FriendPlayfabId == id)
            return onlineFriend;
    return {};
}

bool FriendsService::HasRoom()
{
    const auto hasRoom = core.Count<OnlineFriend>() < FriendsCap;
    if (!hasRoom)
        Say({"لیست دوستان شما پر است", "Your friends list is full.", "قائمة أصدقائك ممتلئة."});
    return hasRoom;
}

bool FriendsService::MayInvite()
{
    if (core.Get<NotAllowedGameModes>().Modes.split('-').contains("Friend")) {
        Say({"در حال حاضر بازی با دوستان موقتا از سمت سرور بسته شده است",
            "Currently, the game with friends is temporarily closed from the server side.",
            "حاليًا ، تم إغلاق اللعبة مع الأصدقاء مؤقتًا من جانب الخادم."});
        return false;
    }
    if (!PlusMembership::IsThereForThis())
        return false;
    // The room server keeps no other tables.
    const auto isCharbarg = GameModes::CurrentGame() == TypeOfGame::Charbarg;
    if (!isCharbarg)
        Say({"با دوستان فقط می‌توان چهاربرگ بازی کرد.", "Only Charbarg can be played with friends.", "يمكن لعب تشاربرغ فقط مع الأصدقاء."});
    return isCharbarg;
}
