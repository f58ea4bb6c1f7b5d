#pragma once

#include <QString>

/// The player's passcode. What is stored of it is a digest, and it survives restarts as do the wrong entries.
namespace PanelPassword {

void Load();

bool Exists();
void Set(const QString& digits);
/// Takes a moment on purpose.
bool IsRight(const QString& digits);

/// The wrong entries since the last right one.
int WrongTries();
void SetWrongTries(int tries);

bool IsLockedOut();
void LockOut();

/// Removes the passcode, and with it the count of wrong tries and their penalty.
void Forget();

} // namespace PanelPassword
