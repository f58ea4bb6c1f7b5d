#pragma once

#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

/// What the statuses of the chat relay mean, for friends and for members of the group.
namespace Presence {

/// Of a new friend, until the relay has told whether he is there.
inline constexpr int Unknown = -1;
inline constexpr int Offline = 0;
inline constexpr int Online = 2;

/// The player's own client has said where he is.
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
    /// "offline", "busy" or "free".
    QString Mood() const { return Status == Offline ? "offline" : IsBusy ? "busy" : "free"; }
};

/// Null for a status that has no text.
const Meaning* MeaningOf(int status);

/// For the `FriendPresence` of who is to stand above everybody else.
int NextRecency();
void MoveToTop(CoreEntity person);

} // namespace Presence
