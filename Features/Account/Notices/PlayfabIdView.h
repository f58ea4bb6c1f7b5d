/*
 * Keeps the text property equal to the id of the BackendId component most recently added to core.
 * The listener set up in Start writes the text before emitting changed, so bindings read the new
 * id.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"

/// Provides the player's id. Administrators use it to find the account.
class PlayfabIdView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER _text NOTIFY changed)

public:
    Q_INVOKABLE static void Refresh() { GameController::instance().RefreshPlayfab(); }

protected:
    void Start() override
    {
        Listen<Added<BackendId>>(core, [this](CoreEntity backend) {
            _text = backend.Get<BackendId>().id;
            emit changed();
        });
    }

private:
    QString _text;
};
