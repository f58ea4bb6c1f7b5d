/*
 * Queues the rewards that arrive as `GrantedRecieved` entities and presents them in a window in
 * order of arrival. The listener fills the queue, and a single coroutine empties it, copying each
 * reward to the properties before it opens the window.
 */
#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"

/// Shows the coins, loot boxes and gifts granted by the administrators, one after the other.
class GrantedView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    /// A `GrantedType`.
    Q_PROPERTY(int type MEMBER _type NOTIFY changed)
    Q_PROPERTY(int amount MEMBER _amount NOTIFY changed)

protected:
    void Start() override
    {
        Listen<Added<GrantedRecieved>>(core, [this](CoreEntity entity) {
            _waitingPresents << entity.Get<GrantedRecieved>();
            // A running coroutine checks the queue again after each reward, so it also shows this
            // one. A second coroutine would compete for the same window and properties.
            if (!_showing.IsRunning())
                _showing = ShowWaitingPresents();
        });
    }

private:
    Routine ShowWaitingPresents()
    {
        while (!_waitingPresents.isEmpty()) {
            // Waits before every reward, so that the next one doesn't overwrite the properties
            // while a window is still open.
            co_await Until(Windows::IsMenuFree);
            const auto present = _waitingPresents.takeFirst();
            _type = static_cast<int>(present.Type);
            _amount = present.Amount;
            emit changed();
            Windows::Open("granted");
        }
    }

    QList<GrantedRecieved> _waitingPresents;
    Routine _showing;
    int _type = 0;
    int _amount = 0;
};
