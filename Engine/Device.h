#pragma once

#include <functional>
#include <QDateTime>

/// The machine that the application runs on. Each profile and game has its own id for it.
namespace Device {

/// The name of the current profile, or empty for the default one. Each profile has its own preferences and device id.
extern QString Profile;
/// The name of the game, which is part of the device id. It is empty for the first game, whose players had ids before there were other
/// games.
extern QString Game;

/// Sets the part of `Id()` that identifies the machine. This is `ownId`, or, if `ownId` is empty as on phones, an id that is stored in
/// `folder`.
void IdentifyMachine(const QString& folder, const QString& ownId = QSysInfo::machineUniqueId());

/// Returns the device id, which stays the same when the preferences are deleted. Never log it, because anybody who knows it can log in as
/// the player.
QString Id();
QString Model();

/// Returns the machine's local time. Tests can replace it with `TestClock`.
QDateTime Now();
extern std::function<QDateTime()> TestClock;

/// Ends the application after the current frame.
void Quit();

} // namespace Device
