/*
 * Redirects the realtime client to another server or protocol, and forces a round to its end,
 * mostly by writing shared state. A redirect replaces the unique `TransferToMirror`, and a forced
 * round end writes room properties in timed steps. Each public function has an effect only while
 * `IsDebugMode` is set.
 */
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
    // Replaces the whole component, so the TCP and UDP ports go back to their defaults, 7777 and
    // 7778, whatever was set before.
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

// Checks the room at each write, because the player may leave during the waits of the routine
// below.
static void SetRoomProperty(const QString& key, const QVariant& value)
{
    if (VelloranMirror::InRoom())
        VelloranMirror::CurrentRoom()->SetCustomProperties({{key, value}});
}

static Routine CheatToEndOfRoundForTest()
{
    constexpr float secondsForServerToFollow = 2;
    // Keeps only the first field of each entry, the card id. In seat 1, an entry "12-2-5" becomes
    // "12-1-" followed by the number of `Won`.
    auto cards = RoomTable::Text("CardData").split('|', Qt::SkipEmptyParts);
    for (auto& card : cards) {
        const auto cardId = card.section('-', 0, 0);
        card = QString("%1-%2-%3").arg(cardId).arg(Seats::LocalId()).arg(MirrorPosition::Won);
    }
    SetRoomProperty("CardData", cards.join('|'));
    co_await Seconds(secondsForServerToFollow);
    SetRoomProperty("TableClearedBeforeRoundFinish", true);
    co_await Seconds(secondsForServerToFollow);
    // A missing `RoundFinish` counts as 0, so the first write is 1.
    SetRoomProperty("RoundFinish", RoomTable::Number("RoundFinish").value_or(0) + 1);
}

void RealtimeOperations::TestClearTable()
{
    if (GameController::instance().IsDebugMode)
        CheatToEndOfRoundForTest().Detach();
}
