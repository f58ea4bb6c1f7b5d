#pragma once

#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"

/// The one way to tell the player something.
void Say(const Words& words, float seconds = 3, const QColor& color = Qt::white);
void SayPlusIsNeeded();

/// Keeps `GlobalLoading` up for as long as it, or a copy of it, lives: a local of a routine, or captured by the
/// callbacks of a call. The overlay goes with the last of all holds.
class LoadingHold {
public:
    LoadingHold();
    LoadingHold(const LoadingHold&) : LoadingHold(Copy{}) { }
    LoadingHold& operator=(const LoadingHold&) = default;
    ~LoadingHold();

private:
    struct Copy { };
    explicit LoadingHold(Copy);
};
