#pragma once

#include <QHash>
#include <QList>
#include <QString>

/// The balances that this device has sent or read since an upload was last confirmed, that one included. A back end
/// that answers with one of them knows nothing that the device doesn't, so it must not give back what was spent since.
namespace KnownBalances {

/// Both look at the statistics "Credit" and "Gem" only.
void Note(const QHash<QString, int>& statistics);
void NoteConfirmed(const QHash<QString, int>& statistics);

/// The oldest first.
QList<int> Of(const QString& name);

} // namespace KnownBalances
