/*
 * Translates rooms, players and their properties between objects and the delimited text of the
 * realtime server. Received text enters through `VlmRoom::SetRoomData`, which passes each player's
 * record to `VlmPlayer::SetPlayerData`; both read properties with `VlmProperties::Read`. Changes
 * leave through `VelloranMirror`, as a global request for the room or as player properties. The
 * separators of nested levels differ, so that an inner list doesn't break up the outer one.
 */
#include "Features/Realtime/VelloranMirror/VlmRoom.h"

#include "Engine/Random.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Platform/Realtime/Records.h"

#include <algorithm>

static void SendRoomChange(int keyCode, const QString& content)
{
    VelloranMirror::Send({content, "Request", "", "Global", keyCode});
}

QString VlmProperties::Write(const QVariantHash& properties, QChar betweenPairs, QChar inPair)
{
    Records::Properties texts;
    // Booleans get the same text as the room's flags. Other values depend on `QVariant::toString`,
    // which gives an empty string for types that it can't convert.
    for (const auto& [key, value] : properties.asKeyValueRange())
        texts[key] = value.typeId() == QMetaType::Bool ? Records::BoolText(value.toBool()) : value.toString();
    return Records::Write(texts, betweenPairs, inPair);
}

QVariantHash VlmProperties::Read(const QString& text, QChar betweenPairs, QChar inPair)
{
    QVariantHash properties;
    // The original types aren't restored: a number 3 that was written comes back as the text "3".
    for (const auto& [key, value] : Records::Read(text, betweenPairs, inPair).asKeyValueRange())
        properties[key] = value;
    return properties;
}

bool VlmPlayer::SetPlayerData(const QString& data)
{
    enum Fields { UniqueId, ConnectionId, IsMaster, Unused, Properties };
    const auto fields = data.split(u'∩');
    const auto connection = WholeNumber(fields.value(ConnectionId));
    // Nothing has been assigned yet, so an unreadable record leaves the player as it was.
    if (!connection)
        return false;
    uniqueId = fields[UniqueId];
    connectionId = *connection;
    isMaster = Records::IsTrue(fields.value(IsMaster));
    customProperties = VlmProperties::Read(fields.value(Properties), '^', '*');
    isLocal = uniqueId == VelloranMirror::GetSelfUniqueId();
    // This must follow the assignments above, because the whole player is handed over.
    if (isLocal)
        VelloranMirror::SetLocalPlayerFromExternalSource(*this);
    return true;
}

void VlmPlayer::SetCustomProperties(const QVariantHash& properties)
{
    // Existing keys get the new value, and keys that aren't mentioned keep theirs.
    customProperties.insert(properties);
    VelloranMirror::SendPlayerProperties(VlmProperties::Write(customProperties, '|', '*'));
}

void VlmRoom::SetRoomData(const QString& data)
{
    enum Fields { RoomName, IsOpenField, IsVisibleField, MaxPlayers, Players, Properties };
    // The text must have at least the five fields up to `Players`, which `IsRecord` checks. Only
    // the properties may be missing.
    const auto fields = data.split(u'æ');
    Name = fields[RoomName];
    Open = Records::IsTrue(fields[IsOpenField]);
    Visible = Records::IsTrue(fields[IsVisibleField]);
    const auto playerRecords = fields[Players].split('{');
    for (const auto& record : playerRecords) {
        VlmPlayer player;
        const auto isReadable = player.SetPlayerData(record);
        if (!isReadable)
            continue;
        // The connection id decides whether a player is already known. A known player is
        // overwritten in place, and players that the record doesn't mention stay in the list.
        const auto known = std::ranges::find(playersInRoom, player.connectionId, &VlmPlayer::connectionId);
        if (known != playersInRoom.end())
            *known = player;
        else
            playersInRoom.push_back(player);
    }
    customProperties.insert(VlmProperties::Read(fields.value(Properties)));
}

void VlmRoom::SetCustomProperties(const QVariantHash& properties) const
{
    SendRoomChange(VlmKeyCodes::UpdateRoomProperties, VlmProperties::Write(properties));
}

void VlmRoom::SetIsOpen(bool isOpen)
{
    // Unlike custom properties, the flag is also changed here at once, without waiting for the
    // server.
    SendRoomChange(VlmKeyCodes::MakeRoomOpen, Records::BoolText(isOpen));
    Open = isOpen;
}

void VlmRoom::SetIsVisible(bool isVisible)
{
    SendRoomChange(VlmKeyCodes::MakeRoomVisible, Records::BoolText(isVisible));
    Visible = isVisible;
}

// Returns null for an unknown id. The pointer leads into `playersInRoom`, so don't keep it across
// `SetRoomData`, which may add players and move the list.
VlmPlayer* VlmRoom::FindPlayer(const QString& uniqueId)
{
    const auto found = std::ranges::find(playersInRoom, uniqueId, &VlmPlayer::uniqueId);
    return found == playersInRoom.end() ? nullptr : &*found;
}

QString RoomOptions::RandomName()
{
    return QString::number(Random::Int(-1'000'000'000, 999'999'999));
}

QString RoomOptions::GetRawString() const
{
    // The position of each value gives it its meaning, so keep the order. The nested lists use '^'
    // and '*' to stay apart from the outer 'æ'.
    return QStringList{Name, Records::BoolText(IsOpen), Records::BoolText(IsVisible), QString::number(MaxPlayer),
        QString::number(EmptyRoomTtl), VlmProperties::Write(CustomRoomProperties, '^', '*'), CustomPropertiesForLobby.join('^')}
        .join(u'æ');
}
