#pragma once

#include "Engine/RowItem.h"
#include "Engine/Rows.h"

/// A message in a chat room. This is the C++ part of `PublicChatElement.qml`, and manages the sender's badge icons.
class ChatRowView : public RowItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList badges READ Badges WRITE ShowBadges)
    /// The row's places for badge icons. "isWorn" is true for the places that show a badge. Unused places are kept, so that fewer images
    /// have to be created when the row is reused for another message.
    Q_PROPERTY(Rows* badgePlaces READ BadgePlaces CONSTANT)

public:
    using RowItem::RowItem;

    QVariantList Badges() const { return Row().value("badges").toList(); }
    Rows* BadgePlaces() { return &_badgePlaces; }

    void ShowBadges(const QVariantList& badges)
    {
        QList<QVariantMap> places;
        for (int id = 0; id < std::max<qsizetype>(badges.size(), _badgePlaces.rowCount()); ++id) {
            places << badges.value(id).toMap();
            places.last().insert({{"id", id}, {"isWorn", id < badges.size()}});
        }
        _badgePlaces.Show(places);
    }

private:
    Rows _badgePlaces{this};
};
