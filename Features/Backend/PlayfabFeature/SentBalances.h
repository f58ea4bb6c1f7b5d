#pragma once

#include <QHash>
#include <QString>

/// The coins and gems that this device has sent since an upload was last confirmed, that one included. A back end that
/// answers with one of them knows nothing that the device doesn't, so it must not give back what was spent since.
namespace SentBalances {

/// Both look at the statistics "Credit" and "Gem" only.
void NoteSent(const QHash<QString, int>& statistics);
void NoteConfirmed(const QHash<QString, int>& statistics);

bool Contains(const QString& name, int value);

} // namespace SentBalances
