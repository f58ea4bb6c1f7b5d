/*
 * Keeps a registry of scene objects and drives their lifecycle. Constructors queue new objects,
 * `StepAll` starts them once no scene is loading, and started objects join the list for updates.
 * The lists hold `QPointer`s, which become null when an object is deleted, so a callback may
 * delete objects that are still to be visited.
 */
#include "Engine/SceneObject.h"

#include "Engine/SceneLoad.h"

#include <map>
#include <QPointer>

namespace {

using Objects = std::vector<QPointer<SceneObject>>;

/// All scene objects, in the order of their creation.
std::map<std::uint64_t, SceneObject*> objects;
Objects newObjects;
Objects updatedObjects;
std::uint64_t lastSerial = 0;

/// Runs `call` for each object that still exists. `present` is a copy, because `call` may create or delete objects.
void ForEach(Objects present, auto&& call)
{
    for (const auto& object : present)
        if (object)
            call(*object);
}

Objects AllObjects()
{
    Objects all;
    for (const auto& [serial, object] : objects)
        all.emplace_back(object);
    return all;
}

} // namespace

bool SceneObject::StandInsAreAllowed = false;

SceneObject::SceneObject(QQuickItem* parent) : QQuickItem(parent), _serial(++lastSerial)
{
    objects[_serial] = this;
    // The object is only queued, because overrides of derived classes can't be called from this
    // constructor.
    newObjects.emplace_back(this);
}

SceneObject::~SceneObject()
{
    objects.erase(_serial);
}

void SceneObject::StepAll()
{
    // Wait until a scene is fully loaded, so that all its objects start together.
    if (!newObjects.empty() && !SceneLoad::IsAnyRunning())
        StartNewObjects();
    ForEach(updatedObjects, [](SceneObject& object) {
        if (object.isVisible())
            object.Update();
    });
    // An object that inherits the empty `Update` leaves the list after its first call. A hidden
    // one stays until it has been visible.
    std::erase_if(updatedObjects, [](const auto& object) { return !object || !object->_overridesUpdate; });
}

void SceneObject::StartNewObjects()
{
    Objects ready, incomplete;
    for (const auto& object : newObjects)
        if (object && object->isComponentComplete())
            ready.push_back(object);
        else if (object)
            incomplete.push_back(object);
    // Replaced before any callback runs, because `Awake` and `Start` may create objects that add
    // themselves to `newObjects`.
    newObjects = incomplete;
    ForEach(ready, [](SceneObject& object) { object.Awake(); });
    ForEach(ready, [](SceneObject& object) {
        object.Start();
        // Until this is set, `itemChange` ignores changes of visibility. The last pass then
        // activates the objects that are visible.
        object._isStarted = true;
        updatedObjects.emplace_back(&object);
    });
    ForEach(ready, [](SceneObject& object) {
        if (object.isVisible())
            object.OnActivated();
    });
}

void SceneObject::PauseAll(bool isPaused)
{
    ForEach(AllObjects(), [isPaused](SceneObject& object) { object.OnApplicationPause(isPaused); });
}

void SceneObject::DeleteUnowned()
{
    // Deleting an object also deletes its children, whose pointers in the copied list become null
    // and are skipped.
    ForEach(AllObjects(), [](SceneObject& object) {
        if (!object.parent())
            delete &object;
    });
}

void SceneObject::itemChange(ItemChange change, const ItemChangeData& value)
{
    QQuickItem::itemChange(change, value);
    if (change != ItemVisibleHasChanged || !_isStarted)
        return;
    if (value.boolValue)
        OnActivated();
    else
        OnDeactivated();
}

void ReportSingletonFault(std::string_view name, const char* what)
{
    if (!SceneObject::StandInsAreAllowed)
        Ecs::OnFault(std::string(name) + what);
}
