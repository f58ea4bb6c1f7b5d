/*
 * Runs lists of closures, skipping those whose collector holds no changes. Pools write changed
 * entities into collectors through `Feed::Triggers`, and a system takes them out when its turn
 * comes. Adding a feature to another moves its closures to the end of the parent's lists, so the
 * order of the `Add` calls decides the order of execution.
 */
#include "Ecs/Feature.h"

#include <algorithm>
#include <iterator>

namespace Ecs {

namespace {

void RunAll(const auto& systems)
{
    for (const auto& system : systems) {
        // Evaluated right before the system's turn, so a system also handles changes made by
        // systems earlier in the same pass.
        const auto hasNothingToDo = system.ChangesToHandle && system.ChangesToHandle->IsEmpty();
        if (!hasNothingToDo)
            system.Run();
    }
}

// Only the address of `changes` is stored, so the collector must live as long as the system. Here
// it belongs to a pool or to a subscription that `run` owns.
void AddSystemSkippedIfEmpty(auto& systems, const Collector& changes, std::function<void()> run)
{
    systems.push_back({.Run = std::move(run), .ChangesToHandle = &changes});
}

void Append(auto& systems, auto& added)
{
    systems.insert(systems.end(), std::make_move_iterator(added.begin()), std::make_move_iterator(added.end()));
}

void ReportAndEndOneFrameComponents(Store& store, const std::vector<Pool*>& oneFramePools)
{
    std::vector<std::pair<Pool*, Id>> componentsBeforeLastReport;
    for (auto* pool : oneFramePools)
        for (const auto entity : pool->Holders)
            componentsBeforeLastReport.emplace_back(pool, entity);
    // Call the listeners of newly added components before the loop below removes the components. The loop keeps components that a listener
    // adds now, so that their own listeners can still be called.
    const auto reportAdditionsByListeners = [](Pool* pool) { pool->CallAddedListeners(); };
    // Pools without an added event pass through unchanged, because nothing fills their
    // `Unreported` collector.
    std::ranges::for_each(oneFramePools, reportAdditionsByListeners);
    for (const auto& [pool, entity] : componentsBeforeLastReport) {
        // If a pool has both traits, destroying the entity wins. An entity with two one-frame
        // components is listed twice; once it is destroyed, its second entry has no effect.
        const auto endsWithEntity = pool->Kind.DestroyedAfterFrame;
        if (endsWithEntity)
            store.Destroy(entity);
        else
            pool->Remove(entity);
    }
}

} // namespace

// Feeds keep raw pointers to `ChangedEntities`, which would dangle if they weren't erased here.
Subscription::~Subscription()
{
    for (auto* feed : _feeds)
        std::erase(feed->Triggers, &ChangedEntities);
}

void Subscription::Follow(Feed& feed)
{
    _feeds.push_back(&feed);
    feed.Triggers.push_back(&ChangedEntities);
}

Feature::Feature(const char* name) : _name(name) { }
Feature::Feature(Feature&&) noexcept = default;
Feature::~Feature() = default;

void Feature::Initialize() const
{
    RunAll(_atStart);
}

void Feature::Execute() const
{
    RunAll(_execute);
}

void Feature::Cleanup() const
{
    RunAll(_cleanup);
}

void Feature::Add(Feature child)
{
    _children.push_back(child._name);
    Append(_atStart, child._atStart);
    Append(_execute, child._execute);
    Append(_cleanup, child._cleanup);
}

void Feature::AddUnconditional(std::vector<System>& systems, void (*run)())
{
    systems.push_back({run});
}

// The closure shares ownership of the subscription, because `std::function` needs copyable
// closures and a `Subscription` can't be copied. This also keeps the returned reference and the
// collector's address valid when the systems move to a parent feature.
Subscription& Feature::AddReactiveSystem(std::function<bool(Id)> passes, std::function<void(const std::vector<Id>&)> run)
{
    const auto subscription = std::make_shared<Subscription>();
    const auto react = [subscription, passes = std::move(passes), run = std::move(run)] {
        // Emptying the collector first means that changes made by `run` itself wait for the next
        // `Execute`. Entities that the filter rejects are dropped, not retried.
        auto changedEntities = subscription->ChangedEntities.TakeAll();
        std::erase_if(changedEntities, [&](Id entity) { return !passes(entity); });
        if (!changedEntities.empty())
            run(changedEntities);
    };
    AddSystemSkippedIfEmpty(_execute, subscription->ChangedEntities, react);
    return *subscription;
}

void Feature::AddEventSystems(Store& store)
{
    const auto ignoreEarlierChanges = [](Feed& feed) { feed.Unreported.Clear(); };
    // Pools are sorted by name, so listeners are called in the order of component names, and
    // additions before removals within a pool.
    for (auto* pool : store.Pools) {
        ignoreEarlierChanges(pool->Added);
        ignoreEarlierChanges(pool->Removed);
        if (pool->Kind.HasAddedEvent)
            AddSystemSkippedIfEmpty(_execute, pool->Added.Unreported, [pool] { pool->CallAddedListeners(); });
        if (pool->Kind.HasRemovedEvent)
            AddSystemSkippedIfEmpty(_execute, pool->Removed.Unreported, [pool] { pool->CallRemovedListeners(); });
    }
}

void Feature::AddCleanupSystems(Store& store)
{
    auto oneFramePools = store.Pools;
    std::erase_if(oneFramePools, [](const Pool* pool) { return !pool->Kind.DestroyedAfterFrame && !pool->Kind.RemovedAfterFrame; });
    _cleanup.push_back({[&store, oneFramePools] { ReportAndEndOneFrameComponents(store, oneFramePools); }});
}

} // namespace Ecs
