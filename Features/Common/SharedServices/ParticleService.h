#pragma once

#include "Engine/Placement.h"
#include "Features/Common/SharedServices/ParticleEffect.h"

/// Plays the visual effects that it contains. Each one is identified by its `objectName`.
class ParticleService : public SceneObject, public Singleton<ParticleService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Plays the effect over the centre of `place`, or at its previous position if `place` is null. Ignores unknown names.
    Q_INVOKABLE void Play(const QString& name, const QQuickItem* place = nullptr) const
    {
        auto* effect = findChild<ParticleEffect*>(name, Qt::FindDirectChildrenOnly);
        if (!effect)
            return;
        Placement::CenterOver(effect, place);
        effect->Play();
    }
    /// Shows a burst of confetti and plays a fireworks sound.
    static void Celebrate();
};
