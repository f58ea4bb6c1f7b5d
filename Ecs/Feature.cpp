#include "Ecs/Feature.h"

#include <iterator>

namespace Ecs {

namespace {

void RunAll(const auto& systems)
{
    for (const auto& system : systems)
        if (!system.Work || !system.Work->IsEmpty())
            system.Run();
}

void Append(auto& systems, auto& more)
{
    systems.insert(systems.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

void EndWithFrame(Store& store, const std::vector<Pool*>& brief)
{
    std::vector<std::pair<Pool*, Id>> ending;
    for (auto* pool : brief)
        for (const auto entity : pool->Holders)
            ending.emplace_back(pool, entity);
    // Listeners may have made such news after its turn to be told. What they make now lasts another frame.
    for (auto* pool : brief)
        pool->TellAdded();
    for (const auto& [pool, entity] : ending)
        if (pool->Kind.DestroyedAfterFrame)
            store.Destroy(entity);
        else
            pool->Remove(entity);
}

} // namespace

Subscription::~Subscription()
{
    for (auto* feed : _feeds)
        std::erase(feed->Triggers, &Gathered);
}

void Subscription::Follow(Feed& feed)
{
    _feeds.push_back(&feed);
    feed.Triggers.push_back(&Gathered);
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

void Feature::AddPlain(std::vector<System>& systems, void (*run)())
{
    systems.push_back({run});
}

Subscription& Feature::AddFiltered(std::function<bool(Id)> passes, std::function<void(const std::vector<Id>&)> run)
{
    const auto trigger = std::make_shared<Subscription>();
    const auto react = [trigger, passes = std::move(passes), run = std::move(run)] {
        auto found = trigger->Gathered.Take();
        std::erase_if(found, [&](Id entity) { return !passes(entity); });
        if (!found.empty())
            run(found);
    };
    _execute.push_back({react, &trigger->Gathered});
    return *trigger;
}

void Feature::AddEventSystems(Store& store)
{
    for (auto* pool : store.Pools) {
        // Changes from before there were systems are not told to anybody.
        pool->Added.Untold.Take();
        pool->Removed.Untold.Take();
        if (pool->Kind.TellsAdded)
            _execute.push_back({[pool] { pool->TellAdded(); }, &pool->Added.Untold});
        if (pool->Kind.TellsRemoved)
            _execute.push_back({[pool] { pool->TellRemoved(); }, &pool->Removed.Untold});
    }
}

void Feature::AddCleanupSystems(Store& store)
{
    auto brief = store.Pools;
    std::erase_if(brief, [](const Pool* pool) { return !pool->Kind.DestroyedAfterFrame && !pool->Kind.RemovedAfterFrame; });
    _cleanup.push_back({[&store, brief] { EndWithFrame(store, brief); }});
}

} // namespace Ecs
