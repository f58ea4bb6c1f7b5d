#pragma once

#include <functional>
#include <memory>
#include <QQmlComponent>
#include <QQmlIncubator>
#include <QQuickItem>

class QQmlEngine;

/// The loading of a scene beside those that are shown, a little every frame.
class SceneLoad : private QQmlIncubator {
public:
    /// `onLoaded` gets the scene's root, already in the window's content.
    SceneLoad(QQmlEngine& engine, const QUrl& scene, QQuickItem* content, std::function<void(QQuickItem*)> onLoaded);
    ~SceneLoad() override;

    /// From 0 to 1.
    float Progress() const { return _progress; }

    static bool IsAnyRunning();
    /// Spends a few milliseconds on the running loads.
    static void StepAll(QQmlEngine& engine);

private:
    void Begin();
    void setInitialState(QObject* root) override;
    void statusChanged(Status status) override;

    QQmlComponent _component;
    QQuickItem* _content;
    std::function<void(QQuickItem*)> _onLoaded;
    float _progress = 0;
};
