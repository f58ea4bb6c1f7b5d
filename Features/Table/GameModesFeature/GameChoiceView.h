#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

/// Provides the current card game, and lets the player choose another one. Ignores the choice outside the menu, so that the game can't
/// change during a match.
class GameChoiceView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int current READ Current NOTIFY changed)

public:
    int Current() const { return static_cast<int>(GameModes::CurrentGame()); }
    Q_INVOKABLE void Choose(int game)
    {
        if (core.Is<OnMainMenu>())
            core.Replace<GameType>(static_cast<TypeOfGame>(game));
    }

protected:
    void Start() override
    {
        Listen<Added<GameType>>(core, [this] { emit changed(); });
        emit changed();
    }
};
