#pragma once

#include "Tests/Harness/Simulation/Belongings.h"

#include <QSet>
#include <QStringList>

/// What is the player's by right, whichever of his devices he acts on. It is exact as long as a device has heard of the
/// others' changes before it makes its own. Where it has not, whatever all agree on afterwards is right.
class Claims {
public:
    enum class Line { None, OneBackEnd, Both };

    /// The device has changed these.
    void Note(int device, const Belongings& changes);
    /// Somebody has, at both back ends.
    void NoteElsewhere(const Belongings& changes);
    /// Time may have changed these.
    void Reopen(const QStringList& things);
    /// The device is wiped: what only it knew is gone.
    void Forget(int device);

    static bool IsOfPass(const QString& thing);
    /// Whether the device has heard of the last change.
    bool HasHeard(int device, const QString& thing) const;
    /// Whether it also shows it. Some things come with an answer after each start.
    bool IsShown(int device, const QString& thing, const Belongings& shown) const;
    /// Only one of the back ends may have it, and the device that knows is another, or wiped.
    bool MayDiffer(int device, const QString& thing) const;
    /// The device has had its time with the back ends that it can reach. Gives in what it is wrong.
    QStringList Judge(int device, const Belongings& found, Line line);

private:
    /// On things that are stored as one.
    struct Claim {
        Belongings Values;
        /// Counts the changes.
        int Version = 0;
        /// The last one that each device has heard of.
        QHash<int, int> Heard;
        /// The devices whose own changes one of the back ends may not have.
        QSet<int> Unshared;
        bool IsContested = false;
        bool IsHalfLost = false;
    };

    bool HasHeard(int device, const Claim& claim) const;
    QStringList Judge(int device, Claim& claim, const Belongings& found, Line line);

    QMap<QString, Claim> _claims;
    QSet<int> _wiped;
};

/// "coins: 5000 at PlayFab, not 4000" for each thing in which they differ.
QStringList Differences(const Belongings& right, const Belongings& found, const QString& where);
