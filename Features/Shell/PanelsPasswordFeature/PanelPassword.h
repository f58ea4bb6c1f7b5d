#pragma once

#include <QString>

/// The player's passcode. The preferences store its digest, the number of wrong entries and the lock-out.
namespace PanelPassword {

void Load();

bool Exists();
void Set(const QString& digits);
/// Returns whether this is the player's passcode. The check is deliberately slow, so that trying many passcodes takes a long time.
bool IsRight(const QString& digits);

/// Returns the number of wrong entries since the last correct one.
int WrongTries();
void SetWrongTries(int tries);

bool IsLockedOut();
void LockOut();

/// Removes the passcode, resets the number of wrong entries and ends the lock-out.
void Forget();

} // namespace PanelPassword
