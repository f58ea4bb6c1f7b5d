#pragma once

#include "Ecs/Context.h"

/// A trigger defines the component changes that make a system run: `Added<Turn>`, `Removed<Turn>` or `Changed<Turn>`. Replacing a
/// component counts as adding it. A trigger with several components reacts to changes to any of them. Listeners use `Added` and `Removed`
/// with a single component.
namespace Ecs {

/// Collects the entities whose changes trigger a system. `Follow` adds a feed, that is, the additions or removals of one component.
class Subscription {
public:
    Subscription() = default;
    Subscription(const Subscription&) = delete;
    ~Subscription();

    void Follow(Feed& feed);

    Collector ChangedEntities;

private:
    std::vector<Feed*> _feeds;
};

template <class... Components>
struct Added {
    template <class Tag>
    static void Subscribe(Subscription& subscription)
    {
        (subscription.Follow(Detail::PoolOf<Tag, Components>.Added), ...);
    }

    struct IsStillTrue {
        template <class Tag>
        bool operator()(Entity<Tag> entity) const
        {
            return (entity.template Has<Components>() || ...);
        }
    };

    template <class Tag>
    static Feed& FeedOf()
    {
        static_assert(sizeof...(Components) == 1);
        static_assert((Detail::TraitsOf<Tag, Components>().HasAddedEvent && ...), "the component's kind names no such event");
        return (Detail::PoolOf<Tag, Components>.Added, ...);
    }
};

template <class... Components>
struct Removed {
    template <class Tag>
    static void Subscribe(Subscription& subscription)
    {
        (subscription.Follow(Detail::PoolOf<Tag, Components>.Removed), ...);
    }

    struct IsStillTrue {
        template <class Tag>
        bool operator()(Entity<Tag> entity) const
        {
            return !(entity.template Has<Components>() && ...);
        }
    };

    template <class Tag>
    static Feed& FeedOf()
    {
        static_assert(sizeof...(Components) == 1);
        static_assert((Detail::TraitsOf<Tag, Components>().HasRemovedEvent && ...), "the component's kind names no such event");
        return (Detail::PoolOf<Tag, Components>.Removed, ...);
    }
};

/// A filter that passes all collected entities, including destroyed ones.
struct Unfiltered {
    template <class Tag>
    bool operator()(Entity<Tag>) const
    {
        return true;
    }
};

template <class... Triggers>
struct AnyOf {
    template <class Tag>
    static void Subscribe(Subscription& subscription)
    {
        (Triggers::template Subscribe<Tag>(subscription), ...);
    }

    using IsStillTrue = Unfiltered;
};

template <class... Components>
using Changed = AnyOf<Added<Components...>, Removed<Components...>>;

/// A filter that passes entities with all of these components.
template <class... Components>
constexpr auto Holding = [](auto entity) { return (entity.template Has<Components>() && ...); };

} // namespace Ecs
