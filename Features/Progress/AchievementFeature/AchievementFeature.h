#pragma once

#include "Features/Contexts.h"

/// Grants each achievement once, stores it and pays for it.
struct AchievementFeature : Feature {
    AchievementFeature();
};

/// What earns each achievement. A condition asks every time it holds; what is granted already is dropped later.
class AchievementConditionsFeature : public Feature {
public:
    AchievementConditionsFeature();

private:
    /// These are earned when the counter reaches their `Target`.
    template <class Counter, int... Indices>
    void ByCount();
    /// This one is earned when the component is added and the test holds.
    template <class Event, int Index, class Test = typename Added<Event>::StillHolds>
    void When(Test test = {});
    /// This one is earned by owning so many such items.
    template <int Index, bool (*IsSuchAnItem)(CoreEntity)>
    void ByUnlocking();
    /// This one is earned by the player's cards of that sort, from all games.
    template <int Index, const char* const& Key, bool (*IsOfTheSort)(GameEntity)>
    void ByWinningCards();
};
