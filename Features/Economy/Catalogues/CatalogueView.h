#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Economy/Catalogues/CatalogueItem.h"

/// The items of one catalogue as the collection lists them. It is up to date while it is shown.
class CatalogueView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kinds kind MEMBER _kind)
    Q_PROPERTY(bool isMarketReduced MEMBER _isMarketReduced)
    Q_PROPERTY(Rows* items READ Items CONSTANT)

public:
    /// `ItemKind` for the pictures.
    enum class Kinds { Avatars, Titles, Borders, CardBacks, Stickers };
    Q_ENUM(Kinds)

    /// What `ItemPicture.qml` and `ItemPrice.qml` show. Empty for an unknown id.
    static QVariantMap RowOf(ItemKind kind, int id);

    Rows* Items() { return &_items; }
    Q_INVOKABLE void ClickMe(int id);

signals:
    /// The list has been made for the first time. The place is that of the item that the player wears.
    void startPositionFound(int indexOfWorn);
    /// A title was tapped that can't be bought: its tag says what it is given for.
    void withheld(int id);

protected:
    /// Makes the list. `Update` would be too late: the page is drawn before the frame in which it would run.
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
