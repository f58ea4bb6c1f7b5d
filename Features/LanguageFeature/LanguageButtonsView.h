/*
 * Connects the language buttons in QML with the CurrentLanguage component. Choose only writes the
 * component, and the listener from Start then emits changed.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/LanguageFeature/Components.h"

#include <QtQml>

/// Lets the player choose the language of the interface, by the number of `GameLanguage`.
class LanguageButtonsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int current READ Current NOTIFY changed)

public:
    using SceneObject::SceneObject;

    int Current() const
    {
        const auto* current = core.Find<CurrentLanguage>();
        // Gives -1 as long as no language is set.
        return current ? static_cast<int>(current->Language) : -1;
    }
    Q_INVOKABLE void Choose(int language) { core.Replace<CurrentLanguage>(static_cast<GameLanguage>(language)); }

signals:
    void changed();

protected:
    void Start() override
    {
        Listen<Added<CurrentLanguage>>(core, [this] { emit changed(); });
        // A language set before the listener existed raises no event here, so QML is told once to
        // read the value.
        emit changed();
    }
};
