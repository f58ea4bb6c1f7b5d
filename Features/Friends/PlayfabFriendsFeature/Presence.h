#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

/// The meaning of the chat relay's statuses, for friends and group members.
namespace Presence {

/// The `FriendPresence::FormerStatus` of a new friend until the relay reports a status.
inline constexpr int Unknown = -1;
inline constexpr int Offline = 0;
inline constexpr int Online = 2;

/// Returns whether the status is an activity from `GamePagesToBrows`, which means that the player has the application open.
constexpr bool IsInApplication(int status)
{
    return status >= 1000;
}
constexpr bool IsOnline(int status)
{
    return status == Online || IsInApplication(status);
}

struct Meaning {
    int Status;
    const char* Persian;
    const char* English;
    bool IsBusy = false;

    Words Text() const { return {Persian, English, English}; }
    QString Mood() const { return Status == Offline ? "offline" : IsBusy ? "busy" : "free"; }
};

/// Returns the text for a status and whether the player is busy, or null if the status is unknown.
const Meaning* MeaningOf(int status);

/// Returns the `FriendPresence::Recency` that moves a person to the top of the list.
int NextRecency();
void MoveToTop(CoreEntity person);

} // namespace Presence
