#pragma once

#include "Ecs/Trigger.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Ecs {

/// An ordered list of systems. A system is a function; the constructor of a feature lists its systems
/// in the order in which they run and so is the feature's table of contents.
class Feature {
public:
    explicit Feature(std::string name) : _name(std::move(name)) {}
    Feature(Feature&&) = default;

    void Initialize() const;
    void Execute() const;
    void Cleanup() const;

    const std::string& Name() const { return _name; }
    /// The names of the features added here, in order.
    const std::vector<std::string>& Children() const { return _children; }

protected:
    /// Runs once, before the first frame.
    template <auto System>
    void AtStart();

    template <auto System>
    void EveryFrame();

    /// Runs in the frames in which `Trigger` gathered entities that pass the filter. The system takes
    /// one entity, or all of them as a vector, or nothing. Without a filter of its own it sees the
    /// entities that are still as the trigger found them; `Unfiltered` also gives it destroyed ones.
    template <class Trigger, auto System, class Filter = typename Trigger::StillHolds>
    void React(Filter filter = {});

    /// Appends all systems of another feature.
    void Add(Feature child);

    /// What tells the listeners of a context, and what ends its one-frame components.
    template <class Tag>
    void AddEventSystems();
    template <class Tag>
    void AddCleanupSystems();

private:
    struct System {
        std::string_view Name;
        std::function<void()> Run;
        /// Without it the system always has work.
        std::function<bool()> HasWork;
    };

    template <class Tag, class Run>
    void AddReactive(std::string_view name, std::shared_ptr<Subscription<Tag>> trigger, Run run);

    std::string _name;
    std::vector<std::string> _children;
    std::vector<System> _atStart;
    std::vector<System> _execute;
    std::vector<System> _cleanup;
};

} // namespace Ecs

#include "Ecs/Feature.inl"
