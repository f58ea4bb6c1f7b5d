#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/AccountFeature.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/SendProfileToFireBaseFeature/Components.h"

/// Each function that returns `IsReadable` applies one setting from the title data (the back end's settings for all players), and returns
/// false if its value can't be parsed.
namespace TitleKeys {

using IsReadable = bool;

static QString UpdateKey()
{
    const auto mainId = Configuration::Text("Stores/MainApplicationId");
    const auto isMainApplication = !mainId.isEmpty() && Configuration::Text("Stores/ApplicationId") == mainId;
    return isMainApplication ? "NewGoogleUpdate" : "GoogleUpdate";
}

/// Announces an update such as "Force-2.4.1" if its version is newer than the installed one. The player must install a "Force" update, and
/// can skip an "Optional" one.
static IsReadable AnnounceUpdate(const QString& value)
{
    Fields fields(value);
    const auto version = fields.Version(1);
    DebugService::Log(QString("PFVERSION %1 APPVERSION %2").arg(version.toString(), InstalledVersion().toString()));
    const auto isOutdated = InstalledVersion() < version;
    const auto urgency = fields.Text(0);
    if (isOutdated && urgency == "Force")
        core.Create<ForceUpdate>();
    if (isOutdated && urgency == "Optional")
        core.Create<OptionalUpdate>();
    return fields.AreValid();
}

static IsReadable CheckMinimumVersion(const QString& value)
{
    Fields fields(value);
    const auto version = fields.Version(0);
    DebugService::Log(QString("PF_Min_VERSION %1 APP_Min_VERSION %2").arg(version.toString(), InstalledVersion().toString()));
    if (InstalledVersion() < version)
        core.Set<UnderMinumumVersion>();
    return fields.AreValid();
}

/// Gives the player a reward granted to all players, if its serial number is new. Older versions stored the serial number under the key
/// that is now used for individual rewards.
static void GrantToAll(const QString& type, int amount, int serial)
{
    const QString receiptKey = "GrantedToAll" + type;
    const QString receiptKeyOfOlderVersions = "Granted" + type;
    const auto lastReceiptKey = Preferences::Has(receiptKey) ? receiptKey : receiptKeyOfOlderVersions;
    const auto isNotGrantedYet = PlayfabService::IsNewSerial(lastReceiptKey, serial);
    core.Replace<ProfileChangePending>();
    Preferences::Set(receiptKey, serial);
    if (isNotGrantedYet)
        core.Create<GrantedRecieved>(type == "Credit" ? GrantedType::Credit : GrantedType::LootBox, amount);
}

/// Gives the player a reward such as "Credit-500-7", with a type, amount and serial number. First waits for the user data, to check
/// whether the player has already received the reward. If the reward in the title data changes in the meantime, the old one isn't given.
static IsReadable GrantOnceAccountIsKnown(const QString& value)
{
    Fields fields(value);
    const auto type = fields.Text(0);
    const auto amount = fields.Number(1);
    const auto serial = fields.Number(2);
    const auto isAccountKnown = [] { return BackendService::IsLoggedIn() && BackendUserDataService::IsUserDataRead(); };
    const auto grantUnlessReplaced = [=] {
        const auto latestValue = BackendTitleService::Setting("Granted").value_or(value);
        if (latestValue == value)
            GrantToAll(type, amount, serial);
    };
    if (fields.AreValid() && (type == "Credit" || type == "LootBox"))
        GameController::DoActionWithDelay(isAccountKnown, grantUnlessReplaced);
    return fields.AreValid();
}

static IsReadable AllowTapsell(const QString&)
{
    core.Set<TapsellAllowed>();
    DebugService::LogError("Tapsell Allowed");
    return true;
}

/// Announces a message such as "12-text|v2.4.1" if its serial number (12) is new and version 2.4.1 is installed. "v0" stands for all
/// versions.
static IsReadable AnnounceMessage(const QString& value)
{
    Fields fields(value, '|');
    const auto serialBeforeText = value.section('-', 0, 0);
    const auto serial = fields.ParseNumber(serialBeforeText);
    const auto versionWithV = fields.Text(1);
    const auto version = VersionOf(versionWithV.mid(1));
    if (!fields.AreValid() || !version)
        return false;
    const auto isForAllVersions = version->isNull();
    const auto isForThisVersion = isForAllVersions || version == InstalledVersion();
    if (isForThisVersion && PlayfabService::IsNewSerial("AdminMessage", serial))
        core.Create<ServerMessageRecieved>(value);
    return true;
}

static IsReadable RequestProfileReport(const QString& value)
{
    const auto number = WholeNumber(value);
    if (number)
        core.Replace<SendProfileToFireBase>(*number);
    return number.has_value();
}

template <class Component>
static IsReadable StoreText(const QString& value)
{
    core.Replace<Component>(value);
    return true;
}

} // namespace TitleKeys

void RecieveTitleDataFromPlayfabSystem(CoreEntity backend)
{
    using namespace TitleKeys;
    const std::pair<QString, IsReadable (*)(const QString&)> readers[] = {
        {UpdateKey(), AnnounceUpdate},
        {"MinVersion", CheckMinimumVersion},
        {"Granted", GrantOnceAccountIsKnown},
        {"TapsellAllowed", AllowTapsell},
        {"AdminMessage", AnnounceMessage},
        {"SendProfileToFireBase", RequestProfileReport},
        {"WeeklyMMRRewardMessage_V2", StoreText<WeeklyMMRRewardMessage>},
    };
    DebugService::LogError(UpdateKey() + ": update key");
    const auto& data = backend.Get<TitleData>().value;
    for (const auto& [key, apply] : readers) {
        if (!data.contains(key))
            continue;
        const auto isReadable = apply(data[key]);
        if (!isReadable)
            DebugService::LogError("The title data \"" + key + "\" can't be read.");
    }
}
