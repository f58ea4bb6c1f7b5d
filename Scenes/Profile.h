#pragma once

class QString;

/// Returns whether the name has only letters of any script, digits, "-" and "_". Such a name can't lead to another folder.
bool IsValidProfileName(const QString& name);
/// Opens the preferences of the player whose name is `Device::Profile`. Returns false if another process has them open, because two
/// processes would overwrite each other's changes.
bool OpenProfile();
