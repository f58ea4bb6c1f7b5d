#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

#include <QtQml>

/// Makes the views that stand for entities.
class InstantiateService : public SceneObject, public Singleton<InstantiateService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// Gives a card its view, at the deck.
    void InstantiateCard(GameEntity card);
    /// Binds the panel of the seat to it.
    void BindPlayerView(GameEntity seat);
};
