#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

class StatisticsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* results READ Results CONSTANT)
    Q_PROPERTY(Rows* cards READ CardsWon CONSTANT)

public:
    /// Each row has a `name`, and the values `online` and `offline`.
    Rows* Results() { return &_results; }
    /// Each row has a `name` and a `count`. Its `id` is also part of its picture's file name.
    Rows* CardsWon() { return &_cards; }

protected:
    void Start() override;
    void Update() override;

private:
    void ShowResults();
    void ShowCards();

    bool _isStale = false;
    Rows _results{this};
    Rows _cards{this};
};
