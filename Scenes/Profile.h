#pragma once

class QString;

/// Returns whether the name can safely be used in a file name. Letters of any script, digits, "-" and "_" are allowed, but no "/" or ".".
bool IsValidProfileName(const QString& name);
/// Opens the preferences of the profile `Device::Profile`. Returns false if another process has them open, because two processes would
/// overwrite each other's changes.
bool OpenProfile();
