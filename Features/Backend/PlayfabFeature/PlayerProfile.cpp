/*
 * Gathers the player's state from the components, services and preferences into the maps that are
 * uploaded to a back end. `Collection` and `Standing` give texts, `Statistics` gives numbers, and
 * each call reads the current values anew. The last functions remember the main balances of an
 * upload in the preferences, so that a later call, even after a restart, can tell whether the
 * device has changed since.
 */
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"

#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
#include "Features/Progress/StatisticFeature/StatisticsService.h"
#include "Features/Table/GameModesFeature/Components.h"

#include <QGuiApplication>
#include <QScreen>

namespace PlayerProfile {

// Joins the ids of the unlocked items with '-', so 1, 4 and 7 give "1-4-7". The text is empty if
// nothing is unlocked.
template <class Item>
static QString Owned()
{
    QStringList ids;
    for (const auto item : core.All<Item, Unlocked>())
        ids << QString::number(ValueOf<Item>(item));
    return ids.join('-');
}

// An achievement counts as granted if its key exists in the preferences. The stored value doesn't
// matter.
static QString GrantedAchievements()
{
    QStringList indexes;
    for (const auto& one : AchievementService::AchievementUiList)
        if (Preferences::Has(PrefsKeys::GetGrantedAchKey(one.Index)))
            indexes << QString::number(one.Index);
    return indexes.join('-');
}

// Qt gives the size in device-independent pixels, so it is multiplied by the pixel ratio: 400 x
// 800 at a ratio of 2.5 and 59.94 Hz gives "1000 x 2000 @ 60Hz". Without a screen, the text is
// empty.
static QString Resolution()
{
    const auto* screen = QGuiApplication::primaryScreen();
    if (!screen)
        return {};
    const auto size = screen->size() * screen->devicePixelRatio();
    return QString("%1 x %2 @ %3Hz").arg(size.width()).arg(size.height()).arg(qRound(screen->refreshRate()));
}

// An expiration date alone isn't enough: without `PlusAccount`, the result is 0.
static int PlusDays()
{
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    return end && core.Is<PlusAccount>() ? end->ExpirationDate.DaysBetween(VlDateTime::Now()) : 0;
}

// Ridad and Cassino have fixed codes, while the remaining type is told apart by market. The
// market's number is the index into the array, so a new market needs its own entry there, with a
// code other than 2 and 3.
static int BuildCode(TypeOfGame type)
{
    constexpr int charbargByMarket[] = {0, 1, 4};
    return type == TypeOfGame::Ridad  ? 2
        : type == TypeOfGame::Cassino ? 3
                                      : charbargByMarket[static_cast<int>(GameController::instance().CurrentMarket)];
}

QHash<QString, QString> Collection()
{
    return {
        {"Avatars", Owned<Avatar>()},
        {"Borders", Owned<Borders>()},
        {"CardBacks", Owned<CardBack>()},
        {"Stickers", Owned<Emoji>()},
        {"Achievements", GrantedAchievements()},
        {"Titles", Owned<Title>()},
        {"DeviceModel", Device::Model()},
        {"Resolution", Resolution()},
        {"UnlockedBundles", Preferences::Text(PrefsKeys::UnlockedBundlesKey, "0")},
    };
}

// The texts "-" and "None" stand for preferences that were never set. `LastTimeOnline` is the time
// of this call, so two calls can differ even if the player did nothing.
QHash<QString, QString> Standing()
{
    return {
        {"OwnedLootBoxes", QString::number(ValueOf<NumberOfOwnedLootBoxes>())},
        {"LastTimeOnline", VlDateTime::Now().ToNewString()},
        {"PlusDate", Preferences::Text(PrefsKeys::GetPlusMemberShipExpirationDate, "-")},
        {"TotalShopPurchaseIRT", QString::number(ValueOf<TotalShopPurchasesInIRT>())},
        {"MiscStatistics", StatisticsService::GetMiscStatisticsString()},
        {"AppVersion", QCoreApplication::applicationVersion()},
        {"Defaults", Defaults()},
        {"Purchases", Preferences::Text(PrefsKeys::PurchasesKey, "None")},
        {"UnlockedCosmeticCardPieces", Preferences::Text(PrefsKeys::UnlockedCosmeticCardPiecesKey)},
    };
}

// The total XP is split into a level and the rest: with a `LevelCap` of 1000, 2500 XP give level 2
// and 500 XP. `ChatMod` is 2 for a chat moderator, otherwise 1 for a moderator and 0 for other
// players.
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

QString Defaults()
{
    return QString("%1-%2-%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyCardBack>()).arg(ValueOf<MyTitle>());
}

// Despite the name, this is three ids, such as "3|7|2". The title comes second here but third in
// `Defaults`.
QString AvatarUrl()
{
    return QString("%1|%2|%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyTitle>()).arg(ValueOf<MyBorders>());
}

static constexpr auto uploadedKey = "UploadedBalances";

// Includes the level because the XP start again at 0 with each level. A statistic that is missing
// from the map counts as 0.
static QString BalancesIn(const QHash<QString, int>& statistics)
{
    return QString("%1|%2|%3|%4").arg(statistics["Credit"]).arg(statistics["Gem"]).arg(statistics["CurrentLevel"]).arg(statistics["XP"]);
}

// Any difference counts, so a player who spent coins is ahead too. Before the first noted upload
// there is nothing to compare with, and the result is false.
bool IsAhead()
{
    return Preferences::Has(uploadedKey) && Preferences::Text(uploadedKey) != BalancesIn(Statistics());
}

// Pass the statistics that were sent, not newly gathered ones. Otherwise a change made during the
// upload would be taken as uploaded, and `IsAhead` would miss it.
void NoteUploaded(const QHash<QString, int>& statistics)
{
    Preferences::Set(uploadedKey, BalancesIn(statistics));
}

} // namespace PlayerProfile
