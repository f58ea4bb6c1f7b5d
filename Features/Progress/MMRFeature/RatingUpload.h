#pragma once

/// Sends what both ratings have changed by; the back ends add it up.
void SendMmrStatisticsSystem();

/// Gives a player from before "MMRS5_V3" the season's rating under that name too.
void CopySeasonRatingWhenAuthenticateSystem();
