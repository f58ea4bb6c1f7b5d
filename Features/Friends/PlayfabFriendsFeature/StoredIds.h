#pragma once

#include <QStringList>

/// Players' ids, stored in a preference and joined by "_", oldest first.
struct StoredIds {
    const char* Preference;
    /// The maximum number of ids. When it is exceeded, the oldest ids are removed.
    qsizetype Most = 1000;

    QStringList All() const;
    void Add(const QString& id) const;
    void Drop(const QString& id) const;
};
