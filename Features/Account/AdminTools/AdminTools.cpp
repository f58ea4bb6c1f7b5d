/*
 * Checks an administrator's input and turns it into one call of a PlayFab cloud script. Both
 * public functions take the same path: they log an error and stop on missing input, build the
 * script's parameter as JSON, and hand it to `RunScriptInDebugMode`. That function sends the
 * request and logs its outcome through two callbacks. Nothing is kept between calls, so the secret
 * key is passed along as an argument.
 */
#include "Features/Account/AdminTools/AdminTools.h"

#include "Engine/Configuration.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

using DebugService::LogError;

static bool HasTitleId()
{
    return !Configuration::Text("PlayFab/TitleId").isEmpty();
}

static void RunScriptInDebugMode(
    const QString& logName, const QString& function, const QString& player, const Json& parameter, const QString& secretKey)
{
    // The callers check their input before this point, so wrong input is logged in any mode, while
    // valid input ends here silently outside debug mode.
    if (!GameController::instance().IsDebugMode)
        return;
    // Both callbacks copy `logName`, because the reference may no longer be valid when the answer
    // arrives.
    const auto logSuccess = [logName](const auto& answer) { DebugService::Log(logName + " success:\n" + answer.FunctionResult); };
    const auto logFailure = [logName](const PlayFabError& error) {
        LogError(
            QString("%1 failed: %2 / %3\nResponse: %4").arg(logName).arg(error.HttpCode).arg(int(error.Error)).arg(error.ErrorMessage));
    };
    PlayFabClientAPI::Client().ExecuteCloudScriptAsServer(
        secretKey, player, {function, parameter.WriteText(), true}, logSuccess, logFailure);
}

// Splits each line at its first equals sign, so "a=b=c" gives the key "a" and the value "b=c".
// Spaces are trimmed from the key but kept in the value. A line without an equals sign becomes a
// key with an empty value, and a line with an empty key is skipped.
static Json ReadPairs(const QString& lines)
{
    auto pairs = Json::Object();
    for (const auto& line : lines.split('\n')) {
        const auto key = line.section('=', 0, 0).trimmed();
        if (!key.isEmpty())
            pairs.Set(key, line.section('=', 1));
    }
    return pairs;
}

void AdminTools::AdminCopyPlayerData(const QString& oldPlayFabId, const QString& newPlayFabId, const QString& developerSecretKey)
{
    if (oldPlayFabId.isEmpty() || newPlayFabId.isEmpty())
        return LogError("Both OldPlayFabId and NewPlayFabId must be set.");
    if (developerSecretKey.isEmpty())
        return LogError("DeveloperSecretKey is required.");
    if (!HasTitleId())
        return LogError("PlayFab TitleId not set in PlayFabSharedSettings.");
    RunScriptInDebugMode("Copy", "copyPlayerDataAndStats", newPlayFabId, {{"oldPlayFabId", oldPlayFabId}, {"newPlayFabId", newPlayFabId}},
        developerSecretKey);
}

void AdminTools::AdminPlayFabUpdater(
    const QString& targetPlayFabId, const QString& developerSecretKey, const QString& userDataList, const QString& statisticsList)
{
    if (targetPlayFabId.isEmpty())
        return LogError("TargetPlayFabId is empty. Enter the player's PlayFabId.");
    if (developerSecretKey.isEmpty())
        return LogError("DeveloperSecretKey is empty. Set your Title secret key (Editor only).");
    if (!HasTitleId())
        return LogError("PlayFab TitleId not set (PlayFabSettings.TitleId is empty).");
    // All statistics are converted before the request is built, so a single value such as "abc"
    // stops the whole update, including the user data.
    auto statistics = Json::Object();
    for (const auto& [name, value] : ReadPairs(statisticsList).Members()) {
        const auto number = WholeNumber(value.Text());
        if (!number)
            return LogError("The statistic \"" + name + "\" is no whole number.");
        statistics.Set(name, *number);
    }
    RunScriptInDebugMode("CloudScript server Execute", "updatePlayerDataAndStats", targetPlayFabId,
        {{"userData", ReadPairs(userDataList)}, {"statistics", statistics}}, developerSecretKey);
}
