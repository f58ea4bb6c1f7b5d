/*
 * Carries out stored commands that edit, reset or delete preferences. Edits and resets are handed
 * to `ConsumeCommand` as callbacks, to run once the command is removed, so that a command that is
 * read repeatedly takes effect once. Number edits also go to the running component through a table
 * of keys. A reset puts the receipts back and then requests the user data and statistics again.
 */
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
static void SetNumber(int value)
{
    core.Replace<Number>(value);
}

// `Xp` holds both numbers as level times `LevelCap` plus points. An edit of one must therefore
// pass the other along, taken from the current total as quotient or remainder. `Forced` lets an
// edit lower the values.
static void SetExperience(int level, int pointsInLevel)
{
    PlayfabService::ApplyStatisticsFromPlayfab(PlayfabService::Forced, {{"CurrentLevel", level}, {"XP", pointsInLevel}});
}

/// Preferences that store a component's value, and functions that set the component. An administrator's edit must change both, because the
/// component would otherwise overwrite the preference.
static constexpr std::pair<const char*, void (*)(int)> runningValues[] = {
    {"Credit", SetNumber<Credit>},
    {"Gem", SetNumber<Gem>},
    {PrefsKeys::GetNumberOfOwnedLootBoxKey, SetNumber<NumberOfOwnedLootBoxes>},
    {PrefsKeys::GetGiftsStockKey, SetNumber<MyCurrentGiftsStock>},
    {PrefsKeys::MMRS5Key, SetNumber<MMRS5>},
    {PrefsKeys::LevelKey, [](int level) { SetExperience(level, ValueOf<Xp>() % ExperienceService::LevelCap); }},
    {PrefsKeys::XpBarKey, [](int points) { SetExperience(ValueOf<Xp>() / ExperienceService::LevelCap, points); }},
};

// Keys that aren't in `runningValues` change only the preference.
static void EditNumber(const QString& key, int value)
{
    Preferences::Set(key, value);
    for (const auto& [runningKey, setRunningValue] : runningValues)
        if (key == runningKey)
            setRunningValue(value);
}

/// Applies an edit such as "Int▲key▲5".
static void EditPreference(const QString& entry)
{
    // Needs exactly three fields, so a text that itself contains the separator is ignored:
    // "String▲key▲a▲b" has four.
    const auto fields = entry.split(u'▲');
    if (fields.size() != 3)
        return;
    const auto& type = fields[0];
    const auto& key = fields[1];
    const auto& value = fields[2];
    const auto whole = WholeNumber(value);
    bool isFloat = false;
    // `toFloat` also accepts "nan" and "inf", so the result must be checked with `isfinite` before
    // it is stored.
    const auto fraction = value.toFloat(&isFloat);
    if (type == "Int" && whole)
        EditNumber(key, *whole);
    else if (type == "Float" && isFloat && std::isfinite(fraction))
        Preferences::SetFloat(key, fraction);
    else if (type == "String")
        Preferences::Set(key, value);
}

AdminCommands::IsReadable AdminCommands::EditPrefs(const QString& value)
{
    // Captures a copy, because the callback can run after the caller's string is gone. Entries are
    // applied in order, so the last edit of a key wins, and a malformed entry is skipped without
    // stopping the others.
    const auto editOnceCommandIsRemoved = [value] {
        for (const auto& entry : value.split(u'§'))
            EditPreference(entry);
    };
    BackendUserDataService::ConsumeCommand("EditPrefs", editOnceCommandIsRemoved);
    return true;
}

/// Deletes all preferences except those in the account's "Receipts". Without the receipts, the player could get some rewards twice.
static void DeletePreferencesExceptReceipts()
{
    const auto receipts = BackendUserDataService::Stored("Receipts");
    Preferences::DeleteAll();
    // Must follow `DeleteAll`, which would otherwise erase the restored receipts as well.
    PlayerProfile::ApplyReceipts(receipts);
}

AdminCommands::IsReadable AdminCommands::ResetPrefs(const QString&)
{
    const auto resetOnceCommandIsRemoved = [] {
        SyncState::PreserveDuring(DeletePreferencesExceptReceipts);
        const QString ownId;
        constexpr auto handledBySync = nullptr;
        BackendUserDataService::GetUserData(ownId, handledBySync);
        BackendStatisticService::GetPlayerStatistics({});
    };
    BackendUserDataService::ConsumeCommand("ResetPrefs", resetOnceCommandIsRemoved);
    return true;
}

AdminCommands::IsReadable AdminCommands::DeletePrefsKeys(const QString& value)
{
    // Captures by reference, so this must run before the function returns, unlike the callbacks
    // for `ConsumeCommand`. The list is split at each hyphen, so "a-b" means the keys "a" and "b",
    // and a key that contains a hyphen can't be named.
    const auto deletePreferences = [&] {
        for (const auto& key : value.split('-'))
            Preferences::Delete(key);
    };
    SyncState::PreserveDuring(deletePreferences);
    // The command is removed only after the deletion. If it arrives again before that, the same
    // keys are deleted once more, including values stored in the meantime.
    BackendUserDataService::RemoveUserData({"DeletePrefsKeys"});
    return true;
}
