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

static QString Owned(ItemKind kind)
{
    QStringList ids;
    for (const auto item : core.All<CatalogueEntry, Unlocked>())
        if (const auto& entry = item.Get<CatalogueEntry>(); entry.Type == kind)
            ids << QString::number(entry.Id);
    return ids.join('-');
}

static QString GrantedAchievements()
{
    QStringList indexes;
    for (const auto& one : AchievementService::AchievementUiList)
        if (Preferences::Has(PrefsKeys::GetGrantedAchKey(one.Index)))
            indexes << QString::number(one.Index);
    return indexes.join('-');
}

static QString Resolution()
{
    const auto* screen = QGuiApplication::primaryScreen();
    if (!screen)
        return {};
    const auto size = screen->size() * screen->devicePixelRatio();
    return QString("%1 x %2 @ %3Hz").arg(size.width()).arg(size.height()).arg(qRound(screen->refreshRate()));
}

static int PlusDays()
{
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    return end && core.Is<PlusAccount>() ? end->ExpirationDate.DaysBetween(VlDateTime::Now()) : 0;
}

static int BuildCode(TypeOfGame type)
{
    constexpr int charbargByMarket[] = {0, 1, 4};
    return type == TypeOfGame::Ridad  ? 2
        : type == TypeOfGame::Cassino ? 3
                                      : charbargByMarket[static_cast<int>(GameController::instance().CurrentMarket)];
}

QHash<QString, QString> Data()
{
    return {
        {"Avatars", Owned(ItemKind::Avatar)},
        {"Borders", Owned(ItemKind::Border)},
        {"CardBacks", Owned(ItemKind::CardBack)},
        {"Stickers", Owned(ItemKind::Sticker)},
        {"Achievements", GrantedAchievements()},
        {"Titles", Owned(ItemKind::Title)},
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
    const auto results = core.Holder<Statistic>();
    return {
        {"Credit", ValueOf<Credit>()},
        {"Offline_GamePlayed", ValueOf<OfflineGamePlayed>(results)},
        {"Offline_GameWon", ValueOf<OfflineGameWon>(results)},
        {"Online_GamePlayed", ValueOf<OnlineGamePlayed>(results)},
        {"Online_GameWon", ValueOf<OnlineGameWon>(results)},
        {"XP", ValueOf<Xp>() % ExperienceService::LevelCap},
        {"CurrentLevel", ValueOf<Xp>() / ExperienceService::LevelCap},
        {"PlusDays", PlusDays()},
        {"CreditFromVideo", Preferences::Int(PrefsKeys::CreditFromVideoOfferingKey)},
        {"ShopPurchase", ValueOf<TotalShopPurchasesInIRT>()},
        {"TournamentInvest", Preferences::Int(PrefsKeys::CreditInvestedInTournamentKey)},
        {"TournamentWithdraw", Preferences::Int(PrefsKeys::CreditWithdrawFromTournamentKey)},
        {"CollectedCredit", Preferences::Int(PrefsKeys::CollectedCreditKey)},
        {"Gem", ValueOf<Gem>()},
        {"ChatMod", core.Has<ChatModerator>() ? 2 : int(core.Is<Moderator>())},
        {"BuildType", BuildCode(static_cast<TypeOfGame>(GameController::instance()._BuildType))},
        {"GameType", BuildCode(ValueOf<GameType>())},
    };
}

QString AvatarUrl()
{
    return QString("%1|%2|%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyTitle>()).arg(ValueOf<MyBorders>());
}

/// The counters of gifts; none for a player without any, who is not to stand on their boards.
static QHash<QString, int> Gifts()
{
    const QHash<QString, int> gifts{{"GiftsStock", ValueOf<MyCurrentGiftsStock>()},
        {"GiftsGiven", ValueOf<MyNumberOfGiftsToOtherPlayers>()}, {"GiftsReceived", ValueOf<MyReceivedGifts>()}};
    return std::ranges::any_of(gifts, [](int number) { return number > 0; }) ? gifts : QHash<QString, int>();
}

/// Preferences that note what the player was given, or has done to get it. The account keeps them, so that a new installation gives
/// nothing twice.
static const QStringList receipts = {
    // Presents
    "GrantedToAllCredit", "GrantedToAllLootBox", "GrantedCredit", "GrantedLootBox", "GrantedGift", "GrantedShopProduct",
    // What there is once a day
    "passedFirstTimeForDailyReward", PrefsKeys::RecivedDailyRewardTimeKey, "FirstWinDate", "BundleVideoProgress", "VideoWatched",
    "BundleVideoWatchDateTime", PrefsKeys::LastLoginTimeKey, PrefsKeys::NumberOfConsecutiveArrivalDaysKey,
    // What was won
    PrefsKeys::HeartCollectedKey, PrefsKeys::JackCollectedKey, PrefsKeys::KingCollectedKey, PrefsKeys::QueenCollectedKey,
    PrefsKeys::GetStatisticsOfflineWinStreakKey, PrefsKeys::GetStatisticsOfflineBestWinStreakKey,
    PrefsKeys::GetStatisticsOfflineFlawlesRoundKey, PrefsKeys::GetStatisticsOfflineBestScoreDifferenceKey,
    PrefsKeys::GetStatisticsOnlineWinStreakKey, PrefsKeys::GetStatisticsOnlineBestWinStreakKey,
    PrefsKeys::GetStatisticsOnlineFlawlesRoundKey, PrefsKeys::GetStatisticsOnlineBestScoreDifferenceKey,
    // Of the account
    "BanReason", NameService::FreeRenameKey, "CosmeticCardChosenBackground", "CosmeticCardChosenNumberSet", "CosmeticCardChosenPictureSet",
    "CosmeticCardChosenSuitSet", "BanEnd", "MuteReason", "MuteFreedomTime"};

static QString Receipts()
{
    QStringList entries;
    for (const auto& key : receipts)
        if (Preferences::Has(key))
            entries << key + '=' + Preferences::Text(key, QString::number(Preferences::Int(key)));
    return entries.join('|');
}

void TakeReceipts(const QString& entries)
{
    for (const auto& entry : entries.split('|')) {
        const auto key = entry.section('=', 0, 0), value = entry.section('=', 1);
        if (!receipts.contains(key))
            continue;
        if (const auto number = WholeNumber(value))
            Preferences::Set(key, *number);
        else
            Preferences::Set(key, value);
    }
}

static QString Mark(const char* preference)
{
    return QString::number(Preferences::Has(preference));
}

static Json AllOf(SyncState::Kind kind)
{
    if (kind == SyncState::Kind::Statistics) {
        auto statistics = Statistics();
        statistics.insert(Gifts());
        statistics.insert({{"MMRS5", ValueOf<MMRS5>()}, {"MMRS5_V3", ValueOf<MMRS5>()}});
        if (const auto* rating = core.Find<WeeklyMMR>())
            statistics["WeeklyMMR_V3"] = rating->value;
        return MergeRules::ToMergeable(statistics);
    }
    if (kind == SyncState::Kind::Looks)
        return {{"Name", ValueOf<MyName>()}, {"Avatar", AvatarUrl()}};
    auto data = Data();
    data.insert({{"Receipts", Receipts()}, {"DoubleTickets", QString::number(ValueOf<DoubleMMRBounsToken>())},
        {"ShieldTickets", QString::number(ValueOf<ShieldMMRBounsToken>())}, {"DoubleBonus", Mark(DoubleMMRBouns::Key)},
        {"ShieldBonus", Mark(ShieldMMRBouns::Key)}, {"HalfFeeBonus", Mark(HalfFeeBouns::Key)}});
    if (const auto* done = core.Find<CurrentDailyChallengeStep>())
        data["DailyChallenges"] = Preferences::Text("DailyChallengeDate") + '|' + QString::number(done->Step);
    return data;
}

Json Snapshot(SyncState::Kind kind, const Json& known)
{
    auto values = AllOf(kind);
    // A wrong clock may have ended the membership, and not all purchases may have been heard of yet.
    if (const auto& end = known["PlusDate"]; !end.IsNull() && values["PlusDate"] == Json("-"))
        values.Set("PlusDate", end);
    if (const auto& total = known["ShopPurchase"]; total.Long() > values["ShopPurchase"].Long())
        values.Set("ShopPurchase", total);
    return values;
}

template <class Worn, ItemKind Of>
static void WearIfOwned(const QString& text)
{
    for (const auto item : core.All<CatalogueEntry, Unlocked>())
        if (const auto [kind, id] = item.Get<CatalogueEntry>(); kind == Of && QString::number(id) == text && ValueOf<Worn>() != id)
            core.Replace<Worn>(id);
}

void TakeLooks(const Json& looks)
{
    if (const auto name = looks["Name"].Text(); !name.isEmpty() && name != ValueOf<MyName>())
        core.Replace<MyName>(name);
    // The title isn't taken from here, as the user data bring it.
    const auto worn = looks["Avatar"].Text().split('|');
    WearIfOwned<MyAvatar, ItemKind::Avatar>(worn.value(0));
    WearIfOwned<MyBorders, ItemKind::Border>(worn.value(2));
}

void RevokeDoubleRewards(const Json& told, const Json& before, const Json& own)
{
    const auto indexesIn = [](const Json& state) { return state["Achievements"].Text().split('-', Qt::SkipEmptyParts); };
    const auto ofAccount = indexesIn(told), atStart = indexesIn(before), here = indexesIn(own);
    for (const auto& row : AchievementService::AchievementUiList) {
        const auto index = QString::number(row.Index);
        if (before["Achievements"].IsNull() || atStart.contains(index) || !ofAccount.contains(index) || !here.contains(index))
            continue;
        if (row.RewardType == AchRewardType::Credit)
            core.Create<IncreaseCredit>(-row.RewardIndex);
        else if (row.RewardType == AchRewardType::Gem)
            core.Create<IncreaseGem>(-row.RewardIndex);
    }
}

template <class... Requests>
static bool IsAnyOpen()
{
    return ((core.Count<Requests>() > 0) || ...);
}

bool HasUnsettledChanges()
{
    return IsAnyOpen<IncreaseCredit, IncreaseGem, ExperienceUpdater, BoughtPlusMemberShip, GrantAchievment, UnlockItem,
        UnlockCosmeticCardPiece>();
}

} // namespace PlayerProfile
