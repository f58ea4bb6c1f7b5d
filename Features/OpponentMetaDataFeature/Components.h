#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Who the opponent is, as fields joined by "-".
struct OpponentMetaData {
    using Kind = Core<Unique>;
    QString Data;
};
