#include "Features/Online/RealtimeTools/RealtimeOperations.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/RoomTable.h"

static void TransferTo(const QString& address, TransportType transport)
{
    if (GameController::instance().IsDebugMode)
        core.Replace<TransferToMirror>(TransferToMirror{.address = address, .activeTransport = transport, .ignorancePort = 1111});
}

void RealtimeOperations::TransferToHomeServer()
{
    TransferTo(Configuration::Text("Debug/HomeServer"), VelloranMirror::instance().AppSettings.activeTransport);
}

void RealtimeOperations::TestRansferToUDPMirror()
{
    TransferTo(VelloranMirror::instance().AppSettings.Server, TransportType::Udp);
}

void RealtimeOperations::TestRansferToTCPMirror()
{
    TransferTo(VelloranMirror::instance().AppSettings.Server, TransportType::Tcp);
}

void RealtimeOperations::TestPauseServer()
{
    if (GameController::instance().IsDebugMode)
        VelloranMirror::Send({"s", "ss", BackendService::LocalId(), "w", VlmKeyCodes::PauseServer});
}

static void SetRoomProperty(const QString& key, const QVariant& value)
{
    if (VelloranMirror::InRoom())
        VelloranMirror::CurrentRoom()->SetCustomProperties({{key, value}});
}

static Routine WinAllCardsAndEndRound()
{
    auto entries = RoomTable::Text("CardData").split('|', Qt::SkipEmptyParts);
    for (auto& entry : entries) {
        const auto cardId = entry.section('-', 0, 0);
        entry = QString("%1-%2-%3").arg(cardId).arg(Seats::LocalId()).arg(MirrorPosition::Won);
    }
    SetRoomProperty("CardData", entries.join('|'));
    co_await Seconds(2);
    SetRoomProperty("TableClearedBeforeRoundFinish", true);
    co_await Seconds(2);
    SetRoomProperty("RoundFinish", RoomTable::Number("RoundFinish").value_or(0) + 1);
}

void RealtimeOperations::TestClearTable()
{
    if (GameController::instance().IsDebugMode)
        WinAllCardsAndEndRound().Detach();
}
