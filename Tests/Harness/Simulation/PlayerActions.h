#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Soak/Dice.h"

#include <functional>
#include <QStringList>

/// An action of the player in the running application, such as a purchase.
struct PlayerAction {
    /// Empty if the player can't perform the action now.
    QString Name;
    std::function<void()> Act;
    /// The values that these things have if the action succeeds. If it fails, none of them changes.
    Belongings Outcome;
    /// Beginnings of the names of other things that may change.
    QStringList MayChange;
    /// Beginnings of names, as in `MayChange`. If the action succeeds, at least one of these things must change.
    QStringList OneMustChange;
    /// True if a back end must approve the action. Such an action may fail during connection faults.
    bool NeedsApproval = false;
};

/// Creates the objects that the actions need. Call this after each start of the application.
void CreateViewsForActions();
/// Returns a random action that is possible with these belongings.
PlayerAction ChooseAction(Dice& dice, const Belongings& mine);
/// Returns a random action that takes effect at once and needs no back end.
PlayerAction ChooseQuickAction(Dice& dice, const Belongings& mine);
