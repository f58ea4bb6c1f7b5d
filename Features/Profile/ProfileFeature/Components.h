#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The statistics of the player whose profile is open in the chat room, as "name:value" pairs separated by "|".
struct SelectedUserProfile {
    using Kind = Game<Unique, AnyEvent>;
    QString value;
};
