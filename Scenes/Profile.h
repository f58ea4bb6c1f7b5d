#pragma once

class QString;

/// Of any script. No such name leads to another folder.
bool IsValidProfileName(const QString& name);
/// Opens the preferences of the player whom `Device::Profile` names. False if another game has them open: two would undo each other's
/// changes.
bool OpenProfile();
