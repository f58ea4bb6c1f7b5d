#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// Provides the scores of a seat to the items that display them, such as `PlayerPlate`.
class PlayerView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList lines MEMBER Lines NOTIFY linesChanged)
    Q_PROPERTY(int round MEMBER Round NOTIFY changed)
    Q_PROPERTY(int total MEMBER Total NOTIFY changed)
    Q_PROPERTY(int soorLumps MEMBER SoorLumps NOTIFY changed)
    Q_PROPERTY(QUrl cardBack READ CardBack NOTIFY changed)
    Q_PROPERTY(bool hasWon MEMBER HasWon NOTIFY changed)
    Q_PROPERTY(bool isInTurn MEMBER IsInTurn NOTIFY changed)
    Q_PROPERTY(bool isLocal READ IsLocal NOTIFY changed)

public:
    /// Sets the seat to display. `seat` is null before the first match.
    void Link(GameEntity seat);

    /// The lines of `RoundScore`, each as a map with `name`, `worth`, `needed`, `count` and `points`.
    QVariantList Lines;
    int Round = 0;
    int Total = 0;
    /// The number of cards that stick out of the pile of won cards. They represent the sweeps.
    int SoorLumps = 0;
    bool HasWon = false;
    /// True from the start of this seat's turn until the next turn begins.
    bool IsInTurn = false;

signals:
    void linesChanged();

protected:
    void Start() override { Link({}); }

private:
    bool IsLocal() const;
    QUrl CardBack() const;
    const QQuickItem* WonPile() const;
    Routine ShowLinesSoon();
    void ShowRound(int score);
    void ShowScores();
    void ShowSweeps();
    void OnWinner();
    Routine ShowOnceSeated();

    GameEntity LinkedEntity;
    Routine _waitForSeat;
    Routine _linesUpdate;
};
