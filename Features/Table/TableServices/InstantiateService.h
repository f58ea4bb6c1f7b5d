#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

class CardView;
class PlayerView;

/// Gives entities their views.
class InstantiateService : public SceneObject, public Singleton<InstantiateService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cardsParent MEMBER CardsParent)
    Q_PROPERTY(QList<PlayerView*> playerViews MEMBER PlayerViews)

public:
    /// The views of all 52 cards are made with the scene, so that no deal has to wait for them.
    void InstantiateCard(GameEntity card);
    CardView* ViewOf(GameEntity card) const;
    void BindPlayerView(GameEntity seat);

    QQuickItem* CardsParent = nullptr;
    /// By seat, the first one first.
    QList<PlayerView*> PlayerViews;

protected:
    void Awake() override;
    void Start() override;

private:
    void ShowMyFaces();

    std::vector<CardView*> _cards;
};
