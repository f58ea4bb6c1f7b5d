/*
 * Keeps a list of balances for each of two currencies in the preferences, as text joined by '|'.
 * `Note` appends to it and `NoteConfirmed` cuts off its oldest part.
 */
#include "Features/Backend/PlayfabFeature/KnownBalances.h"

#include "Engine/Preferences.h"

namespace KnownBalances {

static constexpr const char* currencies[] = {"Credit", "Gem"};

QList<int> Of(const QString& name)
{
    QList<int> values;
    for (const auto& text : Preferences::Text("Known" + name).split('|', Qt::SkipEmptyParts))
        values << text.toInt();
    return values;
}

static void Keep(const QString& name, const QList<int>& values)
{
    QStringList texts;
    for (const auto value : values)
        texts << QString::number(value);
    Preferences::Set("Known" + name, texts.join('|'));
}

void Note(const QHash<QString, int>& statistics)
{
    for (const QString name : currencies)
        if (statistics.contains(name) && !Of(name).endsWith(statistics[name]))
            Keep(name, Of(name) << statistics[name]);
}

// Drops what is older than the first match, which itself stays: confirming 80 turns "100|80|50"
// into "80|50". A value that isn't in the list changes nothing.
void NoteConfirmed(const QHash<QString, int>& statistics)
{
    for (const QString name : currencies)
        if (const auto place = Of(name).indexOf(statistics[name]); statistics.contains(name) && place > 0)
            Keep(name, Of(name).mid(place));
}

} // namespace KnownBalances
