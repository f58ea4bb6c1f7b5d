#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Something that tells of itself and passes. All notices have one place, and take it in the order in which they came.
class NoticeView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUp MEMBER _isUp NOTIFY isUpChanged)
    /// It explains what the player sees just now, so it comes before those that are up or waiting. They go on afterwards.
    Q_PROPERTY(bool goesFirst MEMBER _goesFirst)

public:
    ~NoticeView() override;

    /// It stays that long once its turn has come. One that is up or waiting already keeps its turn and begins anew.
    Q_INVOKABLE void Show(float seconds);

signals:
    void isUpChanged();
    void appeared();
    void gone();

private:
    Routine ShowInTurn(float seconds);
    bool IsInTurn() const;
    void SetIsUp(bool isUp);

    static inline QList<NoticeView*> _queue;
    bool _isUp = false;
    bool _goesFirst = false;
    Routine _showing;
};

/// Stands in what needs the place of the notices at once. While it is visible they step back, and their time stands still.
class NoticeBlocker : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit NoticeBlocker(QQuickItem* parent = nullptr) : QQuickItem(parent) { _all.append(this); }
    ~NoticeBlocker() override { _all.removeOne(this); }

    static bool IsAnyVisible();

private:
    static inline QList<NoticeBlocker*> _all;
};
