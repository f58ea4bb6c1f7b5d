#pragma once

#include <QStringList>

class Stage;

/// Returns the visible items that are too small to touch or to read. Each entry has the item's place in the QML files and its size in the
/// scene's units, of which a phone has 17 per millimetre. Badges, face-down cards and items of the debug mode may be small.
QStringList FindTooSmallItems(const Stage& stage);

/// Returns the visible images that are drawn at more than twice the size at which they appear. Shrinking them that much makes their edges
/// jagged.
QStringList FindOversizedImages(const Stage& stage);
