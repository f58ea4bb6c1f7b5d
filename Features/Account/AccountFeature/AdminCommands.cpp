#include "Features/Account/AccountFeature/AdminCommands.h"

#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"

template <class Number>
static void Give(int value)
{
    core.Replace<Number>(value);
}

static void GiveExperience(int level, int bar)
{
    PlayfabService::ApplyStatisticsFromPlayfab(true, {{"CurrentLevel", level}, {"XP", bar}});
}

/// These values are also held by the running game, which would write its own over a changed preference. So it is told of the
/// change.
static constexpr std::pair<const char*, void (*)(int)> balances[] = {
    {"Credit", Give<Credit>},
    {"Gem", Give<Gem>},
    {PrefsKeys::GetNumberOfOwnedLootBoxKey, Give<NumberOfOwnedLootBoxes>},
    {PrefsKeys::GetGiftsStockKey, Give<MyCurrentGiftsStock>},
    {PrefsKeys::MMRS5Key, Give<MMRS5>},
    {PrefsKeys::LevelKey, [](int level) { GiveExperience(level, ValueOf<Xp>() % ExperienceService::LevelCap); }},
    {PrefsKeys::XpBarKey, [](int bar) { GiveExperience(ValueOf<Xp>() / ExperienceService::LevelCap, bar); }},
};

/// "Int▲key▲5"
static void EditPreference(const QString& entry)
{
    const auto fields = entry.split(u'▲');
    if (fields.size() != 3)
        return;
    bool isFloat = false;
    const auto fraction = fields[2].toFloat(&isFloat);
    if (const auto whole = WholeNumber(fields[2]); fields[0] == "Int" && whole) {
        Preferences::Set(fields[1], *whole);
        for (const auto& [key, give] : balances)
            if (fields[1] == key)
                give(*whole);
    } else if (fields[0] == "Float" && isFloat && std::isfinite(fraction))
        Preferences::SetFloat(fields[1], fraction);
    else if (fields[0] == "String")
        Preferences::Set(fields[1], fields[2]);
}

bool AdminCommands::EditPrefs(const QString& value)
{
    BackendUserDataService::ConsumeCommand("EditPrefs", [value] {
        for (const auto& entry : value.split(u'§'))
            EditPreference(entry);
    });
    return true;
}

/// Keeps the notes of what the player was given before, so that it isn't given again.
static void DeleteAllButReceipts()
{
    const auto receipts = BackendUserDataService::Stored("Receipts");
    Preferences::DeleteAll();
    PlayerProfile::TakeReceipts(receipts);
}

bool AdminCommands::ResetPrefs(const QString&)
{
    BackendUserDataService::ConsumeCommand("ResetPrefs", [] {
        SyncState::RestoreAfter(DeleteAllButReceipts);
        // With an answer, what was lost comes back.
        BackendUserDataService::GetUserData({}, {});
        BackendStatisticService::GetPlayerStatistics({});
    });
    return true;
}

bool AdminCommands::DeletePrefsKeys(const QString& value)
{
    SyncState::RestoreAfter([&] {
        for (const auto& key : value.split('-'))
            Preferences::Delete(key);
    });
    BackendUserDataService::RemoveUserData({"DeletePrefsKeys"});
    return true;
}
