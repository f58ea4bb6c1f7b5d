#pragma once

#include "Features/Contexts.h"

/// The root of all systems. Its order decides results: a system sees in the same frame what earlier
/// ones did, and what later ones did in the next. Rules come before rewards, events and cleanup last.
class AllFeature : public Feature {
public:
    AllFeature();

    /// Every feature by name, in the order in which they run. Those not built yet are passed over.
    static const std::vector<std::string_view> Order;

    /// A feature takes its place in the order with one line in its own file:
    ///     static const AllFeature::Place<TimerFeature> place;
    template <class Member>
    struct Place {
        Place()
        {
            Enter(Ecs::NameOf<Member>(), []() -> Feature { return Member(); });
        }
    };

private:
    static void Enter(std::string_view name, Feature (*make)());
};
