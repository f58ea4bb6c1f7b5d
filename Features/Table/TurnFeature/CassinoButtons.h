#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"
#include "Features/Table/TurnFeature/Components.h"

/// The buttons with which a player ends a turn of Cassino. Each is shown while it is allowed.
class CassinoButtons : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canDiscard MEMBER _canDiscard NOTIFY changed)
    Q_PROPERTY(bool canCollect MEMBER _canCollect NOTIFY changed)
    Q_PROPERTY(int build MEMBER _build NOTIFY changed)
    Q_PROPERTY(int build2 MEMBER _build2 NOTIFY changed)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void ClickOnDiscard() { EndTurn(ChangeTurnMode::Discard); }
    Q_INVOKABLE void ClickOnCollect() { EndTurn(ChangeTurnMode::Collect); }
    Q_INVOKABLE void ClickOnBuild() { EndTurn(ChangeTurnMode::Build); }
    Q_INVOKABLE void ClickOnBuild2() { EndTurn(ChangeTurnMode::Build2); }

signals:
    void changed();

protected:
    void Start() override;

private:
    void EndTurn(ChangeTurnMode mode);
    void OfferCollect(bool isAllowed);
    void OfferBuild(int& button, int value);
    void HideAll();

    bool _canDiscard = false;
    bool _canCollect = false;
    /// The values on offer, 0 for none.
    int _build = 0;
    int _build2 = 0;
};
