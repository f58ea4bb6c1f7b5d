#pragma once

#include "Engine/SceneObject.h"

/// A burst: the pictures inside fly out of its middle, turn, fall and fade. It is hidden, and costs nothing,
/// until it is played.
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

    /// Of the fastest, in lengths a second.
    float Speed = 900;
    /// In degrees from straight up, and how far to each side of that they go.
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
        /// Degrees a second.
        double Spin;
        /// Seconds; the longest lives as long as the effect.
        double Life;
    };

    void MoveParticle(const Particle& particle) const;

    std::vector<Particle> _particles;
    double _age = 0;
};
