#pragma once

#include <QStringList>

/// What moderators and the chat bot can make a client do. Whether the sender may is the caller's to check.
namespace RoomCommands {

/// Values for the days of a mute.
inline constexpr int Warning = -1, Kick = 0;

/// The fields of a "ServerMute" row for this player.
void ApplyMute(const QStringList& fields);
/// The fields of a "LicenseCheck" row for this player.
void ApplyLicenseAnswer(const QStringList& fields);
/// A word, ":" and a value.
void RunChatBotCommand(const QString& command);

} // namespace RoomCommands
