#pragma once

#include "Ecs/Entity.h"

#include <algorithm>
#include <cstdio>
#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Ecs {

/// Told of a programming fault, such as reading a component that isn't there.
inline std::function<void(const std::string&)> OnFault
    = [](const std::string& what) { std::fprintf(stderr, "Ecs: %s\n", what.c_str()); };

/// Keeps a listener registered for as long as it lives.
using Listener = std::shared_ptr<void>;

/// Gathers each entity once, in the order of the changes, those destroyed since included.
template <class Tag>
class Collector {
public:
    void Collect(Entity<Tag> entity)
    {
        if (entity._slot >= _gathered.size())
            _gathered.resize(entity._slot + 1);
        if (_gathered[entity._slot] == entity)
            return;
        _gathered[entity._slot] = entity;
        _entities.push_back(entity);
    }

    bool IsEmpty() const { return _entities.empty(); }

    std::vector<Entity<Tag>> Take()
    {
        for (const auto entity : _entities)
            _gathered[entity._slot] = {};
        return std::exchange(_entities, {});
    }

private:
    std::vector<Entity<Tag>> _entities;
    /// By slot, so that each is gathered once.
    std::vector<Entity<Tag>> _gathered;
};

/// What every pool of components has, whatever its type.
template <class Tag>
class AnyPool {
public:
    explicit AnyPool(std::string_view name) : Name(name) { All().push_back(this); }
    AnyPool(const AnyPool&) = delete;
    virtual ~AnyPool() = default;

    virtual void RemoveFrom(Entity<Tag> entity) = 0;

    /// The pools of all components of the program, in the order of their names.
    static std::vector<AnyPool*>& All()
    {
        static std::vector<AnyPool*> pools;
        return pools;
    }
    static void Sort()
    {
        std::ranges::sort(All(), {}, &AnyPool::Name);
    }

    const std::string_view Name;
    bool TellsAdded = false;
    bool TellsRemoved = false;
    bool RemovedAfterFrame = false;
    bool DestroyedAfterFrame = false;

    /// The entities that have the component, oldest first.
    std::vector<Entity<Tag>> Holders;
    std::vector<Collector<Tag>*> OnAdded;
    std::vector<Collector<Tag>*> OnRemoved;

    using Callback = std::function<void(Entity<Tag>)>;
    struct Registration {
        std::optional<Entity<Tag>> Only;
        std::weak_ptr<Callback> Call;
    };
    std::vector<Registration> AddedListeners;
    std::vector<Registration> RemovedListeners;
};

template <class Tag, class Component>
class Pool final : public AnyPool<Tag> {
public:
    Pool() : AnyPool<Tag>(NameOf<Component>())
    {
        static_assert(Component::Kind::template IsIn<Tag>, "the component belongs to another context");
        this->TellsAdded = HasTrait<Component, AnyEvent> || HasTrait<Component, EntityEvent>;
        this->TellsRemoved = HasTrait<Component, AnyRemovedEvent> || HasTrait<Component, EntityRemovedEvent>;
        this->RemovedAfterFrame = HasTrait<Component, Ecs::RemovedAfterFrame>;
        this->DestroyedAfterFrame = HasTrait<Component, Ecs::DestroyedAfterFrame>;
    }

    void RemoveFrom(Entity<Tag> entity) override { Context<Tag>::template Remove<Component>(entity); }

    /// By the entity's slot; the addresses stay.
    std::deque<std::optional<Component>> Values;
};

/// The entities of one kind of state. There is one context of each tag, shared by the whole program.
template <class Tag>
class Context {
public:
    using EntityType = Entity<Tag>;

    EntityType Create() const
    {
        auto& places = Places();
        if (Free().empty()) {
            places.push_back(0);
            Free().push_back(static_cast<std::uint32_t>(places.size() - 1));
        }
        const auto slot = Free().back();
        Free().pop_back();
        places[slot] = ++Serial();
        return {slot, places[slot]};
    }

    /// A new entity with this component, as requests and events are made.
    template <class Component, class... Fields>
    EntityType Create(Fields&&... fields) const
    {
        return Create().template Add<Component>(std::forward<Fields>(fields)...);
    }

    /// The entities that have all of these components, oldest first.
    template <class First, class... Others>
    std::vector<EntityType> All() const
    {
        auto* rarest = &PoolOf<First>().Holders;
        ((PoolOf<Others>().Holders.size() < rarest->size() ? void(rarest = &PoolOf<Others>().Holders) : void()), ...);
        std::vector<EntityType> found;
        for (const auto entity : *rarest)
            if (entity.template Has<First>() && (entity.template Has<Others>() && ...))
                found.push_back(entity);
        return found;
    }

    template <class Component>
    std::size_t Count() const
    {
        return PoolOf<Component>().Holders.size();
    }

    // Unique components, wherever they sit.

    template <class Component>
    EntityType Holder() const
    {
        static_assert(HasTrait<Component, Unique>, "only unique components have one holder");
        const auto& holders = PoolOf<Component>().Holders;
        return holders.empty() ? EntityType{} : holders.front();
    }
    template <class Component>
    bool Has() const
    {
        return Holder<Component>().IsAlive();
    }
    template <class Flag>
    bool Is() const
    {
        return Holder<Flag>().template Is<Flag>();
    }
    template <class Component>
    const Component& Get() const
    {
        return Holder<Component>().template Get<Component>();
    }
    template <class Component>
    const Component* Find() const
    {
        return Holder<Component>().template Find<Component>();
    }
    template <class Component, class... Fields>
    EntityType Replace(Fields&&... fields) const
    {
        const auto holder = Holder<Component>();
        return (holder ? holder : Create()).template Replace<Component>(std::forward<Fields>(fields)...);
    }
    /// Setting creates an entity for the flag if none has it; clearing destroys the entity that has it.
    template <class Flag>
    void Set(bool value = true) const
    {
        const auto holder = Holder<Flag>();
        if (value && !holder)
            Create<Flag>();
        else if (!value)
            holder.Destroy();
    }
    /// Destroys the entity that has the component.
    template <class Component>
    void Remove() const
    {
        Holder<Component>().Destroy();
    }

    /// Calls `handler` with each entity whose component was added, replaced or (with `Removed`) removed.
    template <class Change, class Handler>
    [[nodiscard]] Listener Listen(Handler handler) const
    {
        return Change::template Listen<Tag, AnyEvent, AnyRemovedEvent>(std::nullopt, std::move(handler));
    }
    /// The same for one entity only.
    template <class Change, class Handler>
    [[nodiscard]] Listener Listen(EntityType only, Handler handler) const
    {
        return Change::template Listen<Tag, EntityEvent, EntityRemovedEvent>(only, std::move(handler));
    }

    /// Destroys everything, as for a fresh start.
    void Clear() const
    {
        for (std::uint32_t slot = 0; slot < Places().size(); ++slot)
            if (Places()[slot] != 0)
                EntityType(slot, Places()[slot]).Destroy();
    }

    template <class Component>
    static Pool<Tag, Component>& PoolOf()
    {
        return _pool<Component>;
    }

private:
    friend class Entity<Tag>;
    template <class, class>
    friend class Pool;

    static bool IsAlive(EntityType entity)
    {
        return entity._slot < Places().size() && entity._serial != 0 && Places()[entity._slot] == entity._serial;
    }

    template <class Component>
    static Component* Find(EntityType entity)
    {
        auto& values = PoolOf<Component>().Values;
        if (!IsAlive(entity) || entity._slot >= values.size() || !values[entity._slot])
            return nullptr;
        return &*values[entity._slot];
    }

    template <class Component>
    static void Replace(EntityType entity, Component value)
    {
        if (!IsAlive(entity))
            return;
        auto& pool = PoolOf<Component>();
        if (entity._slot >= pool.Values.size())
            pool.Values.resize(entity._slot + 1);
        auto& place = pool.Values[entity._slot];
        if (!place)
            pool.Holders.insert(std::ranges::upper_bound(pool.Holders, entity), entity);
        place = std::move(value);
        for (auto* collector : pool.OnAdded)
            collector->Collect(entity);
    }

    template <class Component>
    static void Remove(EntityType entity)
    {
        if (!Find<Component>(entity))
            return;
        auto& pool = PoolOf<Component>();
        pool.Values[entity._slot].reset();
        pool.Holders.erase(std::ranges::lower_bound(pool.Holders, entity));
        for (auto* collector : pool.OnRemoved)
            collector->Collect(entity);
    }

    static void Destroy(EntityType entity)
    {
        if (!IsAlive(entity))
            return;
        for (auto* pool : AnyPool<Tag>::All())
            if (!pool->Holders.empty())
                pool->RemoveFrom(entity);
        Places()[entity._slot] = 0;
        Free().push_back(entity._slot);
    }

    /// The serial number of the entity in each slot, 0 in a free one.
    static std::vector<std::uint64_t>& Places()
    {
        static std::vector<std::uint64_t> places;
        return places;
    }
    static std::vector<std::uint32_t>& Free()
    {
        static std::vector<std::uint32_t> free;
        return free;
    }
    static std::uint64_t& Serial()
    {
        static std::uint64_t serial = 0;
        return serial;
    }

    template <class Component>
    static inline Pool<Tag, Component> _pool;
};

template <class Tag>
bool Entity<Tag>::IsAlive() const
{
    return Context<Tag>::IsAlive(*this);
}

template <class Tag>
template <class Component>
const Component* Entity<Tag>::Find() const
{
    return Context<Tag>::template Find<Component>(*this);
}

template <class Tag>
template <class Component>
bool Entity<Tag>::Has() const
{
    return Find<Component>() != nullptr;
}

template <class Tag>
template <class Flag>
bool Entity<Tag>::Is() const
{
    static_assert(IsFlag<Flag>, "ask Has for a component with fields");
    return Find<Flag>() != nullptr;
}

template <class Tag>
template <class Component>
const Component& Entity<Tag>::Get() const
{
    if (const auto* component = Find<Component>())
        return *component;
    OnFault("no " + std::string(NameOf<Component>()) + " to read");
    static const Component none{};
    return none;
}

template <class Tag>
template <class Component, class... Fields>
Entity<Tag> Entity<Tag>::Add(Fields&&... fields) const
{
    if (Has<Component>())
        OnFault(std::string(NameOf<Component>()) + " added twice");
    return Replace<Component>(std::forward<Fields>(fields)...);
}

template <class Tag>
template <class Component, class... Fields>
Entity<Tag> Entity<Tag>::Replace(Fields&&... fields) const
{
    Context<Tag>::template Replace<Component>(*this, Component{std::forward<Fields>(fields)...});
    return *this;
}

template <class Tag>
template <class Component>
Entity<Tag> Entity<Tag>::Remove() const
{
    Context<Tag>::template Remove<Component>(*this);
    return *this;
}

template <class Tag>
template <class Flag>
Entity<Tag> Entity<Tag>::Set(bool value) const
{
    static_assert(IsFlag<Flag>, "replace a component with fields");
    if (!value)
        return Remove<Flag>();
    return Is<Flag>() ? *this : Add<Flag>();
}

template <class Tag>
void Entity<Tag>::Destroy() const
{
    Context<Tag>::Destroy(*this);
}

} // namespace Ecs
