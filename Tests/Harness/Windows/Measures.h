#pragma once

#include <QStringList>

class Stage;

/// Returns the visible items that are too small to touch or to read. Each entry has the item's QML file and line, and its size in the
/// scene's units. On a phone, 17 units are a millimetre. Ignores debug items, items behind a window, and the touch areas of badges and
/// face-down cards.
QStringList FindTooSmallItems(const Stage& stage);

/// Returns the visible images whose `sourceSize` is more than 2.2 times their size in the scene. Scaling them down that much makes their
/// edges jagged.
QStringList FindOversizedImages(const Stage& stage);
