#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// The "Tournament" window: the five stages with their prizes and results.
class TournamentView : public SceneObject, public Singleton<TournamentView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* stages READ Stages CONSTANT)
    Q_PROPERTY(TournamentView::Phase phase READ CurrentPhase NOTIFY changed)
    /// The entry fee, or 0 while the tournament is loading and after the first stage.
    Q_PROPERTY(int fee MEMBER _fee NOTIFY changed)
    /// The sum of the prizes that the player has won in the current tournament.
    Q_PROPERTY(int winnings MEMBER _winnings NOTIFY changed)
    Q_PROPERTY(bool isPlusChanceUsed READ IsPlusChanceUsed NOTIFY changed)

public:
    enum Phase { Loading, Offered, Running, Lost, Won };
    Q_ENUM(Phase)

    Q_INVOKABLE static void ClickStage(int id);

    Rows* Stages() { return &_stages; }
    static Phase CurrentPhase();
    static bool IsPlusChanceUsed();

protected:
    void Start() override;

private:
    void ShowStages();
    Routine ShowFailure();

    Rows _stages;
    int _fee = 0;
    int _winnings = 0;
    Routine _failure;
};
