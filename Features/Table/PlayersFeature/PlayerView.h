#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// The score of a seat.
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
    /// Follows this seat from now on. Before the first match there is none.
    void Link(GameEntity seat);

    /// Those of `RoundScore`, each with its name, worth, needed, count and points.
    QVariantList Lines;
    int Round = 0;
    int Total = 0;
    /// How many cards stick out of the pile of won cards, one for each sweep.
    int SoorLumps = 0;
    bool HasWon = false;
    /// The seat is in turn. Between two turns this stays with the seat that was.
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
