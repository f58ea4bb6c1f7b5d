#pragma once

#include "Ecs/Context.h"

/// What a system reacts to and a listener listens to: `Added<Turn>`, `Removed<Turn>`, `Changed<Turn>`.
/// Replacing counts as adding. Several components in one trigger mean any of them.
namespace Ecs {

/// Keeps a collector at the components that feed it.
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

/// Lets every gathered entity through, those destroyed since too.
struct Unfiltered {
    template <class Tag>
    bool operator()(Entity<Tag>) const
    {
        return true;
    }
};

/// Any of several triggers.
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

/// A filter: the entity has all of these.
template <class... Components>
constexpr auto Holding = [](auto entity) { return (entity.template Has<Components>() && ...); };

} // namespace Ecs
