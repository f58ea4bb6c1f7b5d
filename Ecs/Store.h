#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// What lies beneath the typed fronts `Entity`, `Context` and `Feature`. Nothing here is a template, so that
/// a component costs the compiler next to nothing.
namespace Ecs {

/// Told of a programming fault, such as reading a component that isn't there.
extern std::function<void(const std::string&)> OnFault;

/// Keeps a listener registered for as long as it lives.
using Listener = std::shared_ptr<void>;

/// An entity of some context. Older ones come first.
struct Id {
    std::uint64_t Serial = 0;
    std::uint32_t Slot = 0;

    friend std::strong_ordering operator<=>(Id a, Id b) { return a.Serial <=> b.Serial; }
    friend bool operator==(Id a, Id b) { return a.Serial == b.Serial; }
};

/// Gathers each entity once, in the order of the changes, those destroyed since included.
class Collector {
public:
    void Collect(Id entity);
    bool IsEmpty() const { return _entities.empty(); }
    std::vector<Id> TakeAll();
    void Clear() { TakeAll(); }

private:
    std::vector<Id> _entities;
    /// By slot, so that each is gathered once.
    std::vector<Id> _collectedBySlot;
};

/// The additions, or the removals, of one component: whom they trigger and who listens to them.
class Feed {
public:
    /// To one entity, or to all.
    Listener Listen(const Id* only, std::function<void(Id)> callback);

    std::vector<Collector*> Triggers;
    /// What the listeners have not heard yet.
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

    /// The address stays until the component is removed.
    void* Find(Id entity) const;
    /// Takes the value for its own. The entity lives and has none yet.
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
    /// Oldest first.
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

/// The entities of one context.
class Store {
public:
    Id Create();
    bool IsAlive(Id entity) const;
    void Destroy(Id entity);
    void Clear();

    /// Those that are in all these pools, oldest first.
    static std::vector<Id> HoldersOf(std::initializer_list<const Pool*> pools);

    /// The pools of all components of the program, in the order of their names.
    std::vector<Pool*> Pools;

private:
    friend class Pool;
    struct Place {
        /// 0 while it is free.
        std::uint64_t Serial = 0;
        std::vector<Pool*> Components;
    };

    std::vector<Place> _places;
    std::vector<std::uint32_t> _freeSlots;
    std::uint64_t _serial = 0;
};

} // namespace Ecs
