/*
 * Reduces all that the player owns to a map from descriptive names to numbers, so that the
 * device's state can be compared with the stored records. `BelongingsOnDevice` reads the live
 * components, services and preferences, while `BelongingsInRecords` parses the texts and
 * statistics of a back end. Both have to build identical keys, such as "avatar 3" or "free reward
 * 1", and the helpers above them keep the formats in step. A value that the records lack is left
 * out of the map instead of being set to 0.
 */
#include "Tests/Harness/Simulation/Belongings.h"

#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/StatisticFeature/StatisticsService.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

namespace {

/// The points for one level of the battle pass.
constexpr int pointsOfLevel = 25;

/// Indexed by `ItemKind`.
constexpr const char* itemKinds[] = {"avatar", "title", "border", "card back", "sticker"};

/// Returns the day number of the date, or 0 if the date has passed or is missing.
int FutureDayNumber(const QString& date)
{
    // The shortest possible date, such as "2026-1-1", has 8 characters. Check the length first, so
    // that a missing date never reaches the parser.
    return date.size() < 8 || VlDateTime::Now().BiggerThan(PlayfabTimeService::Parse(date)) ? 0 : DayNumber(date);
}

// Marks each listed id as owned: the avatars "3-7" become "avatar 3" and "avatar 7", both 1. An
// empty list adds nothing, and a repeated id has no further effect.
void AddList(Belongings& all, const QString& kind, const QString& list, QChar separator = '-')
{
    for (const auto& id : list.split(separator, Qt::SkipEmptyParts))
        all[kind + ' ' + id] = 1;
}

/// `ids` has the avatar, the card back and the title that the player uses. Skips the avatar, because the simulation doesn't check which
/// one is used.
void AddWorn(Belongings& all, const QStringList& ids)
{
    // `value` returns an empty text for a missing place, which counts as 0. "5-4-2" gives card
    // back 4 and title 2.
    all["worn card back"] = ids.value(1).toInt();
    all["worn title"] = ids.value(2).toInt();
}

// Unlike `AddList`, this uses the place as the key and the entry as the value: "5-0-2" for
// "counter" gives "counter 0" = 5, "counter 1" = 0 and "counter 2" = 2. Empty entries count as 0
// instead of being skipped, so that later places don't shift.
void AddNumbers(Belongings& all, const QString& kind, const QString& list)
{
    for (int place = 0; const auto& number : list.split('-'))
        all[kind + ' ' + QString::number(place++)] = number.toInt();
}

/// Returns the digits of a name as a number. This is enough to distinguish the simulated player's names, which contain random numbers.
int DigitsOf(QString name)
{
    // "Guest042" gives 42. A name without digits, or with too many for an `int`, gives 0.
    return name.remove(QRegularExpression("\\D")).toInt();
}

// "None" stands for an empty list, and the device uses the same word as its default. Otherwise the
// entries are counted, including repeated ones, so "a-b-a" gives 3.
int CountPurchases(const QString& list)
{
    return list == "None" ? 0 : static_cast<int>(list.split('-').size());
}

/// `codes` has the redeemed gift codes, such as "WELCOME_C_1000-SALAM_G_5".
void AddCodes(Belongings& all, const QString& codes)
{
    // Keeps the part before the first underscore and ignores the reward. The example gives "code
    // WELCOME" and "code SALAM".
    for (const auto& entry : codes.split('-'))
        all["code " + entry.section('_', 0, 0)] = 1;
}

/// `record` has the result of each stage, such as "20.0-0.20-0.0-0.0-0.0".
void AddTournament(Belongings& all, const QString& record)
{
    // Records that the player has taken part, even if all stages are 0. Each stage packs its two
    // numbers into one: "20.0" becomes 2000 and "0.20" becomes 20, which stays unambiguous while
    // the second number is below 100.
    all["tournament"] = 1;
    for (int stage = 0; const auto& result : record.split('-'))
        all[QString("tournament stage %1").arg(stage++)] = result.section('.', 0, 0).toInt() * 100 + result.section('.', 1).toInt();
}

/// `record` has a day and the number of challenges completed on that day, such as "2026-12-01|2".
void AddChallenges(Belongings& all, const QString& record)
{
    // A record from another day says nothing about today's challenges, so it adds no entry.
    if (record.startsWith(VlDateTime::Now().DateOnly()))
        all["challenges"] = record.section('|', 1).toInt();
}

/// `record` begins with the battle pass, the level and the points in that level, such as "GOT-4-15-12%3-1|1-0|0-0".
void AddPassLevel(Belongings& all, const QString& record)
{
    // Ignores the record of a pass that isn't running, so no points are added for it.
    if (!record.startsWith(BP2Service::NameOf(BP2Service::RunningEvent())))
        return;
    const auto head = record.section('%', 0, 0).split('-');
    // The example gives 25 * 4 + 15 = 115 points. The name of the pass must not contain a hyphen,
    // because the level is expected in the second field.
    all["pass points"] = pointsOfLevel * head.value(1).toInt() + head.value(2).toInt();
}

/// `record` has the battle pass, its type, and the claimed rewards of the free and the premium track, such as "GOT|Free|1-1-0|0-0-0".
void AddPassClaims(Belongings& all, const QString& record)
{
    if (!record.startsWith(BP2Service::NameOf(BP2Service::RunningEvent())))
        return;
    const auto fields = record.split('|');
    // The example gives a pass that isn't premium, "free reward 0" and "free reward 1" as 1, and
    // the other rewards as 0.
    all["premium pass"] = fields.value(1) == "Premium";
    AddNumbers(all, "free reward", fields.value(2));
    AddNumbers(all, "premium reward", fields.value(3));
    // The boost is the first premium reward.
    all["pass boost"] = fields.value(3).startsWith('1') ? 10 : 0;
}

// Builds the same keys from live components as `AddPassLevel` and `AddPassClaims` do from records.
// The level of a reward has to equal its place in the stored list. Unclaimed rewards get no entry
// here, whereas the records give them a 0, so a comparison has to treat both alike.
void AddPassOnDevice(Belongings& all)
{
    all["pass points"] = pointsOfLevel * ValueOf<BP2Level>() + ValueOf<BP2Progress>();
    all["premium pass"] = BP2Service::PassHeld() == BP2UnlockType::Premium;
    all["pass boost"] = ValueOf<BP2Boost>();
    for (const auto reward : core.All<BP2Reward, BP2RewardClaimed>())
        all[(reward.Get<BP2Reward>().UnlockType == BP2UnlockType::Free ? "free reward " : "premium reward ")
            + QString::number(reward.Get<BP2Reward>().AvailableAtLevel)]
            = 1;
}

} // namespace

bool StartsWithAny(const QStringList& kinds, const QString& thing)
{
    // The prefixes are case-sensitive, and an empty list matches nothing.
    return std::ranges::any_of(kinds, [&](const auto& kind) { return thing.startsWith(kind); });
}

// Counts from the first day of the month, so a day past the month's end runs on into the next one:
// "2026-02-30" gives the same number as "2026-03-02". Building the date directly would make it
// invalid. `left(10)` cuts off a time that follows a full date.
int DayNumber(const QString& date)
{
    const auto parts = date.left(10).split('-');
    return static_cast<int>(QDate(parts.value(0).toInt(), parts.value(1).toInt(), 1).toJulianDay()) + parts.value(2).toInt() - 1;
}

Belongings BelongingsOnDevice()
{
    // These entries are present even if they are 0, unlike the dates and items added below.
    Belongings all{
        {"name", DigitsOf(ValueOf<MyName>())},
        {"coins", ValueOf<Credit>()},
        {"gems", ValueOf<Gem>()},
        {"experience", ValueOf<Xp>()},
        {"season rating", ValueOf<MMRS5>()},
        {"weekly rating", ValueOf<WeeklyMMR>()},
        {"gifts", ValueOf<MyCurrentGiftsStock>()},
        {"gifts given", ValueOf<MyNumberOfGiftsToOtherPlayers>()},
        {"gifts received", ValueOf<MyReceivedGifts>()},
        {"boxes", LootBoxService::OwnedBoxes()},
        {"money spent", ValueOf<TotalShopPurchasesInIRT>()},
        {"offline games", Counters::ValueOf<OfflineGamePlayed>()},
        {"offline wins", Counters::ValueOf<OfflineGameWon>()},
        {"online games", Counters::ValueOf<OnlineGamePlayed>()},
        {"online wins", Counters::ValueOf<OnlineGameWon>()},
        // An active bonus counts like a ticket.
        {"double bonuses", core.Is<DoubleMMRBouns>() + ValueOf<DoubleMMRBounsToken>()},
        {"shield bonuses", core.Is<ShieldMMRBouns>() + ValueOf<ShieldMMRBounsToken>()},
        {"challenges", ValueOf<CurrentDailyChallengeStep>()},
        {"worn card back", ValueOf<MyCardBack>()},
        {"worn title", ValueOf<MyTitle>()},
        {"room games won", ValueOf<TotalChatRoomMiniGameWon>()},
        {"room level", ValueOf<ChatroomLevel>()},
        {"room points", ValueOf<ChatroomXp>()},
        {"purchases", CountPurchases(Preferences::Text(PrefsKeys::PurchasesKey, "None"))},
    };
    // Without a membership the entry is missing, while an expired date in the records gives 0.
    if (const auto* plus = core.Find<PlusMembershipExpirationTime>())
        all["plus until"] = DayNumber(plus->ExpirationDate.ToNewString());
    // The device holds the number of days left, but the records hold an end date. Three days left
    // on 1 December become the day number of 4 December.
    if (const auto* boost = core.Find<BoostedAccount>())
        all["boost until"] = DayNumber(VlDateTime::Now().AddDays(boost->TotalDays).ToNewString());
    // The order of `itemKinds` decides the key, which must match the kinds that
    // `BelongingsInRecords` passes to `AddList`.
    for (const auto item : core.All<Unlocked, CatalogueEntry>())
        if (const auto& entry = item.Get<CatalogueEntry>(); true)
            all[itemKinds[static_cast<int>(entry.Type)] + (' ' + QString::number(entry.Id))] = 1;
    // Pieces that are still locked add no entry. The type and number are joined by a colon, to
    // match an id in the stored list of pieces.
    for (const auto piece : core.All<CosmeticCardPiece>())
        if (const auto& [type, id] = piece.Get<CosmeticCardPiece>(); piece.Is<Unlocked>())
            all["card piece " + CosmeticCardsService::NameOf(type) + ':' + QString::number(id)] = 1;
    // Adds 0 for an achievement that isn't granted. The list is empty unless something like
    // `ScopedAchievements` fills it, and then there are no such entries.
    for (const auto& row : AchievementService::AchievementUiList)
        all["achievement " + QString::number(row.Index)] = AchievementService::IsGranted(row.Index);
    // Bundles are separated by underscores, not hyphens, here and in the records. With nothing
    // saved, the default adds "bundle 0".
    AddList(all, "bundle", Preferences::Text(PrefsKeys::UnlockedBundlesKey, "0"), '_');
    // Goes through the same text format as the stored counters, so the places agree.
    AddNumbers(all, "counter", StatisticsService::GetMiscStatisticsString());
    AddPassOnDevice(all);
    return all;
}

Belongings BelongingsInRecords(const QHash<QString, QString>& userData, const QHash<QString, int>& statistics, const QString& name)
{
    // The name is added in any case, and is 0 if it's empty. The other entries depend on which
    // records exist, which lets a caller lay one back end's belongings over another's without
    // wiping values that are missing there.
    Belongings all{{"name", DigitsOf(name)}};
    for (const auto& [key, thing] : {std::pair{"Credit", "coins"}, {"Gem", "gems"}, {"MMRS5", "season rating"},
             {"WeeklyMMR_V3", "weekly rating"}, {"GiftsStock", "gifts"}, {"GiftsGiven", "gifts given"}, {"GiftsReceived", "gifts received"},
             {"Offline_GamePlayed", "offline games"}, {"Offline_GameWon", "offline wins"}, {"Online_GamePlayed", "online games"},
             {"Online_GameWon", "online wins"}, {"RenameTimes", "renames"}, {"TotalChatRoomMiniGameWon", "room games won"},
             {"ChatroomLevel", "room level"}, {"ChatroomXp", "room points"}, {"ShopPurchase", "money spent"}})
        if (statistics.contains(key))
            all[thing] = statistics[key];
    // The statistics split experience into a level and the rest, while the device has one total.
    // Level 3 with 40 points gives 3 * `LevelCap` + 40; a missing level counts as 0.
    if (statistics.contains("XP"))
        all["experience"] = statistics["CurrentLevel"] * ExperienceService::LevelCap + statistics["XP"];

    // Pairs each text record with the code that reads it. Tickets and active bonuses add up under
    // one name, as on the device: two tickets and one active bonus give 3. Such sums rely on `all`
    // starting a new entry at 0.
    const std::pair<const char*, std::function<void(const QString&)>> readers[] = {
        {"OwnedLootBoxes", [&](const QString& number) { all["boxes"] = number.toInt(); }},
        // The statistic "ShopPurchase" may be more recent, so the higher value counts.
        {"TotalShopPurchaseIRT", [&](const QString& number) { all["money spent"] = std::max(all["money spent"], number.toInt()); }},
        {"DoubleTickets", [&](const QString& number) { all["double bonuses"] += number.toInt(); }},
        {"ShieldTickets", [&](const QString& number) { all["shield bonuses"] += number.toInt(); }},
        {"DoubleBonus", [&](const QString& number) { all["double bonuses"] += number.toInt(); }},
        {"ShieldBonus", [&](const QString& number) { all["shield bonuses"] += number.toInt(); }},
        {"DailyChallenges", [&](const QString& record) { AddChallenges(all, record); }},
        {"PlusDate", [&](const QString& date) { all["plus until"] = FutureDayNumber(date); }},
        {"Boost", [&](const QString& date) { all["boost until"] = FutureDayNumber(date); }},
        {"Defaults", [&](const QString& worn) { AddWorn(all, worn.split('-')); }},
        {"Avatars", [&](const QString& list) { AddList(all, "avatar", list); }},
        {"Titles", [&](const QString& list) { AddList(all, "title", list); }},
        {"Borders", [&](const QString& list) { AddList(all, "border", list); }},
        {"CardBacks", [&](const QString& list) { AddList(all, "card back", list); }},
        {"Stickers", [&](const QString& list) { AddList(all, "sticker", list); }},
        {"UnlockedCosmeticCardPieces", [&](const QString& list) { AddList(all, "card piece", list); }},
        {"Achievements", [&](const QString& list) { AddList(all, "achievement", list); }},
        {"UnlockedBundles", [&](const QString& list) { AddList(all, "bundle", list, '_'); }},
        {"MiscStatistics", [&](const QString& list) { AddNumbers(all, "counter", list); }},
        {"Purchases", [&](const QString& list) { all["purchases"] = CountPurchases(list); }},
        {"GiftCodes", [&](const QString& codes) { AddCodes(all, codes); }},
        {"CurrentTournamentData", [&](const QString& record) { AddTournament(all, record); }},
        {"BP2Data", [&](const QString& record) { AddPassLevel(all, record); }},
        {"BP2Reward", [&](const QString& record) { AddPassClaims(all, record); }},
    };
    // Runs after the statistics have been copied, because the reader of "TotalShopPurchaseIRT"
    // compares its number with the one from "ShopPurchase". A record that exists but is empty is
    // still read, so an empty date gives 0 rather than no entry.
    for (const auto& [key, read] : readers)
        if (userData.contains(key))
            read(userData[key]);
    return all;
}
