#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// Lists the items of one kind in the player's collection, including items that the player doesn't own yet. While the list is hidden, it
/// isn't updated.
class CatalogueView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kinds kind MEMBER _kind)
    Q_PROPERTY(bool isMarketReduced MEMBER _isMarketReduced)
    Q_PROPERTY(Rows* items READ Items CONSTANT)

public:
    /// `ItemKind` for use in QML.
    enum class Kinds { Avatars, Titles, Borders, CardBacks, Stickers };
    Q_ENUM(Kinds)

    /// Returns the item's data for QML, such as its picture, its price and whether the player owns it. Returns an empty map if the id is
    /// unknown.
    static QVariantMap RowOf(ItemKind kind, int id);

    Rows* Items() { return &_items; }
    Q_INVOKABLE void ClickMe(int id);

signals:
    /// Emitted when the list is filled for the first time, with the index of the equipped item, or 0 if the list doesn't contain that
    /// item.
    void startPositionFound(int indexOfWorn);
    /// Emitted when the player taps a locked title that requires an achievement, a video or Plus. The list then highlights the label that
    /// explains how to get the title.
    void withheld(int id);

protected:
    /// Fills the list before it is drawn for the first time. The first regular call of `Update` would be too late.
    void componentComplete() override;
    void Start() override;
    void OnActivated() override { _isStale = true; }
    void Update() override;

private:
    bool IsListed(const CatalogueItem& item) const;
    ItemKind Kind() const { return static_cast<ItemKind>(_kind); }

    Kinds _kind = Kinds::Avatars;
    bool _isMarketReduced = false;
    bool _isStale = true;
    Rows _items{this};
};
