#pragma once

#include "Ecs/Trigger.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>
#include <vector>

/// What stands in a scene: the item of a view, or a service without a picture. It lives by the frame:
/// all new objects wake, then all start, then those shown become active; `Update` follows every frame.
/// An object is active while it and all its parents are visible.
class SceneObject : public QQuickItem {
    Q_OBJECT

public:
    explicit SceneObject(QQuickItem* parent = nullptr);
    ~SceneObject() override;

    /// Takes the frame's new objects in and updates the active ones.
    static void StepAll();
    static void PauseAll(bool isPaused);
    /// Deletes the objects that no scene owns, as tests leave them.
    static void DeleteUnowned();

    /// Tests without a scene switch it on. Otherwise it is a fault to ask for a service that no scene has.
    static bool StandInsAreAllowed;

signals:
    /// The scene is to look at the object's properties again.
    void changed();

protected:
    virtual void Awake() { }
    virtual void Start() { }
    virtual void Update() { _overridesUpdate = false; }
    virtual void OnActivated() { }
    virtual void OnDeactivated() { }
    virtual void OnApplicationPause(bool /*isPaused*/) { }

    /// Listens for as long as the object lives: `Listen<Added<Credit>>(core, [this](CoreEntity credit) { … })`.
    /// With several changes, the handler runs for each of them.
    template <class... Changes, class Context, class Handler>
    void Listen(const Context& context, const Handler& handler)
    {
        (_listeners.push_back(context.template Listen<Changes>(handler)), ...);
    }
    /// Listens to one entity.
    template <class Change, class Tag, class Handler>
    void ListenTo(Ecs::Entity<Tag> entity, Handler handler)
    {
        _listeners.push_back(Ecs::Context<Tag>{}.template Listen<Change>(entity, std::move(handler)));
    }

    /// Before the object turns to another entity.
    void StopListening() { _listeners.clear(); }

    void itemChange(ItemChange change, const ItemChangeData& value) override;

private:
    static void StartNewObjects();

    const std::uint64_t _serial;
    bool _isStarted = false;
    /// Those without an `Update` of their own cost a frame nothing.
    bool _overridesUpdate = true;
    std::vector<Ecs::Listener> _listeners;
};

void ReportSingletonFault(std::string_view name, const char* what);

/// A scene object of which there is one:
///
///     class GlobalPopUpView : public SceneObject, public Singleton<GlobalPopUpView>
///
/// It stands in its module's QML file. In tests without a scene `instance()` makes a plain one.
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
