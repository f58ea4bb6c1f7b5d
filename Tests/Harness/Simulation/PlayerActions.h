#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Soak/Dice.h"

#include <functional>
#include <QStringList>

/// An action of the player in the running game.
struct PlayerAction {
    /// Empty if the player can't perform the action now.
    QString Name;
    std::function<void()> Act;
    /// The values of these things after the action. Either all of them change, or none.
    Belongings Outcome;
    /// The beginnings of the names of other things that the action may change, depending on chance.
    QStringList MayChange;
    /// Beginnings of names, as in `MayChange`. If the action succeeds, at least one of these things must change.
    QStringList OneMustChange;
    /// True if a back end must approve the action. The back end may refuse while there are connection faults.
    bool NeedsApproval = false;
};

/// Creates the views that the actions need. Call this after each start of the game.
void CreateViewsForActions();
/// Returns a random action that is possible with these belongings.
PlayerAction ChooseAction(Dice& dice, const Belongings& mine);
/// Returns a random action that takes one frame and needs no back end.
PlayerAction ChooseQuickAction(Dice& dice, const Belongings& mine);
