#pragma once

#include "Engine/SceneObject.h"

/// The workshop of card faces: a carousel for each type of piece, sample cards, and the question whether to buy.
class CardFacesView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList pieces MEMBER _pieces NOTIFY changed)
    Q_PROPERTY(QVariantList previews MEMBER _previews NOTIFY changed)
    Q_PROPERTY(bool showsOpponentsDesign MEMBER _showsOpponentsDesign NOTIFY changed)

public:
    /// By the number of `CosmeticCardType`; `step` is 1 or -1.
    Q_INVOKABLE static void MoveCarousel(int type, int step);
    Q_INVOKABLE static void OnLockClicked(int type);
    Q_INVOKABLE static void OnPurchaseYesClicked();
    Q_INVOKABLE static void OnPurchaseNoClicked();
    Q_INVOKABLE static void OnApplyModeClicked();
    /// Unlocks every piece, in debug mode only.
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
