#pragma once

#include "Engine/SceneObject.h"

#include <map>

class CardView;

/// Shows each Cassino build as a pile of cards, at the bottom card's position on the table.
class BuildPiles : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    struct Pile {
        const QQuickItem* Place = nullptr;
        /// The cards from bottom to top.
        std::vector<CardView*> Cards;

        bool operator==(const Pile&) const = default;
    };

protected:
    void Update() override;

private:
    /// The current piles, keyed by build value.
    std::map<int, Pile> _piles;
};
