#pragma once

#include <functional>
#include <QString>

/// Small values that outlive the application. The changes of a frame reach the file together, soon after its end.
namespace Preferences {

/// Reads the file and keeps to it from then on; without it everything stays in memory. A file that
/// can't be read is kept beside the new one, with ".unreadable" and the time behind its name.
void Open(const QString& path);
/// Whether the file lacks what was changed later, as the disk was full.
bool HaveLostChanges();

bool Has(const QString& key);
int Int(const QString& key, int otherwise = 0);
float Float(const QString& key, float otherwise = 0);
QString Text(const QString& key, const QString& otherwise = {});

void Set(const QString& key, int value);
void Set(const QString& key, const QString& value);
void SetFloat(const QString& key, float value);

void Delete(const QString& key);
void DeleteAll();

/// Whether a thread writes them, so that no frame waits for the disk. Otherwise `Save` does.
inline bool AreWrittenInBackground = false;

/// Writes what has changed since the last time, once the disk is done with that. The file is never half written, and what could not
/// be written is tried again.
void Save();
/// The same, but returns once the disk is done.
void SaveNow();

/// `Save` calls this first, so that the game can bring its values up to date. While it returns false, nothing new is saved:
/// what belongs together is kept or lost as a whole.
inline std::function<bool()> PrepareToSave;
/// Whether the disk has everything.
bool AreSaved();
/// Whether the last write has failed, as on a full disk.
bool HaveFailed();
/// As if the application had been ended: changes that were not to be saved yet are gone.
void DropHeldBackChanges();

} // namespace Preferences
