#pragma once

#include <QStringList>

/// Players' ids in a preference, joined by "_", in the order in which they came.
struct StoredIds {
    const char* Preference;
    /// The oldest make room for more.
    qsizetype Most = 1000;

    QStringList All() const;
    void Add(const QString& id) const;
    void Drop(const QString& id) const;
};
