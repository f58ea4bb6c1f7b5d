/*
 * Stores entities as slots with serial numbers, and components in one pool per type, indexed by
 * the same slots. An `Id` is valid only while its serial matches the one in its slot, so old
 * handles fail after the slot is reused. `Pool::Insert` and `Pool::Remove` keep the pool's places,
 * its sorted holders and the store's component lists in step. They also pass each change to
 * collectors, from which listeners are served later.
 */
#include "Ecs/Store.h"

#include <algorithm>
#include <cstdio>
#include <utility>

namespace Ecs {

// The default handler returns, so execution continues after a fault: `Entity::Get`, for instance,
// then yields a default-constructed component.
std::function<void(const std::string&)> OnFault = [](const std::string& what) { std::fprintf(stderr, "Fault: %s\n", what.c_str()); };

void Collector::Collect(Id entity)
{
    if (entity.Slot >= _collectedBySlot.size())
        _collectedBySlot.resize(entity.Slot + 1);
    // Compares serials, so a new entity in a reused slot isn't mistaken for the old one. If serial
    // 7 was collected in slot 3 and serial 12 now occupies it, both end up in the list.
    const auto isAlreadyCollected = _collectedBySlot[entity.Slot] == entity;
    if (isAlreadyCollected)
        return;
    _collectedBySlot[entity.Slot] = entity;
    _entities.push_back(entity);
}

std::vector<Id> Collector::TakeAll()
{
    // Resets only the slots in use, so the cost depends on the number of changes, not on the
    // number of entities.
    for (const auto entity : _entities)
        _collectedBySlot[entity.Slot] = {};
    return std::exchange(_entities, {});
}

Listener Feed::Listen(const Id* onlyEntity, std::function<void(Id)> callback)
{
    // Remove expired listeners before the list grows. Otherwise they would accumulate.
    const auto mustListGrow = _listeners.size() == _listeners.capacity();
    if (mustListGrow)
        DropGoneListeners();
    const auto listensToAll = onlyEntity == nullptr;
    const auto callbackOwnedByCaller = std::make_shared<std::function<void(Id)>>(std::move(callback));
    _listeners.push_back({.ListensToAll = listensToAll, .Only = listensToAll ? Id{} : *onlyEntity, .Call = callbackOwnedByCaller});
    return callbackOwnedByCaller;
}

void Feed::CallListeners(Id entity)
{
    // Copy the callbacks first, because they may register further listeners.
    std::vector<std::weak_ptr<std::function<void(Id)>>> callbacks;
    for (const auto& listener : _listeners)
        if (listener.ListensToAll || listener.Only == entity)
            callbacks.push_back(listener.Call);
    // Locking skips a callback whose owner was released by an earlier one, and keeps a callback
    // alive while it releases its own listener.
    for (const auto& weakCallback : callbacks)
        if (const auto callback = weakCallback.lock())
            (*callback)(entity);
}

void Feed::DropGoneListeners()
{
    std::erase_if(_listeners, [](const Registration& listener) { return listener.Call.expired(); });
}

Pool::Pool(Store& store, std::string_view name, Traits traits, void (*deleteValue)(void*)) :
    Name(name), Kind(traits), _store(store), _deleteValue(deleteValue)
{
    // Sorting makes the order of pools independent of the order in which static objects are
    // initialized.
    const auto positionByName = std::ranges::upper_bound(store.Pools, name, {}, &Pool::Name);
    store.Pools.insert(positionByName, this);
    const auto collectChangesForListeners = [](Feed& feed) {
        auto& changesForListeners = feed.Unreported;
        feed.Triggers.push_back(&changesForListeners);
    };
    if (traits.HasAddedEvent)
        collectChangesForListeners(Added);
    if (traits.HasRemovedEvent)
        collectChangesForListeners(Removed);
}

void* Pool::Find(Id entity) const
{
    // An empty place has serial 0 and thus matches a default `Id`, but its value is null, so the
    // result is still null.
    const auto hasComponent = entity.Slot < _places.size() && _places[entity.Slot].Serial == entity.Serial;
    return hasComponent ? _places[entity.Slot].Value : nullptr;
}

void Pool::Insert(Id entity, void* value)
{
    if (entity.Slot >= _places.size())
        _places.resize(entity.Slot + 1);
    _places[entity.Slot] = {entity.Serial, value};
    // An older entity can receive the component after a newer one: inserting 6 into holders 4 and
    // 9 gives 4, 6, 9. The binary search in `Remove` relies on this order.
    const auto positionByAge = std::ranges::upper_bound(Holders, entity);
    Holders.insert(positionByAge, entity);
    _store._places[entity.Slot].Components.push_back(this);
    CollectAsAdded(entity);
}

void Pool::CollectAsAdded(Id entity)
{
    for (auto* collector : Added.Triggers)
        collector->Collect(entity);
}

void Pool::Remove(Id entity)
{
    auto* value = Find(entity);
    if (!value)
        return;
    _places[entity.Slot] = {};
    Holders.erase(std::ranges::lower_bound(Holders, entity));
    std::erase(_store._places[entity.Slot].Components, this);
    for (auto* collector : Removed.Triggers)
        collector->Collect(entity);
    // Comes last because the destructor may change other entities or this one, and must find the
    // pool already consistent.
    _deleteValue(value);
}

// The default `Id` is never alive, so `Context` can wrap the result in a handle without checking
// for an empty pool.
Id Pool::FirstHolder() const
{
    return Holders.empty() ? Id{} : Holders.front();
}

void Pool::CallAddedListeners()
{
    // `TakeAll` detaches the list, so changes made by listeners are left for a later call. `Find`
    // is asked just before each call, because an earlier listener may have removed the component.
    for (const auto entity : Added.Unreported.TakeAll())
        if (Find(entity))
            Added.CallListeners(entity);
}

void Pool::CallRemovedListeners()
{
    // Destroyed entities pass this check too, so a listener can receive a handle that is no longer
    // alive.
    for (const auto entity : Removed.Unreported.TakeAll())
        if (!Find(entity))
            Removed.CallListeners(entity);
}

void Pool::ReportMissing() const
{
    OnFault("no " + std::string(Name) + " to read");
}

void Pool::ReportAddedTwice() const
{
    OnFault(std::string(Name) + " added twice");
}

// Slots are reused, serials are not. The first two entities are {1, slot 0} and {2, slot 1}; if
// the first is destroyed, the next is {3, slot 0}.
Id Store::Create()
{
    auto slot = static_cast<std::uint32_t>(_places.size());
    if (_freeSlots.empty()) {
        _places.emplace_back();
    } else {
        slot = _freeSlots.back();
        _freeSlots.pop_back();
    }
    _places[slot].Serial = ++_serial;
    return {_serial, slot};
}

bool Store::IsAlive(Id entity) const
{
    // Without the test for 0, a default `Id` would count as alive whenever slot 0 is free.
    return entity.Serial != 0 && entity.Slot < _places.size() && _places[entity.Slot].Serial == entity.Serial;
}

void Store::Destroy(Id entity)
{
    // Check in each step whether the entity still exists, because a component's destructor may destroy any entity, even this one.
    while (IsAlive(entity) && !_places[entity.Slot].Components.empty())
        _places[entity.Slot].Components.back()->Remove(entity);
    const auto wasDestroyedByComponent = !IsAlive(entity);
    if (wasDestroyedByComponent)
        return;
    _places[entity.Slot].Serial = 0;
    _freeSlots.push_back(entity.Slot);
}

void Store::Clear()
{
    // Free slots have serial 0, which `Destroy` ignores. `_serial` keeps counting, so handles from
    // before the call stay dead.
    for (std::uint32_t slot = 0; slot < _places.size(); ++slot)
        Destroy({_places[slot].Serial, slot});
}

std::vector<Id> Store::HoldersOf(std::initializer_list<const Pool*> pools)
{
    // Starting with the smallest pool saves lookups: for pools of 1000 and 3 holders, only 3
    // entities are checked. The list must contain at least one pool. Filtering a copy preserves
    // the order by age and lets callers change components while iterating over the result.
    const auto* smallestPool = std::ranges::min(pools, {}, [](const Pool* pool) { return pool->Holders.size(); });
    auto found = smallestPool->Holders;
    for (const auto* pool : pools)
        if (pool != smallestPool)
            std::erase_if(found, [pool](Id entity) { return !pool->Find(entity); });
    return found;
}

} // namespace Ecs
