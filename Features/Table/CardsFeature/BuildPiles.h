#pragma once

#include "Engine/SceneObject.h"

#include <map>

class CardView;

/// Shows the cards of each Cassino build as a pile, at the place of its bottom card.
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
