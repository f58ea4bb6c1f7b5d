#include "Features/Shell/TestTools/TestOperations.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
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
        game.Create<GamePointsReceived>(Chance::Source().bounded(1, 10));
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

void TestOperations::ResetPlayfabTest()
{
    if (!AreAllowed())
        return;
    const auto say = [](const QString& what) {
        return std::pair([what] { DebugService::LogError("*******PLAYFAB " + what + " RESET SUCCESS*******"); },
            [what](const QString& error) {
                DebugService::LogError("*******PLAYFAB " + what + " RESET FAIL*******");
                DebugService::LogError(error);
            });
    };
    const auto [dataDone, dataFailed] = say("USER DATA");
    BackendUserDataService::RemoveUserData(
        {"Achievements", "Avatars", "CardBacks", "MiscStatistics", "OwnedLootBoxes", "PlusDate", "Stickers", "Titles"}, dataDone,
        dataFailed);

    QHash<QString, int> zeros;
    if (const auto* statistics = core.Holder<Backend>().Find<PlayerStatistics>())
        for (const auto& name : statistics->value.keys())
            zeros[name] = 0;
    const auto [statisticsDone, statisticsFailed] = say("STATISTICS");
    BackendStatisticService::SendStatistic(zeros, statisticsDone, statisticsFailed);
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
