/*
 * Exposes the text chat and bad words settings to QML and emits one shared `changed` signal when
 * either is switched.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Shell/SettingsFeature/Components.h"

/// What the player is willing to hear.
class ChatSettingsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isTextChatOn READ IsTextChatOn NOTIFY changed)
    Q_PROPERTY(bool areBadWordsOn READ AreBadWordsOn NOTIFY changed)

public:
    using SceneObject::SceneObject;

    bool IsTextChatOn() const { return core.Is<SettingTextChat>(); }
    bool AreBadWordsOn() const { return core.Is<SettingBadWords>(); }

signals:
    void changed();

protected:
    void Start() override
    {
        // A setting is on while its component exists, so switching it off is seen only through
        // `Removed`. Both events are needed for each setting.
        const auto tell = [this] { emit changed(); };
        Listen<Added<SettingTextChat>>(core, tell);
        Listen<Removed<SettingTextChat>>(core, tell);
        Listen<Added<SettingBadWords>>(core, tell);
        Listen<Removed<SettingBadWords>>(core, tell);
    }
};
