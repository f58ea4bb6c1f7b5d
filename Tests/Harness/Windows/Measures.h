#pragma once

#include <QStringList>

class Stage;

/// What in sight is too small for a thumb or an eye, with its place in the scene's files and its size in the scene's units, of which
/// a phone has 17 to a millimetre. Badges, cards face down and what only the debug mode shows may be small.
QStringList FindTooSmallItems(const Stage& stage);

/// Drawings in sight that are drawn for more than twice the size at which they are seen. Shrunk so far, their edges are jagged.
QStringList FindOversizedImages(const Stage& stage);
