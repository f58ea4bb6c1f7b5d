#pragma once

#include "Tests/Harness/Simulation/Belongings.h"

#include <QSet>
#include <QStringList>

/// What is the player's by right, thing by thing. What he earns, pays and chooses counts on top of it, also while a new
/// installation doesn't know yet what he has.
class ExpectedBelongings {
public:
    /// He has done something: this is what he saw before and afterwards.
    void ApplyChange(const Belongings& before, const Belongings& after);
    /// The studio has set these.
    void Set(const Belongings& things);
    /// These may come true instead.
    void AlsoAccept(const ExpectedBelongings& others);
    /// He may be found to have more of it, but not less.
    void AcceptMoreOf(const QString& thing) { _mayGrow << thing; }
    /// Whatever these are found to be is right.
    void AcceptAny(const QStringList& beginnings);
    /// The device has forgotten everything. If one of the back ends has all of it, nothing is lost, unless its numbers may be right
    /// by chance.
    void FallBackTo(const Belongings& atPlayFab, const Belongings& atNakama, bool mayMatchByChance = false);

    static bool IsPartOfPass(const QString& thing);
    /// Nothing is known against it.
    bool Accepts(const QString& thing, int value) const;
    bool HasHad(const QString& thing) const { return _accepted.value(thing).contains(1); }
    /// Gives in what it is wrong. The device learns of some things only from the back ends.
    QStringList CheckAndAdopt(const Belongings& found, bool isOnline = true);

private:
    /// What it may be: one number, or more if each back end tells another story. Who has spent more than he has by right has none.
    QMap<QString, QList<int>> _accepted;
    /// Until the next judgement.
    QSet<QString> _mayGrow;
};

/// "coins: 5000 at PlayFab, not 4000" for each thing in which they differ.
QStringList Differences(const Belongings& expected, const Belongings& found, const QString& where);
