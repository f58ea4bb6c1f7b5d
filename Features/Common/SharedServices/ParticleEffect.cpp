/*
 * Moves the child items along ballistic paths. `Play` draws random values for each child once, and
 * `Update` then derives every position from the age of the effect, not from the previous frame, so
 * rounding errors don't add up.
 */
#include "Features/Common/SharedServices/ParticleEffect.h"

#include "Engine/Clock.h"

#include <cmath>
#include <QRandomGenerator>

/// Returns a random number from `least` to `most`. This doesn't use `Random`, because visual effects must not affect a match's sequence of
/// random numbers.
static double RandomBetween(double least, double most)
{
    return least + (most - least) * QRandomGenerator::global()->generateDouble();
}

void ParticleEffect::Play()
{
    _age = 0;
    _particles.clear();
    for (auto* item : childItems()) {
        const auto angle = qDegreesToRadians(Direction + RandomBetween(-Spread, Spread));
        const auto speed = Speed * RandomBetween(0.3, 1);
        // Y grows downwards, so 0 degrees gives (0, -speed), which is up, and 90 degrees gives
        // (speed, 0), which is right.
        const QPointF velocity(speed * std::sin(angle), -speed * std::cos(angle));
        const auto spin = RandomBetween(-360, 360);
        const auto life = Duration * RandomBetween(0.6, 1);
        _particles.push_back({item, velocity, spin, life});
        // Puts the item at its start before the effect becomes visible.
        MoveParticle(_particles.back());
    }
    setVisible(true);
}

void ParticleEffect::Update()
{
    _age += Clock::DeltaTime();
    for (const auto& particle : _particles)
        MoveParticle(particle);
    if (_age >= Duration)
        setVisible(false);
}

void ParticleEffect::MoveParticle(const Particle& particle) const
{
    auto* item = particle.Item;
    // The limit keeps the opacity at 0 once a life is over. At half of its life, a particle still
    // has an opacity of 0.75.
    const auto lived = std::min(_age / particle.Life, 1.0);
    const QPointF fallen(0, Gravity * _age * _age / 2);
    const auto middle = QPointF(width() - item->width(), height() - item->height()) / 2;
    item->setPosition(middle + particle.Speed * _age + fallen);
    item->setRotation(particle.Spin * _age);
    item->setOpacity(1 - lived * lived);
}
