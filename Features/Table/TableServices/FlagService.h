#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

/// Keeps the flags of the local player on one picture: those of countries are not fetched.
class FlagService : public SceneObject, public Singleton<FlagService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QQuickItem*> selfInGameFlags MEMBER SelfInGameFlags)
    Q_PROPERTY(QUrl netRequestSprite MEMBER NetRequestSprite)

public:
    /// Images at the table.
    QList<QQuickItem*> SelfInGameFlags;
    /// The profile shows it too.
    QUrl NetRequestSprite;

protected:
    void Start() override
    {
        Listen<Added<OnMainMenu>>(core, [this] {
            for (auto* image : SelfInGameFlags)
                image->setProperty("source", NetRequestSprite);
        });
    }
};
