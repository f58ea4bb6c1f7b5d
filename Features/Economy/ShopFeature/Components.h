#pragma once

#include "Features/Contexts.h"

#include <QString>

/// Where the player is, "UNK" until it is known.
struct UserIp {
    using Kind = Core<Unique, AnyEvent>;
    QString Ip = "UNK";
    QString Country = "UNK";
    QString ShortCode = "UNK";
};

struct OnBuyPlusWithCreditClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
