/*
 * Defines Link, which accepts a table entity and does nothing with it.
 */
#include "Features/GameModesFeature/GameModeVeiw.h"

void GameModeVeiw::Link(CoreEntity /*table*/) { }
