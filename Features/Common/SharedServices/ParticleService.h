#pragma once

#include "Engine/Placement.h"
#include "Features/Common/SharedServices/ParticleEffect.h"

/// The effects of the game are what stands inside, each known by its `objectName`.
class ParticleService : public SceneObject, public Singleton<ParticleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Over the middle of `place`, else where it was last. An unknown name does nothing.
    Q_INVOKABLE void Play(const QString& name, const QQuickItem* place = nullptr) const
    {
        auto* effect = findChild<ParticleEffect*>(name, Qt::FindDirectChildrenOnly);
        if (!effect)
            return;
        Placement::CenterOver(effect, place);
        effect->Play();
    }
    /// Fireworks and confetti.
    static void Celebrate();
};
