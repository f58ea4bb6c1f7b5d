#pragma once

#include <QStringList>

class Stage;

/// Returns the visible items that are too small to touch or to read. Each entry has the item's QML file and line, and its size in the
/// scene's units. On a phone, 17 units are a millimetre. Badges, face-down cards and debug items may be small.
QStringList FindTooSmallItems(const Stage& stage);

/// Returns the visible images that are drawn at more than twice the size at which they appear. Scaling them down that much makes their
/// edges jagged.
QStringList FindOversizedImages(const Stage& stage);
