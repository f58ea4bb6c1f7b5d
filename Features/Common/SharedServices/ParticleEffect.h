#pragma once

#include "Engine/SceneObject.h"

/// An effect that throws its child items out from its centre. They rotate, fall and fade out. The effect is hidden while it isn't playing.
class ParticleEffect : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float speed MEMBER Speed)
    Q_PROPERTY(float direction MEMBER Direction)
    Q_PROPERTY(float spread MEMBER Spread)
    Q_PROPERTY(float gravity MEMBER Gravity)
    Q_PROPERTY(float duration MEMBER Duration)

public:
    Q_INVOKABLE void Play();

    /// The initial speed of the fastest particles, in scene units per second.
    float Speed = 900;
    /// The average direction in degrees, clockwise from straight up. `Spread` is the largest deviation to each side.
    float Direction = 0;
    float Spread = 180;
    float Gravity = 1400;
    float Duration = 1;

protected:
    void Awake() override { setVisible(false); }
    void Update() override;

private:
    struct Particle {
        QQuickItem* Item;
        QPointF Speed;
        /// In degrees per second.
        double Spin;
        /// In seconds, at most the `Duration` of the effect.
        double Life;
    };

    void MoveParticle(const Particle& particle) const;

    std::vector<Particle> _particles;
    double _age = 0;
};
