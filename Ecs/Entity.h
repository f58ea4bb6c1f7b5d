#pragma once

#include "Ecs/Component.h"
#include "Ecs/Store.h"

#include <utility>

namespace Ecs {

namespace Detail {

template <class Tag>
constinit inline Store StoreOf;

template <class Component>
void Delete(void* value)
{
    delete static_cast<Component*>(value);
}

template <class Tag, class Component>
constexpr Pool::Traits TraitsOf()
{
    static_assert(Component::Kind::template IsIn<Tag>, "the component belongs to another context");
    return {
        .HasAddedEvent = HasTrait<Component, AnyEvent> || HasTrait<Component, EntityEvent>,
        .HasRemovedEvent = HasTrait<Component, AnyRemovedEvent> || HasTrait<Component, EntityRemovedEvent>,
        .RemovedAfterFrame = HasTrait<Component, RemovedAfterFrame>,
        .DestroyedAfterFrame = HasTrait<Component, DestroyedAfterFrame>,
    };
}

/// Creates the pool that stores all components of one type in a context. Called when the program starts. Pools are never destroyed, so
/// that other static objects can still use them while the program exits.
Pool& NewPool(Store& store, const char* signature, Pool::Traits traits, void (*deleteValue)(void*));

template <class Tag, class Component>
inline Pool& PoolOf = NewPool(StoreOf<Tag>, SignatureOf<Component>(), TraitsOf<Tag, Component>(), Delete<Component>);

} // namespace Detail

/// A safe handle to an entity. If the entity has been destroyed, the handle finds no components and changes nothing.
template <class Tag>
class Entity {
public:
    Entity() = default;
    explicit Entity(Id id) : _id(id) { }

    static std::vector<Entity> FromIds(const std::vector<Id>& ids) { return std::vector<Entity>(ids.begin(), ids.end()); }

    bool IsAlive() const { return Detail::StoreOf<Tag>.IsAlive(_id); }
    explicit operator bool() const { return IsAlive(); }

    template <class Component>
    const Component* Find() const
    {
        return static_cast<const Component*>(Detail::PoolOf<Tag, Component>.Find(_id));
    }
    template <class Component>
    bool Has() const
    {
        return Detail::PoolOf<Tag, Component>.Find(_id);
    }
    template <class Flag>
    bool Is() const
    {
        static_assert(IsFlag<Flag>, "ask Has for a component with fields");
        return Detail::PoolOf<Tag, Flag>.Find(_id);
    }
    /// Returns the component, which must exist. Use `Find` if it may be missing.
    template <class Component>
    const Component& Get() const
    {
        if (const auto* component = Find<Component>())
            return *component;
        Detail::PoolOf<Tag, Component>.ReportMissing();
        static const Component none{};
        return none;
    }

    template <class Component, class... Fields>
    Entity Add(Fields&&... fields) const
    {
        if (Has<Component>())
            Detail::PoolOf<Tag, Component>.ReportAddedTwice();
        return Put(Component{std::forward<Fields>(fields)...});
    }
    template <class Component, class... Fields>
    Entity Replace(Fields&&... fields) const
    {
        return Put(Component{std::forward<Fields>(fields)...});
    }
    template <class Component>
    Entity Remove() const
    {
        Detail::PoolOf<Tag, Component>.Remove(_id);
        return *this;
    }
    template <class Flag>
    Entity Set(bool value = true) const
    {
        if (!value)
            return Remove<Flag>();
        return Is<Flag>() ? *this : Put(Flag{});
    }

    void Destroy() const { Detail::StoreOf<Tag>.Destroy(_id); }

    /// Older entities sort first.
    friend std::strong_ordering operator<=>(Entity, Entity) = default;

    Id GetId() const { return _id; }

private:
    template <class Component>
    Entity Put(Component value) const
    {
        auto& pool = Detail::PoolOf<Tag, Component>;
        if (auto* existing = static_cast<Component*>(pool.Find(_id))) {
            *existing = std::move(value);
            pool.CollectAsAdded(_id);
        } else if (IsAlive()) {
            pool.Insert(_id, new Component(std::move(value)));
        }
        return *this;
    }

    Id _id;
};

} // namespace Ecs

template <class Tag>
struct std::hash<Ecs::Entity<Tag>> {
    std::size_t operator()(Ecs::Entity<Tag> entity) const { return entity.GetId().Serial; }
};
