#pragma once

#include "Features/Contexts.h"

/// The features of these names, in this order.
class FeatureList : public Feature {
protected:
    FeatureList(const char* name, const std::vector<std::string_view>& children);
};

/// The root of all systems. Its order decides results: a system sees in the same frame what earlier
/// ones did, and what later ones did in the next. Rules come before rewards, events and cleanup last.
class AllFeature : public FeatureList {
public:
    AllFeature();

    /// A feature takes its place in the order of AllFeature.cpp with one line in its own file:
    ///     static const AllFeature::Registration<TimerFeature> registration;
    template <class Member>
    struct Registration {
        Registration()
        {
            Register(Ecs::NameOf<Member>(), []() -> Feature { return Member(); });
        }
    };

private:
    static void Register(std::string_view name, Feature (*create)());
};
