#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"

/// A player has one id at PlayFab and one at Nakama, and tells everybody both.
namespace PlayerIds {

/// The id that somebody means who types it from a picture or by ear.
QString IdFromInput(const QString& text);
/// The back end that has given this id.
MyCurrentBackend BackendOf(const QString& id);
constexpr MyCurrentBackend OtherBackend(MyCurrentBackend backend)
{
    return backend == MyCurrentBackend::Playfab ? MyCurrentBackend::Nakama : MyCurrentBackend::Playfab;
}
/// Makes his id the one that he has at this back end. It stays if he has never told.
Routine ConvertTo(MyCurrentBackend backend, QString& id);

} // namespace PlayerIds
