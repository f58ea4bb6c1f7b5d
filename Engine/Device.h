#pragma once

#include <functional>
#include <QDateTime>

/// The machine that the game runs on, as one of its profiles sees it.
namespace Device {

/// Empty for the usual player. Each profile has preferences and an id of its own.
extern QString Profile;
/// Each game has an id of its own too. Empty for the first one, whose players had theirs before there were others.
extern QString Game;

/// Chooses what tells this machine from others: its own id, or one that `folder` keeps if it has none, like a phone.
void IdentifyMachine(const QString& folder, const QString& ownId = QSysInfo::machineUniqueId());

/// The same after the preferences were wiped. It is all that a login needs: never log it.
QString Id();
QString Model();

/// By the machine's own clock, in its own zone. A test may put another clock in its place.
QDateTime Now();
extern std::function<QDateTime()> TestClock;

/// Ends the application once the frame is over.
void Quit();

} // namespace Device
