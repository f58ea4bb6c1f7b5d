#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Provides the positions for the cards in a match, and can block taps on cards.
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
    /// Blocks taps on cards for this many seconds.
    void TurnProhibitor(float timer);

    QQuickItem* CardClickProhibitor = nullptr;

    // These functions return the item that marks a card's place. The card uses the item's centre, width and rotation. For hands and
    // captures, pass the number of cards as `count`, because their layout depends on it.
    static const QQuickItem* PlaceIn(const QQuickItem* places, int index);
    static const QQuickItem* PlaceIn(const QQuickItem* placesByCount, int count, int index);

    QQuickItem* DeckTransforms = nullptr;
    QQuickItem* BottomCardsTransforms = nullptr;
    QQuickItem* TopCardsTransforms = nullptr;
    QQuickItem* TableCardsTransforms = nullptr;
    QQuickItem* CollectedCardsTransforms = nullptr;
    /// The piles of won cards, at the bottom for the local player and at the top for the opponent.
    QQuickItem* BotCollectTransform = nullptr;
    QQuickItem* TopCollectTransform = nullptr;

signals:
    /// Emitted when the table has been resized or when Cassino's builds have changed.
    void placesMoved();

private:
    Routine Prohibit(float timer);

    Routine prohibitCoroutine;
};
