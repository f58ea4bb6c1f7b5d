/*
 * Lets testers switch to another battle pass event and open its window from QML. Switching
 * requires debug mode and a moderator, while opening requires debug mode and a running event.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"

/// The battle pass's tools of the test panel.
class BP2Test : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool mayCreateEvent READ MayCreateEvent NOTIFY changed)

public:
    using SceneObject::SceneObject;

    static bool MayCreateEvent() { return GameController::Exists() && GameController::instance().IsDebugMode && core.Is<Moderator>(); }

    /// Each tap brings the next of the six.
    Q_INVOKABLE static void CreateEvent()
    {
        // The modulo wraps from `Summer` to the first event after `None`, and starts there too if
        // no event is running.
        constexpr auto last = static_cast<int>(BP2Event::Summer);
        if (MayCreateEvent())
            BP2Service::StartTestEvent(static_cast<BP2Event>(static_cast<int>(BP2Service::RunningEvent()) % last + 1), 30);
    }

    Q_INVOKABLE static void OpenPanel()
    {
        if (GameController::instance().IsDebugMode && core.Has<BP2>())
            Windows::Open("battle-pass");
    }

signals:
    void changed();

protected:
    void Start() override
    {
        // The moderator role can arrive after QML has read `mayCreateEvent`, so it must be read
        // again.
        Listen<Added<Moderator>>(core, [this] { emit changed(); });
    }
};
