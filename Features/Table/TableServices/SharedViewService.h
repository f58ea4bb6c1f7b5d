#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// What the views of the table share: its places, and what keeps fingers off the cards.
class SharedViewService : public SceneObject, public Singleton<SharedViewService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* cardClickProhibitor MEMBER CardClickProhibitor)
    Q_PROPERTY(QQuickItem* deckTransforms MEMBER DeckTransforms)
    Q_PROPERTY(QQuickItem* bottomCardsTransforms MEMBER BottomCardsTransforms)
    Q_PROPERTY(QQuickItem* topCardsTransforms MEMBER TopCardsTransforms)
    Q_PROPERTY(QQuickItem* tableCardsTransforms MEMBER TableCardsTransforms)
    Q_PROPERTY(QQuickItem* collectedCardsTransforms MEMBER CollectedCardsTransforms)
    Q_PROPERTY(QQuickItem* botCollectTransform MEMBER BotCollectTransform)
    Q_PROPERTY(QQuickItem* topCollectTransform MEMBER TopCollectTransform)

public:
    /// Keeps cards from being tapped for so many seconds from now.
    void TurnProhibitor(float timer);

    QQuickItem* CardClickProhibitor = nullptr;

    // Where cards lie. Each of these items holds one item for each place; a card takes over its middle, width
    // and rotation. Those for a hand or a capture hold such an item for 1, 2, 3 … cards.
    static const QQuickItem* PlaceIn(const QQuickItem* places, int index);
    static const QQuickItem* PlaceIn(const QQuickItem* placesByCount, int count, int index);

    QQuickItem* DeckTransforms = nullptr;
    QQuickItem* BottomCardsTransforms = nullptr;
    QQuickItem* TopCardsTransforms = nullptr;
    QQuickItem* TableCardsTransforms = nullptr;
    QQuickItem* CollectedCardsTransforms = nullptr;
    /// Where won cards end up.
    QQuickItem* BotCollectTransform = nullptr;
    QQuickItem* TopCollectTransform = nullptr;

signals:
    /// The table has another size, or a pile other cards.
    void placesMoved();

private:
    Routine Prohibit(float timer);

    Routine prohibitCoroutine;
};
