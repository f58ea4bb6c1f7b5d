#pragma once

#include "Features/Contexts.h"

/// Runs the registered features whose names are in `children`, in that order.
class FeatureList : public Feature {
protected:
    FeatureList(const char* name, const std::vector<std::string_view>& children);
};

/// The root of all systems. Their order matters: a system sees the changes of earlier systems in the same frame, and those of later
/// systems in the next frame. Most rules of the games come before the rewards. Events and cleanup are last.
class AllFeature : public FeatureList {
public:
    AllFeature();

    /// Registers a feature, which then runs at its position in the list in AllFeature.cpp. To register a feature, add one line to its own
    /// file:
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
