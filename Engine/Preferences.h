#pragma once

#include <functional>
#include <QString>

/// Small values that are stored on disk between sessions. All changes made in a frame are written together, soon after the frame ends.
namespace Preferences {

/// Loads the file. `Save` writes later changes to it. With an empty path, the values are only kept in memory. An unreadable file is
/// renamed by adding ".unreadable" and the time to its name.
void Open(const QString& path);
/// Returns whether an earlier session failed to write its latest changes to the loaded file.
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

/// If true, a background thread writes the file, so that `Save` doesn't wait for the disk. Otherwise `Save` writes it.
inline bool AreWrittenInBackground = false;

/// Writes the changes since the last write, unless a write is still in progress. The file is never left half written. A failed write is
/// retried at the next call.
void Save();
/// Like `Save`, but waits for all writes to finish.
void SaveNow();

/// Called by `Save` before it writes changes, so that the game can first store other values that have changed.
///
/// Returns false while the game is still applying a change. `Save` then postpones the write by up to 60 frames. For example, a purchase
/// adds a product and reduces a balance, and both should be saved together.
inline std::function<bool()> PrepareToSave;
/// Returns whether all changes are on disk.
bool AreSaved();
/// Returns whether the last write failed, for example because the disk was full.
bool HaveFailed();
/// Discards the changes that `Save` has postponed. Tests use this to simulate a restart of the application.
void DropHeldBackChanges();

} // namespace Preferences
