#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

class CardView;
class PlayerView;

/// Connects the entities of cards and seats to their views.
class InstantiateService : public SceneObject, public Singleton<InstantiateService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cardsParent MEMBER CardsParent)
    Q_PROPERTY(QList<PlayerView*> playerViews MEMBER PlayerViews)

public:
    /// Connects a card to its view. The views of all 52 cards are created with the scene, so that a deal doesn't have to wait for them.
    void InstantiateCard(GameEntity card);
    CardView* ViewOf(GameEntity card) const;
    void BindPlayerView(GameEntity seat);

    QQuickItem* CardsParent = nullptr;
    /// The views of seat 1 and seat 2, in that order.
    QList<PlayerView*> PlayerViews;

protected:
    void Awake() override;
    void Start() override;

private:
    void ShowMyFaces();

    std::vector<CardView*> _cards;
};
