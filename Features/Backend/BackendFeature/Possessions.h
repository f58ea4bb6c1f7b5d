#pragma once

#include "Features/Backend/BackendFeature/Memory.h"

#include <QHash>

/// All that has to be asked about the player's values, which are carried and remembered here without being known. Who knows them
/// answers, with one line:
///
///     static const Possessions::Place possessionsOfThePlayer({.Now = …, .AreMoving = …, …});
struct Possessions {
    /// All that he has. Where the profile may not be up to date, it is what is known.
    Json (*Now)(Memory::Kind kind, const Json& known);
    /// Something is being added to what he has, or taken off, and is not yet where it belongs.
    bool (*AreMoving)();

    /// The memory has something else for him now. Of the user data the features read most by themselves, on the back-end entity.
    /// Unforced, counters only go up.
    void (*Take)(Memory::Kind kind, bool isForced);
    /// The account has gone on from `before` to `told`, while he has gone on here to `own`. He gives back what he was paid for twice.
    void (*TakeBackDoubles)(const Json& told, const Json& before, const Json& own);
    /// What was told, with what he has gained or spent here since it was `before`.
    Json (*OnTopOf)(const Json& told, const QString& name, const Json& before, const Json& own);

    // Between the statistics, as they are sent, and the form in which the memory can add them up.

    Json (*ValuesOf)(QHash<QString, int> statistics);
    QHash<QString, int> (*StatisticsIn)(const Json& values);

    struct Place {
        explicit Place(const Possessions& answers);
    };
};

inline Possessions possessions;

inline Possessions::Place::Place(const Possessions& answers)
{
    possessions = answers;
}
