#pragma once

#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/World.h"

/// Returns a description such as "Ridad: 7S on 3C 4C".
inline std::string Describe(TypeOfGame type, const std::string& cards, const std::string& table)
{
    return testing::PrintToString(type) + ": " + cards + " on " + (table.empty() ? "an empty table" : table);
}

/// A test fixture for offline matches without a computer opponent. The local player has seat 1 and the first turn. Cards are written as
/// rank and suit, such as "10D".
class OfflineTable : public World {
protected:
    void Start(TypeOfGame type)
    {
        Step(64);
        core.Set<OnMainMenu>(false);
        Players::StartGame(type);
        Step();
        // Remove the computer before it plans a move.
        Seats::SeatOf(1).Remove<Bot>();
        Seats::SeatOf(2).Remove<Bot>();
        game.Replace<Self>(1);
        Step(2);
    }

    /// Clears the table for another `Start`.
    void Reset()
    {
        game.Create<ResetGame>();
        Step(2);
    }

    void Drop(const QString& name)
    {
        Players::CardCalled(name).Replace<ShouldGetDroppedOnProperFrame>(1);
        Step(2);
    }

    void Tap(const QString& names)
    {
        for (const auto& name : names.split(' ', Qt::SkipEmptyParts)) {
            Players::CardCalled(name).Set<Clicked>();
            Step();
        }
    }
};
