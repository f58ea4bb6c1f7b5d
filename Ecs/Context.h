#pragma once

#include "Ecs/Entity.h"

namespace Ecs {

/// A set of entities, such as those of the current match. There is one context for each tag, shared by the whole program.
template <class Tag>
class Context {
public:
    using EntityType = Entity<Tag>;

    EntityType Create() const { return EntityType(Detail::StoreOf<Tag>.Create()); }

    /// Creates an entity with this component. Requests and events are usually created this way.
    template <class Component, class... Fields>
    EntityType Create(Fields&&... fields) const
    {
        return Create().template Replace<Component>(std::forward<Fields>(fields)...);
    }

    /// Returns the entities that have all of these components, oldest first.
    template <class... Components>
    std::vector<EntityType> All() const
    {
        return EntityType::FromIds(Store::HoldersOf({&Detail::PoolOf<Tag, Components>...}));
    }

    template <class Component>
    std::size_t Count() const
    {
        return Detail::PoolOf<Tag, Component>.Holders.size();
    }

    // The functions from here to `Destroy` require a component with the trait `Unique`. `Destroy` destroys the entity that has the
    // component, not just the component.

    template <class Component>
    EntityType Holder() const
    {
        static_assert(HasTrait<Component, Unique>, "only unique components have one holder");
        return EntityType(Detail::PoolOf<Tag, Component>.FirstHolder());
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
    /// If `value` is true, makes sure that an entity with the flag exists. If it is false, destroys the entity that has the flag.
    template <class Flag>
    void Set(bool value = true) const
    {
        const auto holder = Holder<Flag>();
        if (value && !holder)
            Create<Flag>();
        else if (!value)
            holder.Destroy();
    }
    template <class Component>
    void Destroy() const
    {
        Holder<Component>().Destroy();
    }

    /// Calls `handler` at the end of the frame for each changed entity. The handler takes the entity or nothing. `Change` is
    /// `Added<Component>`, which includes replacements, or `Removed<Component>`.
    template <class Change, class Handler>
    [[nodiscard]] Listener Listen(Handler handler) const
    {
        return Change::template FeedOf<Tag>().Listen(nullptr, ToCallback(std::move(handler)));
    }
    /// Like the function above, but only for changes to a single entity.
    template <class Change, class Handler>
    [[nodiscard]] Listener Listen(EntityType only, Handler handler) const
    {
        const auto id = only.GetId();
        return Change::template FeedOf<Tag>().Listen(&id, ToCallback(std::move(handler)));
    }

    /// Calls the listeners of `Added<Component>` now instead of at the end of the frame.
    template <class Component>
    void RunListenersNow() const
    {
        Detail::PoolOf<Tag, Component>.CallAddedListeners();
    }

    void Clear() const { Detail::StoreOf<Tag>.Clear(); }

    const std::vector<Pool*>& Pools() const { return Detail::StoreOf<Tag>.Pools; }

private:
    template <class Handler>
    static std::function<void(Id)> ToCallback(Handler handler)
    {
        if constexpr (std::is_invocable_v<Handler, EntityType>)
            return [handler = std::move(handler)](Id entity) mutable { handler(EntityType(entity)); };
        else
            return [handler = std::move(handler)](Id) mutable { handler(); };
    }
};

} // namespace Ecs
