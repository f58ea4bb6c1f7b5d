#include "Features/Online/RealtimeTools/RealtimeOperations.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Online/OnlineFeatures/VelloranMirror.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"

static void TransferTo(const QString& address, TransportType transport)
{
    if (GameController::instance().IsDebugMode)
        core.Replace<TransferToMirror>(address, transport, 7777, 7778, 1111);
}

void RealtimeOperations::TransferToHomeServer()
{
    TransferTo(Configuration::Text("Debug/HomeServer"), VelloranMirror::AppSettings.activeTransport);
}

void RealtimeOperations::TestRansferToUDPMirror()
{
    TransferTo(VelloranMirror::AppSettings.Server, TransportType::Udp);
}

void RealtimeOperations::TestRansferToTCPMirror()
{
    TransferTo(VelloranMirror::AppSettings.Server, TransportType::Tcp);
}

void RealtimeOperations::TestPauseServer()
{
    if (GameController::instance().IsDebugMode)
        VelloranMirror::Send({"s", "ss", BackendService::LocalId(), "w", VlmKeyCodes::PauseServer});
}
