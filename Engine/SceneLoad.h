#pragma once

#include <QQmlComponent>
#include <QQmlIncubator>
#include <QQuickItem>

class QQmlEngine;

/// Loads a scene over several frames. The new scene is placed behind the visible ones, and stays invisible until it is complete.
class SceneLoad : private QQmlIncubator {
public:
    SceneLoad(QQmlEngine& engine, const QUrl& scene, QQuickItem* content);
    ~SceneLoad() override;

    /// Returns the progress, from 0 to 1.
    float Progress() const { return _progress; }

    static bool IsAnyRunning();
    /// Continues loading unfinished scenes. This can take most of a frame.
    static void StepAll(QQmlEngine& engine);

private:
    void CreateSceneIfReady();
    void setInitialState(QObject* root) override;
    void statusChanged(Status status) override;

    QQmlComponent _component;
    QQuickItem* _content;
    float _progress = 0;
};
