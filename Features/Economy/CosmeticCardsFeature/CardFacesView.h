#pragma once

#include "Engine/SceneObject.h"

/// The tab of the collection where the player designs card faces. A card face consists of pieces, such as a background and a set of
/// numerals. The tab has a carousel for each type of piece, and sample cards. This view also shows the purchase confirmation.
class CardFacesView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList pieces MEMBER _pieces NOTIFY changed)
    Q_PROPERTY(QVariantList previews MEMBER _previews NOTIFY changed)
    Q_PROPERTY(bool showsOpponentsDesign MEMBER _showsOpponentsDesign NOTIFY changed)

public:
    /// Moves a carousel to the next or previous option, such as another card background. If the player owns the option, it becomes part of
    /// their card design. `step` is 1 or -1, and `type` is a `CosmeticCardType`.
    Q_INVOKABLE static void MoveCarousel(int type, int step);
    Q_INVOKABLE static void OnLockClicked(int type);
    Q_INVOKABLE static void OnPurchaseYesClicked();
    Q_INVOKABLE static void OnPurchaseNoClicked();
    Q_INVOKABLE static void OnApplyModeClicked();
    /// Unlocks all pieces of card faces, such as backgrounds. Works only in debug mode.
    Q_INVOKABLE static void TestCosmetic();

signals:
    void purchaseAsked(int type);
    void purchaseAnswered();

protected:
    void Start() override;

private:
    void ShowPieces();
    void ShowPreviews();

    QVariantList _pieces;
    QVariantList _previews;
    bool _showsOpponentsDesign = true;
};
