/*
 * Turns the level in `ChatModerator` into a one-time offer of duty and a list of tools for the
 * interface. A new level goes through `ApplyLevel`, which stops at an earlier refusal, starts the
 * offer if none is recorded, and stores the level. `Tools` then combines that level with the
 * opened profile, while the two click handlers end the offer.
 */
#include "Features/Chat/ModeratorFeature/ModeratorService.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/RoomCommands.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"

static constexpr auto offerWindow = "moderator-duty";
static constexpr auto declinedKey = "DeclinedChatModerator";
static constexpr auto offeredKey = "ChatModeratorInstructions";

void ModeratorService::Start()
{
    Listen<Added<Moderator>, Added<ShowPublicChatRoomProfile>>(core, [this] { emit changed(); });
    Listen<Added<ChatModerator>>(core, [this] { ApplyLevel(core.Get<ChatModerator>().Level); });
}

static Routine OfferDuty(int level)
{
    // The offer is recorded only once the menu is free. If the application ends during the wait, a
    // later `ApplyLevel` makes the offer again.
    co_await Until(Windows::IsMenuFree);
    Preferences::Set(offeredKey, level);
    Windows::Open(offerWindow);
}

void ModeratorService::ApplyLevel(int level)
{
    // Either mark is enough. The one in the account still counts on a device that has no mark of
    // its own.
    const auto isDeclinedOnDevice = Preferences::Has(declinedKey);
    const auto isDeclinedInAccount = !BackendUserDataService::Stored("DeclinedChatMod").isEmpty();
    if (isDeclinedOnDevice || isDeclinedInAccount)
        return;
    if (!Preferences::Has(offeredKey))
        _offering = OfferDuty(level);
    // The level applies without waiting for the player's answer, so `OnAcceptClicked` only has to
    // close the window.
    MyChatModeratorLevel = level;
    emit changed();
}

QList<int> ModeratorService::Tools() const
{
    constexpr int day = 1, week = 7, month = 30;
    static const QList<int> allTools{RoomCommands::Warning, RoomCommands::Kick, day, 3 * day, week, month};
    // The most wins that a target may have at each negative level. At level -2, a target with 99
    // wins gives the full list, but one with 100 gives an empty list, because -2 + 1 is clamped to
    // 0.
    static const QHash<int, int> newcomersMaxWinsByLevel{{-1, 49}, {-2, 99}, {-3, 199}, {-4, 299}, {-5, 499}};
    const auto level = MyChatModeratorLevel;
    const auto moderatesOnlyNewcomers = newcomersMaxWinsByLevel.contains(level);
    const auto* target = core.Find<ShowPublicChatRoomProfile>();
    const auto isTargetNewcomer = target && target->wins <= newcomersMaxWinsByLevel.value(level);
    if (core.Is<Moderator>() || (moderatesOnlyNewcomers && isTargetNewcomer))
        return allTools;
    // Level 0 unlocks the warning, level 1 adds the kick, and level 5 or higher gives all six
    // tools. The initial -10 gives none. The `LL` keeps the largest int from overflowing.
    const auto unlockedTools = std::clamp<qsizetype>(level + 1LL, 0, allTools.size());
    return allTools.first(unlockedTools);
}

bool ModeratorService::HasConsole() const
{
    return core.Is<Moderator>() && !Configuration::Text("Debug/PlayerPage").isEmpty();
}

void ModeratorService::OnAcceptClicked()
{
    Windows::Close(offerWindow);
}

void ModeratorService::OnDeclineClicked()
{
    constexpr int tapsToDecline = 3;
    ++declineTries;
    // The first tap leaves 2 and the second leaves 1. The third leaves 0 and goes on to record the
    // refusal.
    const auto tapsLeft = tapsToDecline - declineTries;
    if (tapsLeft > 0)
        return Say(Words{"برای رد این مسئولیت %1 بار دیگر روی دکمه ی مربوطه کلیک کنید",
                       tapsLeft == 1 ? "Tap %1 more time to decline this role." : "Tap %1 more times to decline this role.",
                       "لرفض هذه المسؤولية %1 اضغط على الزر المقابل مرة أخرى."}
                       .Arg(tapsLeft),
            {.Seconds = 5, .Color = NoticeYellow});
    Preferences::Set(declinedKey, QString());
    BackendUserDataService::UpdateUserData({{"DeclinedChatMod", "1"}});
    Windows::Close(offerWindow);
}
