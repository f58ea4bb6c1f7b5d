#pragma once

#include "Tests/Harness/Simulation/Belongings.h"
#include "Tests/Harness/Soak/Dice.h"

#include <functional>
#include <QStringList>

/// Something that the player does in the running game.
struct PlayerAction {
    /// Empty if he can't do it now.
    QString Name;
    std::function<void()> Act;
    /// What he has of these things afterwards: all of it comes true, or none.
    Belongings Outcome;
    /// Beginnings of the names of what chance decides. It may change too.
    QStringList MayChange;
    /// Such as these, of which one must come with the rest.
    QStringList OneMustChange;
    /// A back end has to approve it, and may refuse while something is wrong with the line.
    bool NeedsApproval = false;
};

/// After each start.
void CreateViewsForActions();
/// One that he can do with what he has.
PlayerAction ChooseAction(Dice& dice, const Belongings& mine);
/// One that takes a frame and needs nobody.
PlayerAction ChooseQuickAction(Dice& dice, const Belongings& mine);
