#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

#include <array>

/// The score of a seat. Each text shows "-" until there is something to tell.
class PlayerView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString aces MEMBER AcesScoreTexts NOTIFY changed)
    Q_PROPERTY(QString jacks MEMBER JacksScoreTexts NOTIFY changed)
    Q_PROPERTY(QString soors MEMBER SoorsScoreTexts NOTIFY changed)
    Q_PROPERTY(QString clubs MEMBER ClubsScoreTexts NOTIFY changed)
    Q_PROPERTY(QString round MEMBER CurrentScoreTexts NOTIFY changed)
    Q_PROPERTY(QString total MEMBER TotalScoreTexts NOTIFY changed)
    Q_PROPERTY(QString tenOfDiamonds MEMBER TenOfDiamondsScoreTexts NOTIFY changed)
    Q_PROPERTY(QString twoOfClubs MEMBER TwoOfClubsScoreTexts NOTIFY changed)
    Q_PROPERTY(int soorLumps MEMBER SoorLumps NOTIFY changed)
    Q_PROPERTY(QUrl cardBack READ CardBack NOTIFY changed)
    Q_PROPERTY(bool hasWon MEMBER HasWon NOTIFY changed)
    Q_PROPERTY(bool isLocal READ IsLocal NOTIFY changed)

public:
    using SceneObject::SceneObject;

    /// Follows this seat from now on.
    void Link(GameEntity seat);

    QString AcesScoreTexts = "-";
    /// In Cassino, spades.
    QString JacksScoreTexts = "-";
    QString SoorsScoreTexts = "-";
    /// In Ridad and Cassino, all cards.
    QString ClubsScoreTexts = "-";
    QString CurrentScoreTexts = "-";
    QString TotalScoreTexts = "-";
    QString TenOfDiamondsScoreTexts = "-";
    /// In Cassino, the two of spades.
    QString TwoOfClubsScoreTexts = "-";
    /// How many cards stick out of the pile of won cards, one for each sweep.
    int SoorLumps = 0;
    bool HasWon = false;

signals:
    void changed();

protected:
    void Start() override;

private:
    bool IsLocal() const;
    QUrl CardBack() const;
    const QQuickItem* Pile() const;
    void ShowNothing();
    void ShowTotal();
    void OnWinner();

    /// Shows what the handler returns whenever the component of the seat is set.
    template <class Component, class Handler>
    void Show(QString PlayerView::*text, Handler handler);
    /// Shows what the flag is worth while it is set.
    template <class Flag>
    void ShowWorth(QString PlayerView::*text, std::array<const char*, 3> worthByGame);

    GameEntity LinkedEntity;
};
