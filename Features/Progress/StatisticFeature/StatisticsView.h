#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The player's counters as the profile shows them.
class StatisticsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* results READ Results CONSTANT)
    Q_PROPERTY(Rows* cards READ CardsWon CONSTANT)

public:
    /// Each has a `name`, and figures `online` and `offline`.
    Rows* Results() { return &_results; }
    /// Each has a `name` and a `count`; its `id` names its picture.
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
