#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The opponent's public data, in the format of `Opponent::Identity`.
struct OpponentMetaData {
    using Kind = Core<Unique, AnyEvent>;
    QString Data;
};
