#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// A notice that disappears after some seconds. Notices share one place on the screen, and are shown there one after the other.
class NoticeView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUp MEMBER _isUp NOTIFY isUpChanged)
    /// Shows this notice before all others, because it explains what is happening right now. It interrupts a visible notice, which
    /// continues afterwards.
    Q_PROPERTY(bool goesFirst MEMBER _goesFirst)

public:
    ~NoticeView() override;

    /// Shows the notice for this many seconds as soon as it is its turn. If it is already visible or waiting, it keeps its turn and its
    /// time starts again.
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

/// Hides the notices and pauses their time while it is visible. Put it into an item that needs their place on the screen.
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
