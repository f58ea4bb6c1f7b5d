#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/AccountFeature.h"
#include "Features/Account/AccountFeature/AdminCommands.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/StatisticsService.h"

/// Each function that returns `IsReadable` applies one entry of the user data, and returns false if its value can't be parsed.
namespace UserKeys {

using IsReadable = bool;
using UnixEndToRecheck = FreedomTime;

template <void (*apply)(const QString&)>
static IsReadable ApplyText(const QString& value)
{
    apply(value);
    return true;
}

template <ItemKind WantedKind>
static IsReadable UnlockItems(const QString& value)
{
    const auto ownedIds = value.split('-');
    for (const auto item : core.All<CatalogueEntry>()) {
        const auto [kind, id] = item.Get<CatalogueEntry>();
        if (kind == WantedKind && ownedIds.contains(QString::number(id)))
            item.Set<Unlocked>();
    }
    return true;
}

static IsReadable RestoreAchievements(const QString& value)
{
    const auto grantedIndexes = value.split('-');
    for (const auto& achievement : AchievementService::AchievementUiList) {
        const auto index = achievement.Index;
        if (!grantedIndexes.contains(QString::number(index)) || Preferences::Has(PrefsKeys::GetGrantedAchKey(index)))
            continue;
        const auto isRewardInRestoredBalance
            = achievement.RewardType == AchRewardType::Credit || achievement.RewardType == AchRewardType::Gem;
        core.Create<GrantAchievment>(index).Set<NoReward>(isRewardInRestoredBalance);
    }
    return true;
}

/// Announces a message such as "12-text" if its serial number (12) is new.
static IsReadable AnnounceMessageToPlayer(const QString& value)
{
    Fields fields(value);
    const auto messageNumber = fields.Number(0);
    const auto hasText = fields.Count() > 1;
    const auto isReadable = fields.AreValid() && hasText;
    if (isReadable && PlayfabService::IsNewSerial("ClientMessage", messageNumber))
        core.Create<ClientMessageRecieved>(value);
    return isReadable;
}

static void GrantOnce(const QString& name, int amountOrProduct, int serial)
{
    const QHash<QString, GrantedType> types{
        {"Credit", GrantedType::Credit}, {"LootBox", GrantedType::LootBox}, {"Gift", GrantedType::Gift}};
    constexpr auto soldInRials = "AUTH";
    const QString receiptKey = "Granted" + name;
    const auto isNotGrantedYet = PlayfabService::IsNewSerial(receiptKey, serial);
    core.Replace<ProfileChangePending>();
    Preferences::Set(receiptKey, serial);
    if (isNotGrantedYet && name == "ShopProduct")
        ZarinpalShop::OnGeneralPurchaseSucceed(QString::number(amountOrProduct), soldInRials);
    else if (isNotGrantedYet)
        core.Create<GrantedRecieved>(types[name], amountOrProduct);
    BackendUserDataService::RemoveUserData({"Granted"});
}

/// Gives the player a reward if its serial number is new. First waits a moment, so that the profile has time to load. Examples of `value`:
///
/// - "Gift-3-12": amount 3, serial number 12
/// - "ShopProduct-7001-12": product id 7001, serial number 12
static IsReadable GrantSoon(const QString& value)
{
    Fields fields(value);
    const auto name = fields.Text(0);
    const auto amountOrProduct = fields.Number(1);
    const auto serial = fields.Number(2);
    constexpr float secondsToLoadProfile = 2;
    const auto isKnownGrant = QStringList{"Credit", "LootBox", "Gift", "ShopProduct"}.contains(name);
    if (fields.AreValid() && isKnownGrant)
        GameController::DoActionWithDelay(secondsToLoadProfile, [=] { GrantOnce(name, amountOrProduct, serial); });
    return fields.AreValid();
}

/// Applies a ban such as "2026-12-01 18:30:00|reason", or "Perm|reason" for a permanent ban. A permanent ban is stored as a one-year ban,
/// which is renewed whenever the user data is applied.
static IsReadable ApplyBan(const QString& value)
{
    Fields fields(value, '|');
    const auto end = fields.Text(0);
    const auto reason = fields.Text(1);
    const auto banUnlessOver = [=] {
        const auto endDate = end == "Perm" ? VlDateTime::Now().AddYears(1) : PlayfabTimeService::Parse(end);
        if (!VlDateTime::Now().BiggerThan(endDate))
            core.Replace<Ban>(endDate, reason);
    };
    if (fields.AreValid())
        PlayfabTimeService::WhenClockIsSet(banUnlessOver);
    return fields.AreValid();
}

static void MuteAgainIfOverOnlyByDate(int unixEnd, const QString& reason, const QString& colorInLog)
{
    const auto now = PlayfabTimeService::UtcNow().toSecsSinceEpoch();
    const auto wasEndDateForged = now < unixEnd;
    if (!wasEndDateForged)
        return;
    DebugService::Log(QString("FreedomTime = <color=%1>%2 </color> %3").arg(colorInLog).arg(unixEnd).arg(now));
    core.Replace<ForceMute>(VlDateTime::Now().AddYears(1), reason, unixEnd);
    Say({"اخطار از سمت ادمین: لطفا از تغییر اطلاعات بپرهیزید، در صورت تکرار اکانت شما مسدود خواهد شد! ",
            "Warning from the admin side: Please avoid changing the information, if you repeat it, your account will be blocked! ",
            "تحذير من جانب المشرف: يرجى تجنب تغيير المعلومات ، إذا كررت ذلك ، فسيتم حظر حسابك! "},
        {.Seconds = 5, .Color = Qt::red});
}

static IsReadable ApplyMute(const QString& value)
{
    const auto mute = ForceMute::Read(value);
    if (!mute)
        return false;
    const auto isOverByDate = VlDateTime::Now().BiggerThan(mute->ExpirationTime);
    if (!isOverByDate) {
        core.Replace<ForceMute>(*mute);
        core.Destroy<UnixEndToRecheck>();
        return true;
    }
    const auto unixEnd = mute->FreedomTime;
    if (!core.Has<PlayfabTime>())
        core.Replace<UnixEndToRecheck>(unixEnd);
    MuteAgainIfOverOnlyByDate(unixEnd, mute->Reason, "cyan");
    return true;
}

/// Sets the number even if it is lower than the current one, because `SyncState` has already merged it with the value on this device.
template <class Number>
static IsReadable SetNumber(const QString& value)
{
    const auto number = WholeNumber(value);
    if (number)
        core.Replace<Number>(*number);
    return number.has_value();
}

/// Activates a paid bonus, or deactivates an unpaid one. Does nothing if the preference `Bonus::Key` already matches `isPaid`.
///
/// Don't check the component `Bonus` instead. A bonus can be active although its preference has been deleted, for example during a match
/// or after a reset of the preferences.
template <class Bonus>
static void SetBonus(bool isPaid)
{
    if (isPaid == Preferences::Has(Bonus::Key))
        return;
    core.Set<Bonus>(isPaid);
    if (isPaid)
        Preferences::Set(Bonus::Key, 1);
}

/// Activates the bonus if the player has paid for it, and deactivates it if not. A second payment, made on another installation, is
/// refunded as a `Ticket`, if the bonus has tickets.
template <class Bonus, class... Ticket>
static IsReadable ApplyPaidBonus(const QString& value)
{
    const auto timesPaid = WholeNumber(value);
    SetBonus<Bonus>(timesPaid > 0);
    if (timesPaid > 1)
        (core.Replace<Ticket>(ValueOf<Ticket>() + *timesPaid - 1), ...);
    return timesPaid.has_value();
}

/// Reads a value such as "2026-12-01|2", for two challenges completed on that day.
static IsReadable ApplyDoneChallenges(const QString& value)
{
    Fields fields(value, '|');
    const auto day = fields.Text(0);
    const auto done = fields.Number(1);
    const auto isToday = VlDateTime::Now().ToNewString().startsWith(day);
    if (fields.AreValid() && isToday && done > ValueOf<CurrentDailyChallengeStep>())
        core.Replace<CurrentDailyChallengeStep>(done);
    return fields.AreValid();
}

static IsReadable RewardSpecialPerson(const QString&)
{
    constexpr int specialPersonAchievement = 73;
    core.Create<RequestAchievment>(specialPersonAchievement);
    return true;
}

template <class Worn>
static void Wear(int id)
{
    if (ValueOf<Worn>() != id)
        core.Replace<Worn>(id);
}

/// Applies the player's card back and title. Avatars are normally applied by `PlayerProfile::ApplyLooks`. Only a prize avatar from the
/// first season is handled here. If the player's rating was too low for the prize, they get an ordinary avatar.
static IsReadable WearDefaults(const QString& value)
{
    Fields fields(value);
    const auto avatarAlsoSentWithLooks = fields.Number(0);
    const auto cardBack = fields.Number(1);
    const auto title = fields.Number(2);
    if (!fields.AreValid())
        return false;
    const auto isPrizeOfFirstSeason = avatarAlsoSentWithLooks == 100000 || avatarAlsoSentWithLooks == 100001;
    const auto* firstSeasonRating = core.Find<OldMMR>();
    if (isPrizeOfFirstSeason && firstSeasonRating) {
        constexpr int ordinaryAvatar = 1000, ratingToWinPrize = 2000;
        const auto hasWonPrize = firstSeasonRating->value >= ratingToWinPrize;
        Wear<MyAvatar>(hasWonPrize ? avatarAlsoSentWithLooks : ordinaryAvatar);
    }
    Wear<MyCardBack>(cardBack);
    Wear<MyTitle>(title);
    return true;
}

static IsReadable StorePurchases(const QString& value)
{
    if (value != "None")
        Preferences::Set(PrefsKeys::PurchasesKey, value);
    return true;
}

/// Reads a moderator's answer to the player's request to chat, such as "moderator|True|12". The number is the player's level at that time,
/// or `ChatLicense::Waiting` if they have asked again.
static IsReadable ApplyChatLicense(const QString& value)
{
    Fields fields(value, '|');
    const auto moderator = fields.Text(0);
    const auto answer = fields.Text(1).trimmed().toLower();
    const auto levelAtAnswer = fields.Number(2);
    const auto isAccepted = answer == "true";
    const auto isRejected = answer == "false";
    if (fields.Count() != 3 || !fields.AreValid() || !(isAccepted || isRejected))
        return false;
    core.Replace<ChatLicense>(moderator, isAccepted, levelAtAnswer);
    return true;
}

static IsReadable EnableDebugLog(const QString&)
{
    Preferences::Set(PrefsKeys::DebugKey, 1);
    return true;
}

static constexpr std::pair<const char*, IsReadable (*)(const QString&)> readers[] = {
    {"Avatars", UnlockItems<ItemKind::Avatar>},
    {"Borders", UnlockItems<ItemKind::Border>},
    {"CardBacks", UnlockItems<ItemKind::CardBack>},
    {"Stickers", UnlockItems<ItemKind::Sticker>},
    {"Titles", UnlockItems<ItemKind::Title>},
    {"Achievements", RestoreAchievements},
    {"ClientMessage", AnnounceMessageToPlayer},
    {"Granted", GrantSoon},
    {"BanMessage", ApplyBan},
    {"Mute", ApplyMute},
    {"OwnedLootBoxes", SetNumber<NumberOfOwnedLootBoxes>},
    {"TotalShopPurchaseIRT", SetNumber<TotalShopPurchasesInIRT>},
    {"SpecialPerson", RewardSpecialPerson},
    {"Receipts", ApplyText<PlayerProfile::ApplyReceipts>},
    {"DailyChallenges", ApplyDoneChallenges},
    {"DoubleTickets", SetNumber<DoubleMMRBounsToken>},
    {"ShieldTickets", SetNumber<ShieldMMRBounsToken>},
    {"DoubleBonus", ApplyPaidBonus<DoubleMMRBouns, DoubleMMRBounsToken>},
    {"ShieldBonus", ApplyPaidBonus<ShieldMMRBouns, ShieldMMRBounsToken>},
    {"HalfFeeBonus", ApplyPaidBonus<HalfFeeBouns>},
    {"MiscStatistics", ApplyText<StatisticsService::AnalyzieMiscStatisticsString>},
    {"Defaults", WearDefaults},
    {"Purchases", StorePurchases},
    {"ChatLicense", ApplyChatLicense},
    {"AlternativeBackend", ApplyText<[](const QString& value) { Preferences::Set(PrefsKeys::AlternativeBackendKey, value); }>},
    {"Debug", EnableDebugLog},
    {"ResetPrefs", AdminCommands::ResetPrefs},
    {"EditPrefs", AdminCommands::EditPrefs},
    {"DeletePrefsKeys", AdminCommands::DeletePrefsKeys},
};

} // namespace UserKeys

void CreateRecieveUserDataWithUserDataSystem()
{
    core.Set<RecievePlayfabUserData>();
}

void RecieveUserDataFromPlayfabSystem()
{
    core.Set<RecievePlayfabUserData>(false);
    const auto& keyRenewedByUserData = PrefsKeys::DebugKey;
    Preferences::Delete(keyRenewedByUserData);
    const auto backend = core.Holder<Backend>();
    const auto* data = backend.Find<UserData>();
    if (!data)
        return;
    for (const auto& [key, apply] : UserKeys::readers) {
        if (!data->value.contains(key))
            continue;
        const auto isReadable = apply(data->value[key]);
        if (!isReadable)
            DebugService::LogError(QString("The user data \"%1\" can't be read.").arg(key));
    }
}

void GiveLootWithGrantedRecievedSystem(CoreEntity entity)
{
    const auto [type, amount] = entity.Get<GrantedRecieved>();
    switch (type) {
    case GrantedType::Credit:
        core.Create<IncreaseCredit>(amount);
        break;
    case GrantedType::LootBox:
        core.Replace<NumberOfOwnedLootBoxes>(ValueOf<NumberOfOwnedLootBoxes>() + amount);
        break;
    case GrantedType::Gift:
        core.Replace<MyCurrentGiftsStock>(ValueOf<MyCurrentGiftsStock>() + amount);
        break;
    }
}

void CreateForceMuteWhenPlayfabTime()
{
    if (const auto* unixEnd = core.Find<UserKeys::UnixEndToRecheck>())
        UserKeys::MuteAgainIfOverOnlyByDate(unixEnd->value, "مسدود از طرف سرور", "yellow");
    core.Destroy<UserKeys::UnixEndToRecheck>();
}
