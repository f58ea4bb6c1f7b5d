#pragma once

#include "Features/Contexts.h"

/// The languages of the interface. Spanish and Turkish are unused: they have no texts, and players can't choose them.
enum class GameLanguage { Farsi, English, Arabic, Spanish, Turkish };

/// The language of the interface. Labels update automatically when it changes.
struct CurrentLanguage {
    using Kind = Core<Unique, AnyEvent>;
    GameLanguage Language = GameLanguage::English;
};

/// The player's last known IP address and country, or "UNK" if they have never been determined.
struct UserIp {
    using Kind = Core<Unique, AnyEvent>;
    QString Ip = "UNK";
    QString Country = "UNK";
    QString ShortCode = "UNK";
};
