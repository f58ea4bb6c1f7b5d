/*
 * Translates the chat relay's numeric statuses into display texts and a busy flag, and orders
 * people by a recency number. Recencies are only compared with each other, so a person moves to
 * the top by getting one more than the highest number in use.
 */
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

#include "Features/Friends/PlayfabFriendsFeature/Components.h"

const Presence::Meaning* Presence::MeaningOf(int status)
{
    constexpr bool busy = true;
    // The table is static, so returned pointers stay valid. Rows without `busy` keep the default
    // false: 1009 gives the mood "free", 1010 gives "busy".
    static constexpr Meaning meanings[] = {
        {Offline, "آفلاين", "Offline"},
        {Online, "آنلاين", "Online"},
        {1000, "در منوی بازی", "In Main Menu"},
        {1001, "در حال ديدن کلکسيون", "Checking Collection Items"},
        {1002, "در حال باز کردن پاکت جايزه", "Opening a loot envelope"},
        {1003, "مشغول گشت زني در فروشگاه", "Buying some stuff from the shop!"},
        {1004, "مشغول بازی آفلاين", "Playing offline match", busy},
        {1005, "مشغول بازی آنلاين تک دست", "Playing a quick match", busy},
        {1006, "مشغول بازی با دوستان", "Playing with a friend", busy},
        {1007, "مشغول بازی آنلاين توربو", "Playing a turbo match", busy},
        {1008, "مشغول بازی آنلاين 64 تايي", "Playing a ranked match", busy},
        {1009, "در ليست دوستان", "In friends list"},
        {1010, "در حال جستجوی حريف", "Searching for an opponent", busy},
        {1011, "در ليست دوستان", "Refreshing..."},
        {1012, "مشغول چک کردن پروفايل", "Checking Profile"},
        {1013, "تو کمد افتخارات", "Checking achievements"},
        {1014, "مشغول چت در چت روم", "Chatting!"},
        {1015, "مشغول بازی دست باز", "Playing with open hands", busy},
    };
    const auto* found = std::ranges::find(meanings, status, &Meaning::Status);
    return found == std::end(meanings) ? nullptr : found;
}

int Presence::NextRecency()
{
    // The result is 1 if nobody has a presence. With recencies 0, 4 and 2, it is 5.
    auto next = 1;
    for (const auto person : core.All<FriendPresence>())
        next = std::max(next, person.Get<FriendPresence>().Recency + 1);
    return next;
}

void Presence::MoveToTop(CoreEntity person)
{
    auto presence = person.Get<FriendPresence>();
    presence.Recency = NextRecency();
    person.Replace<FriendPresence>(presence);
}
