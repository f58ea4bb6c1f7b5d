#pragma once

#include "Features/Contexts.h"

/// Runs the registered features whose names are in `children`, in that order.
class FeatureList : public Feature {
protected:
    FeatureList(const char* name, const std::vector<std::string_view>& children);
};

/// Contains all features, and runs their systems in a fixed order. A system sees the changes of earlier systems in the same frame, and
/// those of later systems in the next frame. Most rules of the games come before the rewards. At the end, the listeners are called, and
/// components that exist for only one frame are removed. A system therefore never sees such a component if a later system has created it.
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
