#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Beside `OpponentMetaData`: the group that the opponent belongs to.
struct OpponentTeamName {
    using Kind = Core<AnyEvent>;
    QString TeamName;
};
