#pragma once

#include "Ecs/Component.h"

#include <compare>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <utility>

namespace Ecs {

template <class Tag>
class Context;
template <class Tag>
class Collector;

/// A checked handle: it may outlive its entity, and then finds no components and changes nothing.
template <class Tag>
class Entity {
public:
    Entity() = default;

    bool IsAlive() const;
    explicit operator bool() const { return IsAlive(); }

    template <class Component>
    bool Has() const;
    template <class Flag>
    bool Is() const;
    /// The component must be there; `Find` gives null instead.
    template <class Component>
    const Component& Get() const;
    template <class Component>
    const Component* Find() const;

    template <class Component, class... Fields>
    Entity Add(Fields&&... fields) const;
    template <class Component, class... Fields>
    Entity Replace(Fields&&... fields) const;
    template <class Component>
    Entity Remove() const;
    template <class Flag>
    Entity Set(bool value = true) const;

    void Destroy() const;

    /// Older entities come first.
    friend std::strong_ordering operator<=>(Entity a, Entity b) { return a._serial <=> b._serial; }
    friend bool operator==(Entity a, Entity b) { return a._serial == b._serial; }

    std::size_t Hash() const { return std::hash<std::uint64_t>{}(_serial); }

private:
    friend class Context<Tag>;
    friend class Collector<Tag>;
    Entity(std::uint32_t slot, std::uint64_t serial) : _serial(serial), _slot(slot) {}

    std::uint64_t _serial = 0;
    std::uint32_t _slot = 0;
};

} // namespace Ecs

template <class Tag>
struct std::hash<Ecs::Entity<Tag>> {
    std::size_t operator()(Ecs::Entity<Tag> entity) const { return entity.Hash(); }
};
