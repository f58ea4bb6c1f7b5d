#pragma once

#include "Features/Contexts.h"

#include <QStringList>

enum class FestivalMode { None, Nowruz, Christmas, Holloween, Yalda, Valentine, Summer, ChildrensWeek, BP2 };

/// Returns the festival with this name, or `None` if the name is unknown. The names are used in configuration.ini and in the title data
/// (the back end's settings for all players).
inline FestivalMode FestivalNamed(const QString& name)
{
    const QStringList names{"None", "Nowruz", "Christmas", "Holloween", "Yalda", "Valentine", "Summer", "ChildrensWeek", "BP2"};
    return static_cast<FestivalMode>(std::max<qsizetype>(0, names.indexOf(name)));
}

/// The festival that is being celebrated, or `None`.
struct CurrentFestival {
    using Kind = Core<Unique, AnyEvent>;
    FestivalMode Mode = FestivalMode::None;
};
