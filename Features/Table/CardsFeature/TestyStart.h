#pragma once

#include "Engine/SceneObject.h"
#include "Features/Table/CardsFeature/Components.h"

/// The first hand and table that the debug switch `TestyStart` deals, each card by its suit and rank.
class TestyStart : public SceneObject, public Singleton<TestyStart> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> myCardSuit MEMBER MyCardSuit)
    Q_PROPERTY(QList<int> myCardRank MEMBER MyCardRank)
    Q_PROPERTY(QList<int> rivalsCardSuit MEMBER RivalsCardSuit)
    Q_PROPERTY(QList<int> rivalsCardRank MEMBER RivalsCardRank)
    Q_PROPERTY(QList<int> tableCardSuit MEMBER TableCardSuit)
    Q_PROPERTY(QList<int> tableCardRank MEMBER TableCardRank)

public:
    /// Swaps the listed cards to where they are dealt from.
    void Arrange(std::vector<GameEntity>& deck) const;

    QList<int> MyCardSuit;
    QList<int> MyCardRank;
    QList<int> RivalsCardSuit;
    QList<int> RivalsCardRank;
    QList<int> TableCardSuit;
    QList<int> TableCardRank;
};
