#pragma once

#include "Features/Contexts.h"

/// Turns the invitations of the Nakama friend list into requests, and counts them.
struct NakamaFriends : Feature {
    NakamaFriends();
};
