#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Who the opponent is, as an `Opponent::Identity` writes it.
struct OpponentMetaData {
    using Kind = Core<Unique, AnyEvent>;
    QString Data;
};
