#pragma once

#include "Tests/Harness/Simulation/Belongings.h"

#include <QSet>
#include <QStringList>

/// What is the player's by right, thing by thing. What he earns, pays and chooses counts on top of it, also while a new
/// installation doesn't know yet what he has.
class Claims {
public:
    /// He has done something: this is what he saw before and afterwards.
    void Note(const Belongings& before, const Belongings& after);
    /// The studio has set these.
    void Set(const Belongings& things);
    /// These may come true instead.
    void Allow(const Claims& others);
    /// He may be found to have more of it, but not less.
    void AllowMore(const QString& thing) { _growing << thing; }
    /// Whatever these are found to be is right.
    void Reopen(const QStringList& beginnings);
    /// The device has forgotten everything. If one of the back ends has all of it, nothing is lost, unless it may have the right
    /// numbers by chance.
    void Forget(const Belongings& atPlayFab, const Belongings& atNakama, bool isChance = false);

    static bool IsOfPass(const QString& thing);
    /// Nothing is known against it.
    bool IsRight(const QString& thing, int value) const;
    bool HasHad(const QString& thing) const { return _rights.value(thing).contains(1); }
    /// Gives in what it is wrong. The device learns of some things only from the back ends.
    QStringList Judge(const Belongings& found, bool isOnline = true);

private:
    /// What it may be: one number, or more if each back end tells another story. Who has spent more than he has by right has none.
    QMap<QString, QList<int>> _rights;
    /// Until the next judgement.
    QSet<QString> _growing;
};

/// "coins: 5000 at PlayFab, not 4000" for each thing in which they differ.
QStringList Differences(const Belongings& right, const Belongings& found, const QString& where);
