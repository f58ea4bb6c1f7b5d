/*
 * Decides what each message from the room server does. `Dispatch` first drops messages that come
 * too late for a room being left, then stores the room record if there is one, and then acts on
 * the key code, so handlers find the room up to date. Results reach the systems as events, and
 * codes without a case go to `VelloranMirrorClientManager`. The room, the local player and the
 * flags changed here are the ones that the connecting and leaving functions rely on.
 */
#include "Features/Backend/Nakama/BackendEmergencyScript.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static bool IsRoomMessage(const VlmNetworkMessage& message)
{
    // The numeric order of the key codes matters: a code below `Global` can be dropped while the
    // player is leaving, and its room record is read. Keep this in mind when adding a code.
    return message.keyCode < VlmKeyCodes::Global;
}

static void DispatchEmergency(const VlmNetworkMessage& message)
{
    if (message.keyCode != VlmKeyCodes::Emergency)
        return;
    // The log gets the text without its secrets, while the reader below gets the complete message.
    DebugService::LogError("EMERGENCY MODE MESSAGE RECEIVED: " + BackendEmergencyScript::WithoutSecrets(message.content));
    BackendEmergencyScript::ReadMirrorEmergencyBackendMessage(message.content);
}

/// Returns whether to ignore a message while the player is leaving the room.
///
/// - `OnPlayerLeftRoom` and "FinalScore" are ignored at once, so that a player who is leaving a match can't still win it.
/// - Other room messages are ignored after the client has left the room.
/// - The server's confirmation, `OnLeftRoom`, is never ignored.
static bool IsTooLate(const VlmNetworkMessage& message)
{
    if (!IsRoomMessage(message) || message.keyCode == VlmKeyCodes::OnLeftRoom)
        return false;
    const auto isOut = !VelloranMirror::InRoom();
    return isOut || message.keyCode == VlmKeyCodes::OnPlayerLeftRoom || message.content.startsWith("FinalScore");
}

static void OnServerPaused()
{
    Say({"سرور در حال بروزرسانی است. لطفا چند دقیقه بعد تلاش کنید.", "Server is getting an update patch, please try in a few minutes",
            "يحصل الخادم على تصحيح التحديث، يرجى المحاولة خلال بضع دقائق"},
        {.Seconds = 5});
    // The request to leave must go out first. Adding `MatchMakingInterrupted` triggers the
    // listener from `Start`, which closes the connection.
    VelloranMirror::Disconnect("server is paused");
    core.Set<MatchMakingInterrupted>();
}

template <class Failure>
static void FailToEnterRoom()
{
    // A room may already be stored, from an earlier request or from this message's own record.
    // Without the reset, `InRoom` would stay true after the failure.
    VelloranMirror::SetCurrentRoom({});
    core.Create<Failure>();
}

template <class Event>
static void AnnouncePlayer(const QString& record)
{
    // The parsed player serves only as a check that the record is readable. The event itself
    // carries no data about the player.
    VlmPlayer player;
    const auto isReadable = player.SetPlayerData(record);
    if (isReadable)
        core.Create<Event>();
}

static void AnnounceTurnAfter(float delay, const QVariant& turnId)
{
    // The turn is captured by value because the action runs after this function has returned.
    const auto announceTurn = [turnId] { core.Create<OnRoomPropertiesUpdated>(QVariantHash{{"TurnId", turnId}}); };
    GameController::DoActionWithDelay(delay, announceTurn);
}

static void AnnounceChangesWithTurnLast(QVariantHash changes)
{
    constexpr float delayAfterOthers = 0.1f, delayAlone = 0.5f;
    const auto hasTurn = changes.contains("TurnId");
    // `take` removes the turn from the changes, so the emptiness check below sees only the others.
    // {"TurnId": 5, "a": 1} announces "a" at once and the turn 0.1 seconds later, whereas
    // {"TurnId": 5} alone is announced after 0.5 seconds. An empty set still creates an event.
    const auto turnId = changes.take("TurnId");
    const auto isOnlyTurn = hasTurn && changes.isEmpty();
    if (hasTurn)
        AnnounceTurnAfter(isOnlyTurn ? delayAlone : delayAfterOthers, turnId);
    if (!isOnlyTurn)
        core.Create<OnRoomPropertiesUpdated>(changes);
}

/// Receives a message from the opponent: an op code, "Æ", and the payload, which may also contain "Æ".
static void ReceiveFromPlayer(const QString& content)
{
    // Only the first "Æ" separates: "12ÆaÆb" gives op code 12 and payload "aÆb".
    const auto separator = content.indexOf(u'Æ');
    const auto opCode = WholeNumber(content.left(separator));
    // Op codes must fit in a byte. Without the range check, 300 would be cast to 44 and taken for
    // another op code.
    if (separator < 0 || !opCode || !std::in_range<quint8>(*opCode))
        return;
    const auto payload = content.mid(separator + 1);
    DebugService::Log(QString("This is the received message: (%1) %2").arg(QString::number(*opCode), payload));
    core.Create<OnlineMessageReceived>(static_cast<quint8>(*opCode), payload);
}

void VelloranMirror::UpdateRoomFrom(const VlmNetworkMessage& message)
{
    // If the client has requested two rooms, the first one may already be stored here. Its players must not be mixed with those of the
    // second room.
    const auto isNewRoom = message.keyCode == VlmKeyCodes::OnCreatedRoomSuccess || message.keyCode == VlmKeyCodes::OnJoinedRoomSuccess;
    if (isNewRoom)
        _currentRoom.reset();
    const auto hasRoomRecord = IsRoomMessage(message) && VlmRoom::IsRecord(message.content2);
    if (!hasRoomRecord)
        return;
    // Later records update the stored room in place. A room is only created here when none is
    // stored, which makes `InRoom` true.
    if (!_currentRoom)
        _currentRoom.emplace();
    _currentRoom->SetRoomData(message.content2);
}

void VelloranMirror::Dispatch(const VlmNetworkMessage& message)
{
    // With this id, the client handles nothing but emergency messages, not even the greeting.
    const auto receivesOnlyEmergencies = MyUniqueId == "Emergency";
    if (receivesOnlyEmergencies)
        return DispatchEmergency(message);
    // Must come before `UpdateRoomFrom`, or a late record would bring back a room that the client
    // has already left.
    if (_isLeaving && IsTooLate(message))
        return;
    UpdateRoomFrom(message);

    GameController::ColorfulDebug("room server: " + QString::number(message.keyCode), Qt::cyan);
    switch (message.keyCode) {
    case VlmKeyCodes::OnConnectedToServer:
        return OnGreeting();
    case VlmKeyCodes::OnCreatedRoomSuccess:
    case VlmKeyCodes::OnJoinedRoomSuccess:
        return OnRoomEntered();
    case VlmKeyCodes::OnCreatedRoomFailed:
        return FailToEnterRoom<OnCreateRoomFailed>();
    case VlmKeyCodes::OnJoinedRoomFailed:
        return FailToEnterRoom<OnJoinRandomRoomFailed>();
    case VlmKeyCodes::OnJoinedSpecificRoomFailed:
        return FailToEnterRoom<OnJoinRoomFailed>();
    case VlmKeyCodes::ServerIsPaused:
        return OnServerPaused();
    case VlmKeyCodes::OnLeftRoom:
        // Ends the waits in `WaitUntilRoomIsLeft`, so the connection stays open.
        _isLeaving = false;
        // After an unconfirmed or immediate departure the room is already forgotten, and
        // `OnLeftRoom` must not be created twice.
        if (InRoom())
            ForgetRoom();
        return;
    case VlmKeyCodes::OnPlayerEnteredRoom:
        return AnnouncePlayer<OnPlayerEnteredRoom>(message.content);
    case VlmKeyCodes::OnPlayerLeftRoom:
        return AnnouncePlayer<OnPlayerLeftRoom>(message.content);
    case VlmKeyCodes::OnRoomPropertiesUpdate:
        return OnRoomPropertiesChanged(message.content);
    case VlmKeyCodes::InRoomMessage:
        return ReceiveFromPlayer(message.content);
    default:
        return VelloranMirrorClientManager::ProcessSystemMessage(message);
    }
}

void VelloranMirror::OnGreeting()
{
    _isGreeted = true;
    // The id goes out before the event is created, so it precedes the requests that systems send
    // in response.
    SendUniqueId();
    core.Create<OnConnectedToMaster>();
}

void VelloranMirror::OnRoomEntered()
{
    if (_currentRoom) {
        // The room's record of the player replaces the one built locally. If the list doesn't
        // include them, `LocalPlayer` returns null from here on.
        const auto* self = _currentRoom->FindPlayer(MyUniqueId);
        _localPlayer = self ? std::optional(*self) : std::nullopt;
    }
    core.Create<OnJoinRoomSuccessful>();
}

void VelloranMirror::OnRoomPropertiesChanged(const QString& pairs)
{
    if (!_currentRoom)
        return;
    const auto changed = VlmProperties::Read(pairs);
    // Overwrites the changed keys and keeps the rest. The new turn is stored at once, so the room
    // already has it when the delayed event is created.
    _currentRoom->customProperties.insert(changed);
    AnnounceChangesWithTurnLast(changed);
}
