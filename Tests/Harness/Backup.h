#pragma once

#include <QFile>

/// Copies a file of preferences as a backup does, which brings it back after a while.
inline void BackUp(const QString& preferences, const QString& copy)
{
    QFile from(preferences), to(copy);
    if (from.open(QFile::ReadOnly) && to.open(QFile::WriteOnly))
        to.write(from.readAll().replace("\"WrittenAt\": 1", "\"WrittenAt\": 0.1"));
}
