#pragma once

#include "Ecs/Trigger.h"

#include <QQuickItem>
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
    static void QuitAll();
    /// Deletes the objects that no scene owns, as tests leave them.
    static void DeleteUnowned();

protected:
    virtual void Awake() {}
    virtual void Start() {}
    virtual void Update() {}
    virtual void OnActivated() {}
    virtual void OnDeactivated() {}
    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void OnApplicationQuit() {}

    /// Listens for as long as the object lives: `Listen<Added<Credit>>(core, [this](CoreEntity credit) { … })`.
    template <class Change, class Context, class Handler>
    void Listen(const Context& context, Handler handler)
    {
        _listeners.push_back(context.template Listen<Change>(std::move(handler)));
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
    enum class Stage { New, Awake, Started };

    Stage _stage = Stage::New;
    std::vector<Ecs::Listener> _listeners;
};

/// A scene object of which there is one:
///
///     class GlobalPopUpView : public SceneObject, public Singleton<GlobalPopUpView>
///
/// Without a scene `instance()` makes a plain one, so that rules run in tests as they are.
template <class T>
class Singleton {
public:
    static T& instance()
    {
        if (!_instance)
            new T;
        return static_cast<T&>(*_instance);
    }
    static bool Exists() { return _instance != nullptr; }

protected:
    Singleton() { _instance = this; }
    ~Singleton()
    {
        if (_instance == this)
            _instance = nullptr;
    }

private:
    static inline Singleton* _instance = nullptr;
};
