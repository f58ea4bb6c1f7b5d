#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

/// For each rank from Ace to King, displays two chances: that the opponent holds a card of that rank, and that they hold the club of that
/// rank.
class CardChanceView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpen MEMBER IsOpen NOTIFY changed)
    Q_PROPERTY(QStringList normalChances MEMBER NormalChances NOTIFY changed)
    Q_PROPERTY(QStringList clubsChances MEMBER ClubsChances NOTIFY changed)

protected:
    void Start() override;

private:
    bool IsOpen = false;
    QStringList NormalChances;
    QStringList ClubsChances;
};
