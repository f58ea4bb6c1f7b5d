#pragma once

#include <functional>
#include <QDateTime>

namespace Device {

/// The profile that was chosen on the command line, or empty for the default one. Profiles let several players use the same machine: each
/// has its own preferences and, by default, its own device id.
extern QString Profile;
/// The name of the game, which is hashed into the device id. It is empty for the oldest game, so that the ids of its existing players stay
/// valid.
extern QString Game;

/// Sets the machine id, from which `Id()` derives the device id. Uses `ownId`, or an id stored in `folder` if `ownId` is empty. On phones,
/// `ownId` is empty by default.
void IdentifyMachine(const QString& folder, const QString& ownId = QSysInfo::machineUniqueId());

/// Returns the device id, which stays the same when the preferences are deleted. Never log it, because anybody who knows it can log in as
/// the player.
QString Id();
QString Model();

/// Returns the machine's local time. Tests can replace it with `TestClock`.
QDateTime Now();
extern std::function<QDateTime()> TestClock;

/// Ends the application as soon as control returns to the event loop.
void Quit();

} // namespace Device
