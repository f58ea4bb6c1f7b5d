#include "Features/Common/SharedServices/ParticleEffect.h"

#include "Engine/Clock.h"

#include <cmath>
#include <QRandomGenerator>

/// From `least` to `most`. Pictures have a chance of their own: that of the game must not depend on them.
static double Between(double least, double most)
{
    return least + (most - least) * QRandomGenerator::global()->generateDouble();
}

void ParticleEffect::Play()
{
    _age = 0;
    _particles.clear();
    for (auto* item : childItems()) {
        const auto angle = qDegreesToRadians(Direction + Between(-Spread, Spread));
        const auto speed = Speed * Between(0.3, 1);
        _particles.push_back({item, {speed * std::sin(angle), -speed * std::cos(angle)}, Between(-360, 360), Duration * Between(0.6, 1)});
        Place(_particles.back());
    }
    setVisible(true);
}

void ParticleEffect::Update()
{
    _age += Clock::DeltaTime();
    for (const auto& particle : _particles)
        Place(particle);
    if (_age >= Duration)
        setVisible(false);
}

void ParticleEffect::Place(const Particle& particle) const
{
    auto* item = particle.Item;
    const auto lived = std::min(_age / particle.Life, 1.0);
    const QPointF fallen(0, Gravity * _age * _age / 2);
    const QPointF middle(width() - item->width(), height() - item->height());
    item->setPosition(middle / 2 + particle.Speed * _age + fallen);
    item->setRotation(particle.Spin * _age);
    item->setOpacity(1 - lived * lived);
}
