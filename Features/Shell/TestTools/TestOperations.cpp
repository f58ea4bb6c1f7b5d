#include "Features/Shell/TestTools/TestOperations.h"

#include "Engine/Answer.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Platform/Chance.h"

#include <QNetworkInterface>

static bool AreTestsAllowed()
{
    return GameController::instance().IsDebugMode;
}

void TestOperations::TestIncreaseCredit()
{
    if (AreTestsAllowed())
        core.Create<IncreaseCredit>(10000);
}

void TestOperations::TestIncreaseGem()
{
    if (AreTestsAllowed())
        core.Create<IncreaseGem>(500);
}

void TestOperations::ConnectToChatRoom()
{
    if (AreTestsAllowed())
        PhotonChatService::Connect();
}

void TestOperations::SpamChat()
{
    if (!AreTestsAllowed())
        return;
    for (int sent = 0; sent < Configuration::Int("Debug/FreeChatTimes"); ++sent)
        GameController::DoActionWithDelay(0.3f * sent, [] { PublicChatRoomService::SendMessage("Fixing Chatroom..."); });
}

void TestOperations::TestGamePoints()
{
    if (AreTestsAllowed())
        game.Create<GamePointsReceived>(Chance::Generator().bounded(1, 10));
}

void TestOperations::TestCreatePlayerDisconnected()
{
    if (AreTestsAllowed())
        core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
}

void TestOperations::OnTestLanguage()
{
    const auto* current = core.Find<CurrentLanguage>();
    if (!AreTestsAllowed() || !current)
        return;
    using enum GameLanguage;
    const QHash<GameLanguage, GameLanguage> nextLanguages{{English, Farsi}, {Farsi, Arabic}};
    core.Replace<CurrentLanguage>(nextLanguages.value(current->Language, English));
}

static void LogReset(const QString& what, const auto& answer)
{
    DebugService::LogError("*******PLAYFAB " + what + " RESET " + (answer ? "SUCCESS" : "FAIL") + "*******");
    if (!answer)
        DebugService::LogError(answer.Error);
}

/// Returns whether both back ends have the same user data and statistics as this device. Ignores a back end if the player isn't logged in
/// to it, or if it has never reported its values.
static bool AreBackEndsSynced()
{
    using enum MyCurrentBackend;
    const auto lacksValues = [](MyCurrentBackend backend) {
        return !SyncState::MissingValues(SyncState::Kind::UserData, backend).Names().isEmpty()
            || !SyncState::MissingValues(SyncState::Kind::Statistics, backend).Names().isEmpty();
    };
    const auto isPlayfabBehind = BackendService::IsPlayFabUp() && lacksValues(Playfab);
    const auto isNakamaBehind = BackendService::IsNakamaUp() && lacksValues(Nakama);
    return !isPlayfabBehind && !isNakamaBehind;
}

static Task<Done, QString> RemoveUserData()
{
    return Ask<Done, QString>([](auto succeed, auto fail) {
        BackendUserDataService::RemoveUserData(
            {"Achievements", "Avatars", "CardBacks", "MiscStatistics", "OwnedLootBoxes", "PlusDate", "Stickers", "Titles",
                // If these weren't removed, the next login would grant claimed and unlocked items again. Removing them also restarts the
                // battle pass.
                "BP2Data", "BP2Reward", "UnlockedBundles"},
            succeed, fail);
    });
}

static Task<Done, QString> SetToZero(const QStringList& statistics)
{
    QHash<QString, int> zeros;
    for (const auto& name : statistics)
        zeros[name] = 0;
    return Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(zeros, succeed, fail); });
}

static Routine ResetAccount()
{
    // The application still has the account's old values in memory, such as the coins. Don't let it save them, because that would undo the
    // reset.
    const auto allowSavingWithoutGameValues = [] { return true; };
    const auto preventSaving = [] { return false; };
    const auto readGameValuesAndAllowSaving = Preferences::PrepareToSave;
    Preferences::PrepareToSave = allowSavingWithoutGameValues;
    const auto statistics = SyncState::LocalValues(SyncState::Kind::Statistics).Names();
    const auto isDataReset = co_await RemoveUserData();
    const auto areStatisticsReset = co_await SetToZero(statistics);
    LogReset("USER DATA", isDataReset);
    LogReset("STATISTICS", areStatisticsReset);
    const auto isAccountReset = isDataReset && areStatisticsReset;
    if (!isAccountReset) {
        Preferences::PrepareToSave = readGameValuesAndAllowSaving;
        co_return;
    }
    co_await Until(AreBackEndsSynced);
    Preferences::DeleteAll();
    Preferences::SaveNow();
    Preferences::PrepareToSave = preventSaving;
    Device::Quit();
}

void TestOperations::ResetPlayfabTest()
{
    if (AreTestsAllowed())
        ResetAccount().Detach();
}

void TestOperations::DelPrefs()
{
    if (AreTestsAllowed())
        Preferences::DeleteAll();
}

static void Pause()
{
    SceneObject::PauseAll(true);
    DebugService::Log("Paused by hand");
}

static void Resume()
{
    SceneObject::PauseAll(false);
    DebugService::Log("Resumed by hand");
}

void TestOperations::SimulatePause(bool pause)
{
    if (!AreTestsAllowed())
        return;
    if (pause)
        Pause();
    Resume();
}

QString TestOperations::GetMacAdress()
{
    if (!AreTestsAllowed())
        return {};
    for (const auto& device : QNetworkInterface::allInterfaces()) {
        const auto flags = device.flags();
        if (flags.testFlag(QNetworkInterface::IsUp) && !flags.testFlag(QNetworkInterface::IsLoopBack))
            return device.hardwareAddress();
    }
    return {};
}
