#include "Engine/SceneObject.h"

#include "Engine/SceneLoad.h"

#include <QPointer>

namespace {

/// In the order of creation, which is that of the scene's file.
std::vector<SceneObject*> objects;

/// Objects may come and go while the others are called.
void ForEach(auto&& call)
{
    std::vector<QPointer<SceneObject>> present(objects.begin(), objects.end());
    for (const auto& object : present)
        if (object)
            call(*object);
}

} // namespace

SceneObject::SceneObject(QQuickItem* parent) : QQuickItem(parent)
{
    objects.push_back(this);
}

SceneObject::~SceneObject()
{
    std::erase(objects, this);
}

void SceneObject::StepAll()
{
    // A scene starts as a whole: its objects wait until the last one is there.
    if (!SceneLoad::IsAnyRunning()) {
        std::vector<QPointer<SceneObject>> fresh;
        for (auto* object : objects)
            if (object->_stage == Stage::New && object->isComponentComplete())
                fresh.emplace_back(object);
        const auto forFresh = [&fresh](auto&& call) {
            for (const auto& object : fresh)
                if (object)
                    call(*object);
        };
        forFresh([](SceneObject& object) {
            object._stage = Stage::Awake;
            object.Awake();
        });
        forFresh([](SceneObject& object) {
            object.Start();
            object._stage = Stage::Started;
        });
        forFresh([](SceneObject& object) {
            if (object.isVisible())
                object.OnActivated();
        });
    }
    ForEach([](SceneObject& object) {
        if (object._stage == Stage::Started && object.isVisible())
            object.Update();
    });
}

void SceneObject::PauseAll(bool isPaused)
{
    ForEach([isPaused](SceneObject& object) { object.OnApplicationPause(isPaused); });
}

void SceneObject::QuitAll()
{
    ForEach([](SceneObject& object) { object.OnApplicationQuit(); });
}

void SceneObject::DeleteUnowned()
{
    ForEach([](SceneObject& object) {
        if (!object.parent())
            delete &object;
    });
}

void SceneObject::itemChange(ItemChange change, const ItemChangeData& value)
{
    QQuickItem::itemChange(change, value);
    if (change != ItemVisibleHasChanged || _stage != Stage::Started)
        return;
    if (value.boolValue)
        OnActivated();
    else
        OnDeactivated();
}
