#pragma once

#include "Features/Contexts.h"

/// The player chooses among the first three.
enum class GameLanguage { Farsi, English, Arabic, Spanish, Turkish };

/// The language of the interface. Labels follow it by themselves.
struct CurrentLanguage {
    using Kind = Core<Unique, AnyEvent>;
    GameLanguage Language = GameLanguage::English;
};

/// Where the player is, "UNK" until it is known.
struct UserIp {
    using Kind = Core<Unique, AnyEvent>;
    QString Ip = "UNK";
    QString Country = "UNK";
    QString ShortCode = "UNK";
};
