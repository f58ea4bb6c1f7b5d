/*
 * Each operation reads the whole preference and splits it into ids. Changes are written back as
 * one joined text, so nothing is cached between calls.
 */
#include "Features/Friends/PlayfabFriendsFeature/StoredIds.h"

#include "Engine/Preferences.h"

QStringList StoredIds::All() const
{
    return Preferences::Text(Preference).split('_', Qt::SkipEmptyParts);
}

void StoredIds::Add(const QString& id) const
{
    auto ids = All();
    // An id that is already stored moves to the newest place instead of appearing twice.
    ids.removeAll(id);
    ids += id;
    Preferences::Set(Preference, ids.last(std::min(Most, ids.size())).join('_'));
}

void StoredIds::Drop(const QString& id) const
{
    if (auto ids = All(); ids.removeAll(id) > 0)
        Preferences::Set(Preference, ids.join('_'));
}
