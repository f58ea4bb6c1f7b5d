#pragma once

#include <QQmlComponent>
#include <QQmlIncubator>
#include <QQuickItem>

class QQmlEngine;

/// The loading of a scene, a little every frame. It lies beneath those that are shown, and is not drawn until it is whole.
class SceneLoad : private QQmlIncubator {
public:
    SceneLoad(QQmlEngine& engine, const QUrl& scene, QQuickItem* content);
    ~SceneLoad() override;

    /// From 0 to 1.
    float Progress() const { return _progress; }

    static bool IsAnyRunning();
    /// Spends a few milliseconds on the running loads.
    static void StepAll(QQmlEngine& engine);

private:
    void CreateSceneIfReady();
    void setInitialState(QObject* root) override;
    void statusChanged(Status status) override;

    QQmlComponent _component;
    QQuickItem* _content;
    float _progress = 0;
};
