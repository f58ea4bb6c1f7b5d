#pragma once

#include "Engine/SceneObject.h"

#include <map>

class CardView;

/// Lays the cards of each of Cassino's builds over one another, at the place of the lowest.
class BuildPiles : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    struct Pile {
        const QQuickItem* Place = nullptr;
        /// From the lowest up.
        std::vector<CardView*> Cards;

        bool operator==(const Pile&) const = default;
    };

protected:
    void Update() override;

private:
    /// By the value of the build.
    std::map<int, Pile> _piles;
};
