/*
 * Turns the player's profile into named values for the back ends, and writes some of these values
 * back. The profile itself lives in the components of `core` and in `Preferences`, so each reading
 * function collects its values anew. `ValuesToSync` picks a group of values by kind, and fills two
 * gaps in them from the values that are already stored. In the other direction, `ApplyLooks` and
 * `ApplyReceipts` parse the same text formats that `AvatarUrl` and `Receipts` write, so both sides
 * of a format must change together. `RevokeDoubleRewards` only creates requests, and
 * `HasUnsettledChanges` counts them as pending while they exist.
 */
#include "Features/Account/AccountFeature/PlayerProfile.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/MergeRules.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Progress/StatisticFeature/StatisticsService.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"

#include <QGuiApplication>
#include <QScreen>

namespace PlayerProfile {

// Joins the ids of the unlocked catalogue entries of this kind, as in "3-7-12". The text is empty
// if the player has none.
static QString OwnedIds(ItemKind kind)
{
    QStringList ids;
    for (const auto item : core.All<CatalogueEntry, Unlocked>()) {
        const auto& entry = item.Get<CatalogueEntry>();
        if (entry.Type == kind)
            ids << QString::number(entry.Id);
    }
    return ids.join('-');
}

// Lists an achievement if its preference exists, whatever value it holds. `RevokeDoubleRewards`
// splits this text at the same separator.
static QString GrantedAchievements()
{
    QStringList indexes;
    for (const auto& achievement : AchievementService::AchievementUiList)
        if (Preferences::Has(PrefsKeys::GetGrantedAchKey(achievement.Index)))
            indexes << QString::number(achievement.Index);
    return indexes.join('-');
}

static QString Resolution()
{
    const auto* screen = QGuiApplication::primaryScreen();
    if (!screen)
        return {};
    // Qt gives the size in device-independent pixels, so it is multiplied by the pixel ratio: 360
    // x 800 at a ratio of 3 becomes "1080 x 2400". The refresh rate is rounded, so that 59.94 is
    // shown as 60.
    const auto size = screen->size() * screen->devicePixelRatio();
    return QString("%1 x %2 @ %3Hz").arg(size.width()).arg(size.height()).arg(qRound(screen->refreshRate()));
}

static int PlusDays()
{
    // Both the end date and `PlusAccount` are needed. An end date without an active membership
    // gives 0 days.
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    return end && core.Is<PlusAccount>() ? end->ExpirationDate.DaysBetween(VlDateTime::Now()) : 0;
}

static int BuildCode(TypeOfGame type)
{
    // The back ends receive these numbers, so the order must not change. A new code belongs at the
    // end, as with `CharbargOnMyket`, which is 4 although the other two Charbarg codes are 0 and
    // 1.
    enum Codes { CharbargOnGoogle, CharbargOnBazaar, Ridad, Cassino, CharbargOnMyket };
    if (type == TypeOfGame::Ridad)
        return Ridad;
    if (type == TypeOfGame::Cassino)
        return Cassino;
    // `CurrentMarket` is the index into this array, so the entries must follow the order of its
    // enumeration, and a new market needs an entry here. The third market gives code 4, not 2.
    constexpr Codes charbargByMarket[] = {CharbargOnGoogle, CharbargOnBazaar, CharbargOnMyket};
    return charbargByMarket[static_cast<int>(GameController::instance().CurrentMarket)];
}

QHash<QString, QString> Data()
{
    // The fallback texts are part of the format. In particular, "-" in "PlusDate" means that no
    // end date is stored, and `ValuesToSync` compares the value with exactly this text.
    return {
        {"Avatars", OwnedIds(ItemKind::Avatar)},
        {"Borders", OwnedIds(ItemKind::Border)},
        {"CardBacks", OwnedIds(ItemKind::CardBack)},
        {"Stickers", OwnedIds(ItemKind::Sticker)},
        {"Achievements", GrantedAchievements()},
        {"Titles", OwnedIds(ItemKind::Title)},
        {"DeviceModel", Device::Model()},
        {"Resolution", Resolution()},
        {"UnlockedBundles", Preferences::Text(PrefsKeys::UnlockedBundlesKey, "0")},
        {"OwnedLootBoxes", QString::number(ValueOf<NumberOfOwnedLootBoxes>())},
        {"PlusDate", Preferences::Text(PrefsKeys::GetPlusMemberShipExpirationDate, "-")},
        {"TotalShopPurchaseIRT", QString::number(ValueOf<TotalShopPurchasesInIRT>())},
        {"MiscStatistics", StatisticsService::GetMiscStatisticsString()},
        {"AppVersion", QCoreApplication::applicationVersion()},
        {"Defaults", QString("%1-%2-%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyCardBack>()).arg(ValueOf<MyTitle>())},
        {"Purchases", Preferences::Text(PrefsKeys::PurchasesKey, "None")},
        {"UnlockedCosmeticCardPieces", Preferences::Text(PrefsKeys::UnlockedCosmeticCardPiecesKey)},
    };
}

QHash<QString, int> Statistics()
{
    // The numbers 0, 1 and 2 are sent as "ChatMod". `ChatModerator` is checked first below, so a
    // player who is also a `Moderator` is sent as 2.
    enum ModeratorCodes { NoModerator, Administrator, ChatRoomModerator };
    const auto administratorOrNone = core.Is<Moderator>() ? Administrator : NoModerator;
    const auto matchCounters = core.Holder<Statistic>();
    // `Xp` is one running total, but it is sent as a level and the points within that level. If
    // `LevelCap` were 1000, an `Xp` of 5300 would give "CurrentLevel" 5 and "XP" 300.
    // `ApplyExperience` in PlayfabService.cpp does the reverse.
    return {
        {"Credit", ValueOf<Credit>()},
        {"Offline_GamePlayed", ValueOf<OfflineGamePlayed>(matchCounters)},
        {"Offline_GameWon", ValueOf<OfflineGameWon>(matchCounters)},
        {"Online_GamePlayed", ValueOf<OnlineGamePlayed>(matchCounters)},
        {"Online_GameWon", ValueOf<OnlineGameWon>(matchCounters)},
        {"XP", ValueOf<Xp>() % ExperienceService::LevelCap},
        {"CurrentLevel", ValueOf<Xp>() / ExperienceService::LevelCap},
        {"PlusDays", PlusDays()},
        {"CreditFromVideo", Preferences::Int(PrefsKeys::CreditFromVideoOfferingKey)},
        {"ShopPurchase", ValueOf<TotalShopPurchasesInIRT>()},
        {"TournamentInvest", Preferences::Int(PrefsKeys::CreditInvestedInTournamentKey)},
        {"TournamentWithdraw", Preferences::Int(PrefsKeys::CreditWithdrawFromTournamentKey)},
        {"CollectedCredit", Preferences::Int(PrefsKeys::CollectedCreditKey)},
        {"Gem", ValueOf<Gem>()},
        {"ChatMod", core.Has<ChatModerator>() ? ChatRoomModerator : administratorOrNone},
        {"BuildType", BuildCode(static_cast<TypeOfGame>(GameController::instance()._BuildType))},
        {"GameType", BuildCode(ValueOf<GameType>())},
    };
}

QString AvatarUrl()
{
    // `ApplyLooks` finds the ids by their position, so this order must match its enumeration.
    return QString("%1|%2|%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyTitle>()).arg(ValueOf<MyBorders>());
}

/// Returns the gift counters. If all of them are 0, returns nothing, so that the player doesn't appear on the gift leaderboards.
static QHash<QString, int> GiftCounters()
{
    const QHash<QString, int> counters{{"GiftsStock", ValueOf<MyCurrentGiftsStock>()},
        {"GiftsGiven", ValueOf<MyNumberOfGiftsToOtherPlayers>()}, {"GiftsReceived", ValueOf<MyReceivedGifts>()}};
    // One positive counter is enough to send all three, including those that are 0.
    const auto hasGifts = std::ranges::any_of(counters, [](int number) { return number > 0; });
    return hasGifts ? counters : QHash<QString, int>();
}

/// Preferences that are also stored in the account. Most of them record received rewards and the progress towards them, so that the player
/// doesn't receive a reward again after reinstalling the application.
static const QStringList receiptKeys = {
    // Rewards granted by administrators
    "GrantedToAllCredit", "GrantedToAllLootBox", "GrantedCredit", "GrantedLootBox", "GrantedGift", "GrantedShopProduct",
    // Daily rewards
    "passedFirstTimeForDailyReward", PrefsKeys::RecivedDailyRewardTimeKey, "FirstWinDate", "BundleVideoProgress", "VideoWatched",
    "BundleVideoWatchDateTime", PrefsKeys::LastLoginTimeKey, PrefsKeys::NumberOfConsecutiveArrivalDaysKey,
    // Won cards and match results
    PrefsKeys::HeartCollectedKey, PrefsKeys::JackCollectedKey, PrefsKeys::KingCollectedKey, PrefsKeys::QueenCollectedKey,
    PrefsKeys::GetStatisticsOfflineWinStreakKey, PrefsKeys::GetStatisticsOfflineBestWinStreakKey,
    PrefsKeys::GetStatisticsOfflineFlawlesRoundKey, PrefsKeys::GetStatisticsOfflineBestScoreDifferenceKey,
    PrefsKeys::GetStatisticsOnlineWinStreakKey, PrefsKeys::GetStatisticsOnlineBestWinStreakKey,
    PrefsKeys::GetStatisticsOnlineFlawlesRoundKey, PrefsKeys::GetStatisticsOnlineBestScoreDifferenceKey,
    // Other account data
    "BanReason", NameService::FreeRenameKey, "CosmeticCardChosenBackground", "CosmeticCardChosenNumberSet", "CosmeticCardChosenPictureSet",
    "CosmeticCardChosenSuitSet", "BanEnd", "MuteReason", "MuteFreedomTime"};

// Writes the preferences that exist as "key=value" entries separated by "|", for example
// "GrantedCredit=7|VideoWatched=2". Missing ones are left out, so that `ApplyReceipts` doesn't
// create them on another device.
static QString Receipts()
{
    QStringList entries;
    for (const auto& key : receiptKeys)
        if (Preferences::Has(key))
            entries << key + '=' + Preferences::Text(key, QString::number(Preferences::Int(key)));
    return entries.join('|');
}

void ApplyReceipts(const QString& entries)
{
    // An empty text still gives one empty entry. Its key isn't in `receiptKeys`, so it is skipped
    // below.
    for (const auto& entry : entries.split('|')) {
        const auto key = entry.section('=', 0, 0);
        // Takes everything after the first "=", so that a text such as "BanReason=a=b" keeps its
        // value "a=b".
        const auto value = entry.section('=', 1);
        // The entries come from the account, and only the listed keys may be written. Without this
        // check, an entry could overwrite an unrelated preference.
        if (!receiptKeys.contains(key))
            continue;
        // The entry doesn't say which type the preference had. Whole numbers are stored as numbers
        // again, because code such as `IsNewSerial` reads them with `Preferences::Int`.
        if (const auto number = WholeNumber(value))
            Preferences::Set(key, *number);
        else
            Preferences::Set(key, value);
    }
}

static QString OneIfPaid(const char* preference)
{
    // Gives "1" if the preference exists and "0" if not. The stored value doesn't matter.
    return QString::number(Preferences::Has(preference));
}

static Json AllStatistics()
{
    auto statistics = Statistics();
    // Adds nothing if `GiftCounters` returned an empty hash. All insertions must come before
    // `ToMergeable`, which converts the complete set.
    statistics.insert(GiftCounters());
    constexpr auto boardOnPlayFab = "MMRS5", boardOnNakama = "MMRS5_V3";
    statistics.insert({{boardOnPlayFab, ValueOf<MMRS5>()}, {boardOnNakama, ValueOf<MMRS5>()}});
    // The rating is left out if the component doesn't exist, instead of being sent as 0.
    if (const auto* rating = core.Find<WeeklyMMR>())
        statistics["WeeklyMMR_V3"] = rating->value;
    return MergeRules::ToMergeable(statistics);
}

static Json AllUserData()
{
    auto data = Data();
    data.insert({{"Receipts", Receipts()}, {"DoubleTickets", QString::number(ValueOf<DoubleMMRBounsToken>())},
        {"ShieldTickets", QString::number(ValueOf<ShieldMMRBounsToken>())}, {"DoubleBonus", OneIfPaid(DoubleMMRBouns::Key)},
        {"ShieldBonus", OneIfPaid(ShieldMMRBouns::Key)}, {"HalfFeeBonus", OneIfPaid(HalfFeeBouns::Key)}});
    // The date and the step are sent as one text, "date|step", so that a step stays with the day
    // it belongs to. Without a current step, the name is left out.
    if (const auto* done = core.Find<CurrentDailyChallengeStep>())
        data["DailyChallenges"] = Preferences::Text("DailyChallengeDate") + '|' + QString::number(done->Step);
    return data;
}

static Json CurrentValues(SyncState::Kind kind)
{
    switch (kind) {
    case SyncState::Kind::UserData:
        return AllUserData();
    case SyncState::Kind::Statistics:
        return AllStatistics();
    case SyncState::Kind::Looks:
        return {{"Name", ValueOf<MyName>()}, {"Avatar", AvatarUrl()}};
    }
    return {};
}

// Both corrections run for every kind. They look at the values themselves, so a kind without these
// names needs no special case.
Json ValuesToSync(SyncState::Kind kind, const Json& known)
{
    auto values = CurrentValues(kind);
    const auto knownEnd = known["PlusDate"];
    // "-" is the fallback from `Data` for a missing end date. If the account already has a date,
    // that date is kept, because otherwise "-" would be returned in its place.
    const auto hasEndedByDeviceClock = values["PlusDate"] == Json("-");
    if (hasEndedByDeviceClock && !knownEnd.IsNull())
        values.Set("PlusDate", knownEnd);
    const auto knownTotal = known["ShopPurchase"];
    // The higher total wins. With 900 stored and 500 in the profile, 900 is returned. With 500
    // stored and 900 in the profile, the profile's 900 stays.
    const auto arePurchasesStillMissing = knownTotal.Long() > values["ShopPurchase"].Long();
    if (arePurchasesStillMissing)
        values.Set("ShopPurchase", knownTotal);
    return values;
}

// Looks for the wanted id among the unlocked entries of this kind, and changes nothing if it isn't
// there. The ids are compared as text, so an empty or malformed id matches no entry and needs no
// separate check.
template <class Worn, ItemKind WornKind>
static void WearIfOwned(const QString& wantedId)
{
    for (const auto item : core.All<CatalogueEntry, Unlocked>()) {
        // This relies on `CatalogueEntry` having exactly two fields, with the type first and the
        // id second.
        const auto [kind, id] = item.Get<CatalogueEntry>();
        const auto isWanted = kind == WornKind && QString::number(id) == wantedId;
        // The component is replaced only if the id differs, so that applying the same looks again
        // changes nothing.
        if (isWanted && ValueOf<Worn>() != id)
            core.Replace<Worn>(id);
    }
}

void ApplyLooks(const Json& looks)
{
    const auto name = looks["Name"].Text();
    // An empty or missing name keeps the current one.
    if (!name.isEmpty() && name != ValueOf<MyName>())
        core.Replace<MyName>(name);
    // Positions in the text from `AvatarUrl`. The title is named only to keep `Border` at 2, and
    // isn't applied here.
    enum { Avatar, TitleAppliedWithUserData, Border };
    const auto wornIds = looks["Avatar"].Text().split('|');
    // `value` returns an empty string for a missing part. A text such as "12" therefore sets only
    // the avatar and leaves the border as it is.
    WearIfOwned<MyAvatar, ItemKind::Avatar>(wornIds.value(Avatar));
    WearIfOwned<MyBorders, ItemKind::Border>(wornIds.value(Border));
}

void RevokeDoubleRewards(const Json& remote, const Json& base, const Json& local)
{
    // `Data` includes "Achievements" even if none is granted, so null means that the last common
    // state isn't known. Going on without it would treat all achievements found on both sides as
    // rewarded twice.
    if (base["Achievements"].IsNull())
        return;
    const auto achievementsIn = [](const Json& values) { return values["Achievements"].Text().split('-', Qt::SkipEmptyParts); };
    const auto remoteIndexes = achievementsIn(remote);
    const auto baseIndexes = achievementsIn(base);
    const auto localIndexes = achievementsIn(local);
    for (const auto& achievement : AchievementService::AchievementUiList) {
        const auto index = QString::number(achievement.Index);
        // An achievement was rewarded twice if both sides gained it since the last common state.
        // With base "1-2" and both sides at "1-2-5", only 5 qualifies: 1 and 2 were already
        // common. If just one side has 5, it was rewarded once.
        const auto isRewardedTwice = remoteIndexes.contains(index) && localIndexes.contains(index) && !baseIndexes.contains(index);
        if (!isRewardedTwice)
            continue;
        // `RewardIndex` holds the amount for these two reward types. It is deducted through a
        // negative increase request, which `HasUnsettledChanges` reports until it is gone. Other
        // types of reward are left alone.
        const auto amount = achievement.RewardIndex;
        if (achievement.RewardType == AchRewardType::Credit)
            core.Create<IncreaseCredit>(-amount);
        else if (achievement.RewardType == AchRewardType::Gem)
            core.Create<IncreaseGem>(-amount);
    }
}

template <class... Requests>
static bool IsAnyPending()
{
    // Stops at the first type that has a request. With no types at all, the result is false.
    return ((core.Count<Requests>() > 0) || ...);
}

bool HasUnsettledChanges()
{
    // While one of these requests exists, the values read above may not include its effect yet. A
    // new type of request that changes the profile must be added to this list.
    return IsAnyPending<IncreaseCredit, IncreaseGem, ExperienceUpdater, BoughtPlusMemberShip, GrantAchievment, UnlockItem,
        UnlockCosmeticCardPiece>();
}

} // namespace PlayerProfile
