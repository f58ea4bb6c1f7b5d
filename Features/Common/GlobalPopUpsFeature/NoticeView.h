#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// A notice that disappears after a few seconds. Only one notice is visible at a time, and the others wait in a queue.
class NoticeView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUp MEMBER _isUp NOTIFY isUpChanged)
    /// Puts this notice at the front of the queue. It interrupts a visible notice, which continues afterwards. Use this for notices that
    /// explain what the player sees, such as the early end of a match.
    Q_PROPERTY(bool goesFirst MEMBER _goesFirst)

public:
    ~NoticeView() override;

    /// Adds the notice to the queue, and shows it for this many seconds when its turn comes. If it is already visible or waiting, it keeps
    /// its position in the queue and its timer restarts.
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

/// Hides all notices and pauses their timers while this item is visible. Put it into an item that must not be shown together with a
/// notice.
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
