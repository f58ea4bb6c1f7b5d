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

static bool AreAllowed()
{
    return GameController::instance().IsDebugMode;
}

void TestOperations::TestIncreaseCredit()
{
    if (AreAllowed())
        core.Create<IncreaseCredit>(10000);
}

void TestOperations::TestIncreaseGem()
{
    if (AreAllowed())
        core.Create<IncreaseGem>(500);
}

void TestOperations::ConnectToChatRoom()
{
    if (AreAllowed())
        PhotonChatService::Connect();
}

void TestOperations::SpamChat()
{
    for (int sent = 0; AreAllowed() && sent < Configuration::Int("Debug/FreeChatTimes"); ++sent)
        GameController::DoActionWithDelay(0.3f * sent, [] { PublicChatRoomService::SendMessage("Fixing Chatroom..."); });
}

void TestOperations::TestGamePoints()
{
    if (AreAllowed())
        game.Create<GamePointsReceived>(Chance::Generator().bounded(1, 10));
}

void TestOperations::TestCreatePlayerDisconnected()
{
    if (AreAllowed())
        core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
}

void TestOperations::OnTestLanguage()
{
    const auto* current = core.Find<CurrentLanguage>();
    if (!AreAllowed() || !current)
        return;
    const auto next = current->Language == GameLanguage::English ? GameLanguage::Farsi
        : current->Language == GameLanguage::Farsi               ? GameLanguage::Arabic
                                                                 : GameLanguage::English;
    core.Replace<CurrentLanguage>(next);
}

static bool IsReset(const QString& what, const auto& answer)
{
    DebugService::LogError("*******PLAYFAB " + what + " RESET " + (answer ? "SUCCESS" : "FAIL") + "*******");
    if (!answer)
        DebugService::LogError(answer.Error);
    return bool(answer);
}

/// Whether both back ends hold all that they should.
static bool AreEven()
{
    using enum MyCurrentBackend;
    for (const auto kind : {SyncState::Kind::UserData, SyncState::Kind::Statistics})
        if ((BackendService::IsPlayFabUp() && !SyncState::MissingValues(kind, Playfab).Names().isEmpty())
            || (BackendService::IsNakamaUp() && !SyncState::MissingValues(kind, Nakama).Names().isEmpty()))
            return false;
    return true;
}

static Routine ResetAccount()
{
    // What the running game still shows must not be saved as the player's.
    const auto usual = std::exchange(Preferences::PrepareToSave, [] { return true; });
    QHash<QString, int> zeros;
    for (const auto& name : SyncState::LocalValues(SyncState::Kind::Statistics).Names())
        zeros[name] = 0;
    const auto data = co_await Ask<Done, QString>([](auto succeed, auto fail) {
        BackendUserDataService::RemoveUserData(
            {"Achievements", "Avatars", "CardBacks", "MiscStatistics", "OwnedLootBoxes", "PlusDate", "Stickers", "Titles",
                // What is claimed and unlocked would be granted anew at the next login. Without its claims the pass begins anew, too.
                "BP2Data", "BP2Reward", "UnlockedBundles"},
            succeed, fail);
    });
    const auto statistics
        = co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendStatisticService::SendStatistic(zeros, succeed, fail); });
    const auto isDataReset = IsReset("USER DATA", data);
    const auto areStatisticsReset = IsReset("STATISTICS", statistics);
    if (!isDataReset || !areStatisticsReset) {
        Preferences::PrepareToSave = usual;
        co_return;
    }
    co_await Until(AreEven);
    Preferences::DeleteAll();
    Preferences::SaveNow();
    Preferences::PrepareToSave = [] { return false; };
    Device::Quit();
}

void TestOperations::ResetPlayfabTest()
{
    if (AreAllowed())
        ResetAccount().Detach();
}

void TestOperations::DelPrefs()
{
    if (AreAllowed())
        Preferences::DeleteAll();
}

void TestOperations::SimulatePause(bool pause)
{
    if (!AreAllowed())
        return;
    SceneObject::PauseAll(pause);
    DebugService::Log(pause ? "Paused by hand" : "Resumed by hand");
    if (pause)
        SimulatePause(false);
}

QString TestOperations::GetMacAdress()
{
    constexpr auto isUp = QNetworkInterface::IsUp;
    if (AreAllowed())
        for (const auto& one : QNetworkInterface::allInterfaces())
            if (one.flags().testFlag(isUp) && !one.flags().testFlag(QNetworkInterface::IsLoopBack))
                return one.hardwareAddress();
    return {};
}
