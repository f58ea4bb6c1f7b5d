/*
 * Keeps the sent balances of each currency in the preferences, as text joined by '|', so that they
 * outlast a restart.
 */
#include "Features/Backend/PlayfabFeature/SentBalances.h"

#include "Engine/Preferences.h"

namespace SentBalances {

static constexpr const char* currencies[] = {"Credit", "Gem"};

/// The oldest first.
static QStringList Sent(const QString& name)
{
    return Preferences::Text("Sent" + name).split('|', Qt::SkipEmptyParts);
}

static void Keep(const QString& name, const QStringList& values)
{
    Preferences::Set("Sent" + name, values.join('|'));
}

void NoteSent(const QHash<QString, int>& statistics)
{
    // A value equal to the last one isn't repeated, but it may occur again later in the list.
    for (const QString name : currencies)
        if (const auto value = QString::number(statistics[name]); statistics.contains(name) && !Sent(name).endsWith(value))
            Keep(name, Sent(name) << value);
}

void NoteConfirmed(const QHash<QString, int>& statistics)
{
    // Cuts at the last match: confirming 100 turns "100|80|100|60" into "100|60".
    for (const QString name : currencies)
        if (const auto place = Sent(name).lastIndexOf(QString::number(statistics[name])); place > 0 && statistics.contains(name))
            Keep(name, Sent(name).mid(place));
}

bool Contains(const QString& name, int value)
{
    return Sent(name).contains(QString::number(value));
}

} // namespace SentBalances
