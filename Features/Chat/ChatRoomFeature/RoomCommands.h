#pragma once

#include <QStringList>

/// Commands that moderators and the chat bot can send to a player's client. The caller must check that the sender is allowed to use them.
namespace RoomCommands {

/// Special values for the length of a mute in days.
inline constexpr int Warning = -1, Kick = 0;

/// Applies a warning, kick or mute. `fields` are the fields of a "ServerMute" message for this player.
void ApplyMute(const QStringList& fields);
/// Applies a moderator's answer to the player's request to chat. `fields` are the fields of a "LicenseCheck" message for this player.
void ApplyLicenseAnswer(const QStringList& fields);
/// Runs a command of the form "name:value".
void RunChatBotCommand(const QString& command);

} // namespace RoomCommands
