/*
 * Passes the room server's callbacks on to the systems as entities in `core`. Plain events go
 * through `Raise`, which also logs them. Property changes may be split into two events, and text
 * messages are parsed before `OnlineMessageReceived` is created. The player arguments are dropped,
 * so a system that needs them has to read the current room.
 */
#include "Features/Online/PhotonCallBacksFeature/PhotonCallBacksService.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"

template <class Event, class... Fields>
static void Raise(const Fields&... fields)
{
    GameController::ColorfulDebug(QString::fromUtf8(Ecs::NameOf<Event>()), Qt::cyan);
    core.Create<Event>(fields...);
}

void PhotonCallBacksService::OnVlConnectedToMaster()
{
    Raise<OnConnectedToMaster>();
}

void PhotonCallBacksService::OnVlDisconnected()
{
    Raise<OnDisconnectedFromMaster>();
}

void PhotonCallBacksService::OnVlCreateRoomFailed()
{
    Raise<OnCreateRoomFailed>();
}

void PhotonCallBacksService::OnVlJoinRandomFailed()
{
    Raise<OnJoinRandomRoomFailed>();
}

void PhotonCallBacksService::OnVlJoinRoomFailed()
{
    Raise<OnJoinRoomFailed>();
}

void PhotonCallBacksService::OnVlJoinedRoom()
{
    Raise<OnJoinRoomSuccessful>();
}

void PhotonCallBacksService::OnVlLeftRoom()
{
    Raise<OnLeftRoom>();
}

void PhotonCallBacksService::OnVlPlayerEnteredRoom(const VlmPlayer& /*newPlayer*/)
{
    Raise<OnPlayerEnteredRoom>();
}

void PhotonCallBacksService::OnVlPlayerLeftRoom(const VlmPlayer& /*otherPlayer*/)
{
    Raise<OnPlayerLeftRoom>();
}

/// "TurnId" comes later than the rest.
void PhotonCallBacksService::OnVlRoomPropertiesUpdate(const QVariantHash& propertiesThatChanged)
{
    // A copy, because `take` below removes "TurnId" from it.
    auto rest = propertiesThatChanged;
    if (rest.contains("TurnId")) {
        const QVariantHash turn{{"TurnId", rest.take("TurnId")}};
        // With "TurnId" and "Start" together, "Start" is raised at once and "TurnId" after 0.1.
        // With "TurnId" alone, the delay is 0.5.
        GameController::DoActionWithDelay(rest.isEmpty() ? 0.5f : 0.1f, [turn] { Raise<OnRoomPropertiesUpdated>(turn); });
        // Nothing else has changed, so this avoids a second event with no properties.
        if (rest.isEmpty())
            return;
    }
    Raise<OnRoomPropertiesUpdated>(rest);
}

void PhotonCallBacksService::OnVlMessageReceived(const VlmNetworkMessage& message)
{
    // A payload may hold the separator too.
    const auto end = message.content.indexOf(u'Æ');
    // "12Æhi" gives the code 12 and the payload "hi". Without a separator, `end` is -1 and `left`
    // returns the whole text, so "12" alone would pass as a code if `end` weren't checked below.
    const auto opCode = WholeNumber(message.content.left(end));
    // The code must fit into 0 to 255, or the cast below would change it: 256 would become 0.
    if (end < 0 || !opCode || !std::in_range<quint8>(*opCode))
        return;
    const auto payload = message.content.mid(end + 1);
    DebugService::Log(QString("This is the received message: (%1) %2").arg(QString::number(*opCode), payload));
    core.Create<OnlineMessageReceived>(static_cast<quint8>(*opCode), payload);
}
