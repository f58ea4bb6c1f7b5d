#pragma once

#include "Features/Contexts.h"

#include <QStringList>

enum class FestivalMode { None, Nowruz, Christmas, Holloween, Yalda, Valentine, Summer, ChildrensWeek, BP2 };

/// As title data and settings write it. An unknown name is `None`.
inline FestivalMode FestivalNamed(const QString& name)
{
    const QStringList names{"None", "Nowruz", "Christmas", "Holloween", "Yalda", "Valentine", "Summer", "ChildrensWeek", "BP2"};
    return static_cast<FestivalMode>(std::max<qsizetype>(0, names.indexOf(name)));
}

/// The festival in force, `None` between two.
struct CurrentFestival {
    using Kind = Core<Unique, AnyEvent>;
    FestivalMode Mode = FestivalMode::None;
};
