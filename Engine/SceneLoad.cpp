/*
 * Loads a scene in two stages: the component is loaded first, then its objects are created in time
 * slices that `StepAll` grants. Progress is 0 at first, 0.5 once the component is ready and 1 when
 * the scene is complete. `runningLoads` counts the loads that haven't reached 1.
 */
#include "Engine/SceneLoad.h"

#include <QQmlEngine>

namespace {

/// The time for loading in each frame. It is nearly the whole frame, because hardly anything moves on the screen during loading.
constexpr int MillisecondsPerFrame = 14;

int runningLoads = 0;

} // namespace

SceneLoad::SceneLoad(QQmlEngine& engine, const QUrl& scene, QQuickItem* content) :
    QQmlIncubator(Asynchronous), _component(&engine), _content(content)
{
    ++runningLoads;
    // Connected before `loadUrl`, so that no status change is missed.
    QObject::connect(&_component, &QQmlComponent::statusChanged, &_component, [this] { CreateSceneIfReady(); });
    _component.loadUrl(scene, QQmlComponent::Asynchronous);
}

SceneLoad::~SceneLoad()
{
    // A finished load was already subtracted in `statusChanged`, so only an abandoned one is
    // subtracted here.
    if (_progress < 1)
        --runningLoads;
}

bool SceneLoad::IsAnyRunning()
{
    return runningLoads > 0;
}

void SceneLoad::StepAll(QQmlEngine& engine)
{
    if (runningLoads > 0 && engine.incubationController())
        engine.incubationController()->incubateFor(MillisecondsPerFrame);
}

void SceneLoad::CreateSceneIfReady()
{
    if (_component.isError())
        qFatal("%s", qPrintable(_component.errorString()));
    if (!_component.isReady())
        return;
    _progress = 0.5;
    _component.create(*this);
}

void SceneLoad::setInitialState(QObject* root)
{
    root->setParent(_content);
    auto* scene = qobject_cast<QQuickItem*>(root);
    scene->setOpacity(0);
    scene->setZ(-1);
    scene->setParentItem(_content);
}

void SceneLoad::statusChanged(Status status)
{
    if (status == Error)
        qFatal("%s", qPrintable(_component.errorString()));
    if (status != Ready)
        return;
    _progress = 1;
    --runningLoads;
    qobject_cast<QQuickItem*>(object())->setOpacity(1);
}
