#pragma once

#include "Ecs/Context.h"

#include <tuple>

/// What a system reacts to and a listener listens to: `Added<Turn>`, `Removed<Turn>`, `Changed<Turn>`.
/// Replacing counts as adding. Several components in one trigger mean any of them.
namespace Ecs {

/// Keeps a collector at the components that feed it.
template <class Tag>
class Subscription {
public:
    using Feeds = std::vector<std::vector<Collector<Tag>*>*>;

    explicit Subscription(Feeds feeds) : _feeds(std::move(feeds))
    {
        for (auto* feed : _feeds)
            feed->push_back(&Gathered);
    }
    Subscription(const Subscription&) = delete;
    ~Subscription()
    {
        for (auto* feed : _feeds)
            std::erase(*feed, &Gathered);
    }

    Collector<Tag> Gathered;

private:
    Feeds _feeds;
};

namespace Detail {

template <class Tag, class Handler>
Listener Register(std::vector<typename AnyPool<Tag>::Registration>& listeners, std::optional<Entity<Tag>> only, Handler handler)
{
    auto callback = std::make_shared<typename AnyPool<Tag>::Callback>();
    if constexpr (std::is_invocable_v<Handler, Entity<Tag>>)
        *callback = std::move(handler);
    else
        *callback = [handler = std::move(handler)](Entity<Tag>) { handler(); };
    listeners.push_back({only, callback});
    return callback;
}

} // namespace Detail

template <class... Components>
struct Added {
    template <class Tag>
    static typename Subscription<Tag>::Feeds Feeds()
    {
        return {&Context<Tag>::template PoolOf<Components>().OnAdded...};
    }

    struct StillHolds {
        template <class Tag>
        bool operator()(Entity<Tag> entity) const
        {
            return (entity.template Has<Components>() || ...);
        }
    };

    template <class Tag, class ForAny, class ForOne, class Handler>
    static Listener Listen(std::optional<Entity<Tag>> only, Handler handler)
    {
        static_assert(sizeof...(Components) == 1);
        static_assert((HasTrait<Components, ForAny> || ...) || (HasTrait<Components, ForOne> || ...),
            "the component's kind names no such event");
        return (Detail::Register<Tag>(Context<Tag>::template PoolOf<Components>().AddedListeners, only, handler), ...);
    }
};

template <class... Components>
struct Removed {
    template <class Tag>
    static typename Subscription<Tag>::Feeds Feeds()
    {
        return {&Context<Tag>::template PoolOf<Components>().OnRemoved...};
    }

    struct StillHolds {
        template <class Tag>
        bool operator()(Entity<Tag> entity) const
        {
            return !(entity.template Has<Components>() && ...);
        }
    };

    template <class Tag, class ForAny, class ForOne, class Handler>
    static Listener Listen(std::optional<Entity<Tag>> only, Handler handler)
    {
        static_assert(sizeof...(Components) == 1);
        static_assert((HasTrait<Components, ForAny> || ...) || (HasTrait<Components, ForOne> || ...),
            "the component's kind names no such event");
        return (Detail::Register<Tag>(Context<Tag>::template PoolOf<Components>().RemovedListeners, only, handler), ...);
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
    static typename Subscription<Tag>::Feeds Feeds()
    {
        typename Subscription<Tag>::Feeds all;
        for (const auto& feeds : {Triggers::template Feeds<Tag>()...})
            all.insert(all.end(), feeds.begin(), feeds.end());
        return all;
    }

    using StillHolds = Unfiltered;
};

template <class... Components>
using Changed = AnyOf<Added<Components...>, Removed<Components...>>;

/// A filter: the entity has all of these.
template <class... Components>
constexpr auto Holding = [](auto entity) { return (entity.template Has<Components>() && ...); };

} // namespace Ecs
