#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The implementation behind `Entity`, `Context` and `Feature`. It contains no templates, so that each new component adds little to the
/// compile time.
namespace Ecs {

/// Called for programming errors, such as reading a component that doesn't exist.
extern std::function<void(const std::string&)> OnFault;

/// Owns a registered callback. The callback is no longer called once it has no owner.
using Listener = std::shared_ptr<void>;

/// Identifies an entity in its context. Older entities sort first.
struct Id {
    std::uint64_t Serial = 0;
    std::uint32_t Slot = 0;

    friend std::strong_ordering operator<=>(Id a, Id b) { return a.Serial <=> b.Serial; }
    friend bool operator==(Id a, Id b) { return a.Serial == b.Serial; }
};

/// A list of changed entities without duplicates, in the order of their first change. Entities that are destroyed later stay in the list.
class Collector {
public:
    void Collect(Id entity);
    bool IsEmpty() const { return _entities.empty(); }
    std::vector<Id> TakeAll();
    void Clear() { TakeAll(); }

private:
    std::vector<Id> _entities;
    /// The last entity in `_entities` for each `Id::Slot`. Used to skip duplicates.
    std::vector<Id> _collectedBySlot;
};

/// Notifies systems and listeners that a component was added (`Pool::Added`) or removed (`Pool::Removed`).
class Feed {
public:
    /// Registers a callback for a single entity, or for all entities if `only` is null.
    Listener Listen(const Id* only, std::function<void(Id)> callback);

    std::vector<Collector*> Triggers;
    /// The changes for which the listeners haven't been called yet.
    Collector Unreported;

private:
    friend class Pool;
    struct Registration {
        bool ListensToAll;
        Id Only;
        std::weak_ptr<std::function<void(Id)>> Call;
    };

    void CallListeners(Id entity);
    void DropGoneListeners();

    std::vector<Registration> _listeners;
};

class Store;

/// All components of one type in one context.
class Pool {
public:
    struct Traits {
        bool HasAddedEvent;
        bool HasRemovedEvent;
        bool RemovedAfterFrame;
        bool DestroyedAfterFrame;
    };

    Pool(Store& store, std::string_view name, Traits traits, void (*deleteValue)(void*));
    Pool(const Pool&) = delete;

    /// Returns the entity's component, or null. The address stays valid until the component is removed.
    void* Find(Id entity) const;
    /// Adds a component and takes ownership of `value`. The entity must exist and must not have the component yet.
    void Insert(Id entity, void* value);
    void CollectAsAdded(Id entity);
    void Remove(Id entity);
    Id FirstHolder() const;

    void CallAddedListeners();
    void CallRemovedListeners();

    void ReportMissing() const;
    void ReportAddedTwice() const;

    const std::string_view Name;
    const Traits Kind;
    /// The entities that have the component, oldest first.
    std::vector<Id> Holders;
    Feed Added;
    Feed Removed;

private:
    struct Place {
        std::uint64_t Serial = 0;
        void* Value = nullptr;
    };

    Store& _store;
    void (*_deleteValue)(void*);
    std::vector<Place> _places;
};

/// The entities of one `Context`, for example those of the current match.
class Store {
public:
    Id Create();
    bool IsAlive(Id entity) const;
    void Destroy(Id entity);
    void Clear();

    /// Returns the entities that are in all of these pools, oldest first.
    static std::vector<Id> HoldersOf(std::initializer_list<const Pool*> pools);

    /// One pool for each component of this context, sorted by name.
    std::vector<Pool*> Pools;

private:
    friend class Pool;
    struct Place {
        /// The serial number of the entity in this slot, or 0 if the slot is free.
        std::uint64_t Serial = 0;
        std::vector<Pool*> Components;
    };

    std::vector<Place> _places;
    std::vector<std::uint32_t> _freeSlots;
    std::uint64_t _serial = 0;
};

} // namespace Ecs
