#pragma once

#include "Features/Contexts.h"

/// Runs the registered features whose names are in `children`, in that order.
class FeatureList : public Feature {
protected:
    FeatureList(const char* name, const std::vector<std::string_view>& children);
};

/// Contains all features, and runs their systems in a fixed order. A system sees the changes of earlier systems in the same frame, and the
/// changes of later systems in the next frame.
///
/// One-frame components are removed at the end of the frame, after the listeners have been called. A system therefore doesn't normally see
/// the one-frame components of later systems.
class AllFeature : public FeatureList {
public:
    AllFeature();

    /// Registers a feature. First add its name to a list in AllFeature.cpp, which determines the order of the features. Then add this line
    /// to the feature's own file:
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
