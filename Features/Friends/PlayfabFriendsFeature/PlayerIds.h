#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"

/// Functions for players' ids. Each player has different ids on PlayFab and Nakama.
namespace PlayerIds {

/// Normalises an entered id: removes spaces, converts digits to Latin ones, and corrects the letter case.
QString IdFromInput(const QString& text);
MyCurrentBackend BackendOf(const QString& id);
constexpr MyCurrentBackend OtherBackend(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Playfab ? MyCurrentBackend::Nakama : MyCurrentBackend::Playfab;
}
/// Replaces `id` with the same player's id on `backend`. Leaves `id` unchanged if the other id can't be found.
Routine ConvertTo(MyCurrentBackend backend, QString& id);

} // namespace PlayerIds
