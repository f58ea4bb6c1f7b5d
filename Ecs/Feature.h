#pragma once

#include "Ecs/Trigger.h"

namespace Ecs {

namespace Detail {

/// Determines the context of a trigger. If the trigger's first component can be in several contexts, uses the first of them.
template <class>
struct FirstContext;
template <class Tag, class... Tags, class... Traits>
struct FirstContext<Kind<In<Tag, Tags...>, Traits...>> {
    using Type = Tag;
};
template <template <class...> class Trigger, class First, class... Others>
struct FirstContext<Trigger<First, Others...>> : FirstContext<First> { };
template <class Component>
    requires requires { typename Component::Kind; }
struct FirstContext<Component> : FirstContext<typename Component::Kind> { };

/// The context of the entities that the system takes as parameters. For a system without parameters, the context of its trigger.
template <class Trigger, class System>
struct ContextOf : FirstContext<Trigger> { };
template <class Trigger, class Tag>
struct ContextOf<Trigger, void (*)(Entity<Tag>)> {
    using Type = Tag;
};
template <class Trigger, class Tag>
struct ContextOf<Trigger, void (*)(const std::vector<Entity<Tag>>&)> {
    using Type = Tag;
};

} // namespace Detail

/// An ordered list of systems. A system is a function. `Initialize`, `Execute` and `Cleanup` each run their systems in the order in which
/// the feature's constructor adds them.
class Feature {
public:
    explicit Feature(const char* name);
    Feature(Feature&&) noexcept;
    ~Feature();

    void Initialize() const;
    void Execute() const;
    void Cleanup() const;

    /// The names of the features that were added to this one, in order.
    const std::vector<std::string>& Children() const { return _children; }

protected:
    /// Runs the system once, in `Initialize`.
    template <auto System>
    void AtStart()
    {
        AddUnconditional(_atStart, System);
    }

    template <auto System>
    void EveryFrame()
    {
        AddUnconditional(_execute, System);
    }

    /// Runs the system in each frame in which `Trigger` has collected entities that pass the filter. The system takes one entity at a
    /// time, a vector of all of them, or nothing.
    ///
    /// The default filter depends on the trigger:
    ///
    /// - `Added`: accepts entities that still have one of the trigger's components.
    /// - `Removed`: accepts entities that lack one of the trigger's components.
    /// - Other triggers: accepts all entities.
    ///
    /// A custom filter is a function, or a function object without state, such as a lambda without captures.
    template <class Trigger, auto System, class Filter = typename Trigger::IsStillTrue>
    void React(Filter filter = {})
    {
        using Tag = typename Detail::ContextOf<Trigger, decltype(System)>::Type;
        using Passes = bool (*)(Entity<Tag>);
        Passes passes;
        if constexpr (std::is_pointer_v<Filter>)
            passes = filter;
        else
            passes = [](Entity<Tag> entity) -> bool { return Filter{}(entity); };
        Trigger::template Subscribe<Tag>(AddReactive<Tag>(passes, System));
    }

    /// Appends all systems of another feature.
    void Add(Feature child);

    /// Adds the systems that call the listeners of a context.
    template <class Tag>
    void AddEventSystems()
    {
        AddEventSystems(Detail::StoreOf<Tag>);
    }
    /// Adds the system that applies the traits `RemovedAfterFrame` and `DestroyedAfterFrame`.
    template <class Tag>
    void AddCleanupSystems()
    {
        AddCleanupSystems(Detail::StoreOf<Tag>);
    }

private:
    struct System {
        std::function<void()> Run;
        /// The system is skipped while this collector is empty. If the pointer is null, the system is never skipped.
        const Collector* ChangesToHandle = nullptr;
    };

    template <class Tag, class Act>
    [[gnu::noinline]] Subscription& AddReactive(bool (*passes)(Entity<Tag>), Act act)
    {
        const auto run = [act](const std::vector<Id>& found) {
            if constexpr (std::is_invocable_v<Act>)
                act();
            else if constexpr (std::is_invocable_v<Act, Entity<Tag>>)
                for (const auto entity : found)
                    act(Entity<Tag>(entity));
            else
                act(Entity<Tag>::FromIds(found));
        };
        return AddReactiveSystem([passes](Id entity) { return passes(Entity<Tag>(entity)); }, run);
    }

    Subscription& AddReactiveSystem(std::function<bool(Id)> passes, std::function<void(const std::vector<Id>&)> run);
    static void AddUnconditional(std::vector<System>& systems, void (*run)());
    void AddEventSystems(Store& store);
    void AddCleanupSystems(Store& store);

    std::string _name;
    std::vector<std::string> _children;
    std::vector<System> _atStart;
    std::vector<System> _execute;
    std::vector<System> _cleanup;
};

} // namespace Ecs
