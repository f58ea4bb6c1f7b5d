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

using PlayfabService::TakeSerial;

/// Each function reads the value of one key and says whether it could.
namespace UserKeys {

template <ItemKind Of>
static bool Unlock(const QString& value)
{
    const auto owned = value.split('-');
    for (const auto item : core.All<CatalogueEntry>())
        if (const auto [kind, id] = item.Get<CatalogueEntry>(); kind == Of && owned.contains(QString::number(id)))
            item.Set<Unlocked>();
    return true;
}

/// Coins and gems come back with the statistics and are not paid again.
static bool Achievements(const QString& value)
{
    const auto granted = value.split('-');
    for (const auto& one : AchievementService::AchievementUiList)
        if (granted.contains(QString::number(one.Index)) && !Preferences::Has(PrefsKeys::GetGrantedAchKey(one.Index)))
            core.Create<GrantAchievment>(one.Index).Set<NoReward>(
                one.RewardType == AchRewardType::Credit || one.RewardType == AchRewardType::Gem);
    return true;
}

/// "12-text"
static bool Message(const QString& value)
{
    Fields fields(value);
    const auto number = fields.Number(0);
    fields.Text(1);
    if (fields.AreValid() && PlayfabService::IsNewSerial("ClientMessage", number))
        core.Create<ClientMessageRecieved>(value);
    return fields.AreValid();
}

/// "Gift-3-12", or "ShopProduct-7001-12" with the id of a product. It waits until the profile is loaded.
static bool Grant(const QString& value)
{
    Fields fields(value);
    const auto name = fields.Text(0);
    const auto type = QStringList{"Credit", "LootBox", "Gift", "ShopProduct"}.indexOf(name);
    const auto amount = fields.Number(1);
    const auto serial = fields.Number(2);
    const auto give = [=] {
        core.Replace<ProfileChangePending>();
        const auto isNew = TakeSerial("Granted" + name, serial);
        if (isNew && name == "ShopProduct")
            ZarinpalShop::OnGeneralPurchaseSucceed(QString::number(amount), "AUTH");
        else if (isNew)
            core.Create<GrantedRecieved>(static_cast<GrantedType>(type), amount);
        BackendUserDataService::RemoveUserData({"Granted"});
    };
    if (fields.AreValid() && type >= 0)
        GameController::DoActionWithDelay(2, give);
    return fields.AreValid();
}

/// The end or "Perm", "|", the reason.
static bool BanMessage(const QString& value)
{
    Fields fields(value, '|');
    const auto reason = fields.Text(1);
    const auto decide = [=, end = fields.Text(0)] {
        const auto date = end == "Perm" ? VlDateTime::Now().AddYears(1) : PlayfabTimeService::Parse(end);
        if (!VlDateTime::Now().BiggerThan(date))
            core.Replace<Ban>(date, reason);
    };
    if (fields.AreValid())
        PlayfabTimeService::WhenClockIsSet(decide);
    return fields.AreValid();
}

/// A mute that is over by its date while its UNIX time is still to come has been tampered with.
static void PunishIfBefore(int freedom, const QString& reason, const QString& colorInLog)
{
    const auto now = PlayfabTimeService::UtcNow().toSecsSinceEpoch();
    if (now >= freedom)
        return;
    DebugService::Log(QString("FreedomTime = <color=%1>%2 </color> %3").arg(colorInLog).arg(freedom).arg(now));
    core.Replace<ForceMute>(VlDateTime::Now().AddYears(1), reason, freedom);
    Say({"اخطار از سمت ادمین: لطفا از تغییر اطلاعات بپرهیزید، در صورت تکرار اکانت شما مسدود خواهد شد! ",
            "Warning from the admin side: Please avoid changing the information, if you repeat it, your account will be blocked! ",
            "تحذير من جانب المشرف: يرجى تجنب تغيير المعلومات ، إذا كررت ذلك ، فسيتم حظر حسابك! "},
        {.Seconds = 5, .Color = Qt::red});
}

static bool Mute(const QString& value)
{
    const auto mute = ForceMute::Read(value);
    if (!mute)
        return false;
    if (!VlDateTime::Now().BiggerThan(mute->ExpirationTime)) {
        core.Replace<ForceMute>(*mute);
        core.Destroy<FreedomTime>();
        return true;
    }
    if (!core.Has<PlayfabTime>())
        core.Replace<FreedomTime>(mute->FreedomTime);
    PunishIfBefore(mute->FreedomTime, mute->Reason, "cyan");
    return true;
}

static bool Receipts(const QString& value)
{
    PlayerProfile::TakeReceipts(value);
    return true;
}

/// Takes the number even if it is lower, as the memory has settled what the player has.
template <class Number>
static bool Count(const QString& value)
{
    const auto number = WholeNumber(value);
    if (number)
        core.Replace<Number>(*number);
    return number.has_value();
}

/// Whether a bonus is paid for. If it was paid for on two installations, the player gets a ticket back.
template <class Bonus, class... Ticket>
static bool Bonuses(const QString& value)
{
    const auto number = WholeNumber(value);
    // Only a change counts. During a match a bonus works on without its preference, and a reset of the preferences deletes only
    // that.
    if (const bool isPaid = number > 0; isPaid != Preferences::Has(Bonus::Key)) {
        core.Set<Bonus>(isPaid);
        if (isPaid)
            Preferences::Set(Bonus::Key, 1);
    }
    if (number > 1)
        (core.Replace<Ticket>(ValueOf<Ticket>() + *number - 1), ...);
    return number.has_value();
}

/// "2026-12-01|2": the player has done two challenges on that day.
static bool DoneChallenges(const QString& value)
{
    Fields fields(value, '|');
    const auto day = fields.Text(0);
    const auto done = fields.Number(1);
    if (fields.AreValid() && VlDateTime::Now().ToNewString().startsWith(day) && done > ValueOf<CurrentDailyChallengeStep>())
        core.Replace<CurrentDailyChallengeStep>(done);
    return fields.AreValid();
}

static bool SpecialPerson(const QString&)
{
    core.Create<RequestAchievment>(73);
    return true;
}

static bool MiscStatistics(const QString& value)
{
    StatisticsService::AnalyzieMiscStatisticsString(value);
    return true;
}

template <class Worn>
static void Wear(int id)
{
    if (ValueOf<Worn>() != id)
        core.Replace<Worn>(id);
}

/// Avatar, card back and title. Of the avatars only the two for the best of the first season come back.
static bool Defaults(const QString& value)
{
    Fields fields(value);
    const auto avatar = fields.Number(0);
    const auto cardBack = fields.Number(1);
    const auto title = fields.Number(2);
    if (!fields.AreValid())
        return false;
    if ((avatar == 100000 || avatar == 100001) && core.Has<OldMMR>())
        Wear<MyAvatar>(core.Get<OldMMR>().value < 2000 ? 1000 : avatar);
    Wear<MyCardBack>(cardBack);
    Wear<MyTitle>(title);
    return true;
}

static bool Purchases(const QString& value)
{
    if (value != "None")
        Preferences::Set(PrefsKeys::PurchasesKey, value);
    return true;
}

/// "moderator|True|12"
static bool License(const QString& value)
{
    Fields fields(value, '|');
    const auto answer = fields.Text(1).trimmed().toLower();
    const auto level = fields.Number(2);
    if (fields.Count() != 3 || !fields.AreValid() || (answer != "true" && answer != "false"))
        return false;
    core.Replace<ChatLicense>(fields.Text(0), answer == "true", level);
    return true;
}

static bool AlternativeBackend(const QString& value)
{
    Preferences::Set(PrefsKeys::AlternativeBackendKey, value);
    return true;
}

static bool Debug(const QString&)
{
    Preferences::Set(PrefsKeys::DebugKey, 1);
    return true;
}

static constexpr std::pair<const char*, bool (*)(const QString&)> readers[] = {
    {"Avatars", Unlock<ItemKind::Avatar>},
    {"Borders", Unlock<ItemKind::Border>},
    {"CardBacks", Unlock<ItemKind::CardBack>},
    {"Stickers", Unlock<ItemKind::Sticker>},
    {"Titles", Unlock<ItemKind::Title>},
    {"Achievements", Achievements},
    {"ClientMessage", Message},
    {"Granted", Grant},
    {"BanMessage", BanMessage},
    {"Mute", Mute},
    {"OwnedLootBoxes", Count<NumberOfOwnedLootBoxes>},
    {"TotalShopPurchaseIRT", Count<TotalShopPurchasesInIRT>},
    {"SpecialPerson", SpecialPerson},
    {"Receipts", Receipts},
    {"DailyChallenges", DoneChallenges},
    {"DoubleTickets", Count<DoubleMMRBounsToken>},
    {"ShieldTickets", Count<ShieldMMRBounsToken>},
    {"DoubleBonus", Bonuses<DoubleMMRBouns, DoubleMMRBounsToken>},
    {"ShieldBonus", Bonuses<ShieldMMRBouns, ShieldMMRBounsToken>},
    {"HalfFeeBonus", Bonuses<HalfFeeBouns>},
    {"MiscStatistics", MiscStatistics},
    {"Defaults", Defaults},
    {"Purchases", Purchases},
    {"ChatLicense", License},
    {"AlternativeBackend", AlternativeBackend},
    {"Debug", Debug},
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
    Preferences::Delete(PrefsKeys::DebugKey);
    const auto backend = core.Holder<Backend>();
    const auto* data = backend.Find<UserData>();
    if (!data)
        return;
    for (const auto& [key, read] : UserKeys::readers)
        if (data->value.contains(key) && !read(data->value[key]))
            DebugService::LogError(QString("The user data \"%1\" can't be read.").arg(key));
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
    if (const auto* freedom = core.Find<FreedomTime>())
        UserKeys::PunishIfBefore(freedom->value, "مسدود از طرف سرور", "yellow");
    core.Destroy<FreedomTime>();
}
