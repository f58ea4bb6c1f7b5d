#pragma once

#include "Tests/Harness/Simulation/Belongings.h"

#include <QSet>
#include <QStringList>

/// The belongings that the player should have. Earnings, payments and choices change them, even while a new installation doesn't know the
/// account's data yet.
class ExpectedBelongings {
public:
    /// Applies an action that changed the visible belongings from `before` to `after`.
    void ApplyChange(const Belongings& before, const Belongings& after);
    /// Replaces the expected values of these things.
    void Set(const Belongings& things);
    /// Also accepts the expected values of `others`.
    void AlsoAccept(const ExpectedBelongings& others);
    /// Also accepts higher values of this thing, but no lower ones.
    void AcceptMoreOf(const QString& thing) { _mayGrow << thing; }
    /// Accepts any value of the things whose names begin with one of `beginnings`.
    void AcceptAny(const QStringList& beginnings);
    /// Updates the expected values after the device has lost all its data. If neither back end has all of them, accepts the back ends'
    /// values instead. With `mayMatchByChance`, always does this, because a back end could have the expected values by coincidence.
    void FallBackTo(const Belongings& atPlayFab, const Belongings& atNakama, bool mayMatchByChance = false);

    static bool IsPartOfPass(const QString& thing);
    /// Returns whether the value may be correct. Any value is accepted for a thing without expected values.
    bool Accepts(const QString& thing, int value) const;
    bool HasHad(const QString& thing) const { return _accepted.value(thing).contains(1); }
    /// Returns the differences between the found and the expected belongings, and expects the found ones from now on. If `isOnline` is
    /// false, skips the things that the device may not know offline, and doesn't change the expected values.
    QStringList CheckAndAdopt(const Belongings& found, bool isOnline = true);

private:
    /// The accepted values of each thing. There can be several after the device has lost its data. A negative value means that the player
    /// has spent more than they should have had. `Accepts` treats it as 0.
    QMap<QString, QList<int>> _accepted;
    /// The things that may have more than the accepted value until the next online check.
    QSet<QString> _mayGrow;
};

/// Returns a string such as "coins: 5000 at PlayFab, not 4000" for each difference.
QStringList Differences(const Belongings& expected, const Belongings& found, const QString& where);
