#pragma once

#include "Ecs/Trigger.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>
#include <vector>

/// A scene item, such as the root item of a view, or a service that draws nothing. New objects are started in three steps:
///
/// - First, `Awake` runs for all of them.
/// - Then `Start` runs for all of them.
/// - Then `OnActivated` runs for the visible ones.
///
/// After that, `Update` runs in every frame while the object is visible. `OnActivated` or `OnDeactivated` runs when the object is shown or
/// hidden. An object counts as visible only if all its parents are visible too.
class SceneObject : public QQuickItem {
    Q_OBJECT

public:
    explicit SceneObject(QQuickItem* parent = nullptr);
    ~SceneObject() override;

    /// Starts the new objects and updates the visible ones.
    static void StepAll();
    static void PauseAll(bool isPaused);
    /// Deletes objects without a parent, which tests leave behind.
    static void DeleteUnowned();

    /// If false, `Singleton` reports an error when its object is missing or exists twice. Tests without a scene set this to true, because
    /// they use the stand-ins that `Singleton::instance()` creates for missing objects.
    static bool StandInsAreAllowed;

signals:
    /// Makes the scene re-read the object's properties.
    void changed();

protected:
    virtual void Awake() { }
    virtual void Start() { }
    virtual void Update() { _overridesUpdate = false; }
    virtual void OnActivated() { }
    virtual void OnDeactivated() { }
    virtual void OnApplicationPause(bool /*isPaused*/) { }

    /// Calls `handler` for each changed entity, normally after the frame's systems have run. If several `Changes` apply to an entity, the
    /// handler is called for each of them. Listening ends when this scene object is deleted or calls `StopListening`.
    ///
    ///     Listen<Added<Credit>>(core, [this](CoreEntity credit) { … });
    template <class... Changes, class Context, class Handler>
    void Listen(const Context& context, const Handler& handler)
    {
        (_listeners.push_back(context.template Listen<Changes>(handler)), ...);
    }
    /// Like `Listen`, but only for changes to one entity.
    template <class Change, class Tag, class Handler>
    void ListenTo(Ecs::Entity<Tag> entity, Handler handler)
    {
        _listeners.push_back(Ecs::Context<Tag>{}.template Listen<Change>(entity, std::move(handler)));
    }

    /// Removes all listeners of this scene object, for example before it shows another entity.
    void StopListening() { _listeners.clear(); }

    void itemChange(ItemChange change, const ItemChangeData& value) override;

private:
    static void StartNewObjects();

    const std::uint64_t _serial;
    bool _isStarted = false;
    /// Set to false by the first call of `Update` if the class doesn't override it. The object is then skipped in later frames.
    bool _overridesUpdate = true;
    std::vector<Ecs::Listener> _listeners;
};

void ReportSingletonFault(std::string_view name, const char* what);

/// Base class for scene objects with a single instance:
///
///     class MenuClass : public SceneObject, public Singleton<MenuClass>
///
/// The object is declared in a QML file. In tests without a scene, `instance()` creates it.
template <class T>
class Singleton {
public:
    static T& instance()
    {
        if (!_instance) {
            ReportSingletonFault(Ecs::NameOf<T>(), " is in no scene");
            new T;
        }
        return static_cast<T&>(*_instance);
    }
    static bool Exists() { return _instance != nullptr; }

protected:
    Singleton()
    {
        if (_instance)
            ReportSingletonFault(Ecs::NameOf<T>(), " is there twice");
        _instance = this;
    }
    ~Singleton()
    {
        if (_instance == this)
            _instance = nullptr;
    }

private:
    static inline Singleton* _instance = nullptr;
};
