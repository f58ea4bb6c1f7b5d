#pragma once

#include "Features/Contexts.h"

/// Sends what both ratings have changed by; the back ends add it up.
void SendMmrStatisticsSystem();
/// A back end that is there again gets the changes that it has missed.
void SendMissedRatingsSystem(CoreEntity login);

/// Gives a player from before "MMRS5_V3" the season's rating under that name too.
void CopySeasonRatingWhenAuthenticateSystem();
