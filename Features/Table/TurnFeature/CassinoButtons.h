/*
 * Gives the scene a snapshot of the allowed Cassino actions and accepts button presses. `Update`
 * refreshes the snapshot, and the getters read only from it, so their values change together with
 * the `changed` signal. A press doesn't alter the snapshot itself but goes through `EndTurn`.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Contexts.h"
#include "Features/Table/TurnFeature/Components.h"

/// The buttons for ending a turn in Cassino. Each button is shown while its action is allowed.
class CassinoButtons : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canDiscard READ CanDiscard NOTIFY changed)
    Q_PROPERTY(bool canCollect READ CanCollect NOTIFY changed)
    Q_PROPERTY(int build READ Build NOTIFY changed)
    Q_PROPERTY(int build2 READ Build2 NOTIFY changed)
    Q_PROPERTY(bool isOffering READ IsOffering NOTIFY changed)

public:
    Q_INVOKABLE void ClickOnDiscard() { EndTurn(ChangeTurnMode::Discard); }
    Q_INVOKABLE void ClickOnCollect() { EndTurn(ChangeTurnMode::Collect); }
    Q_INVOKABLE void ClickOnBuild() { EndTurn(ChangeTurnMode::Build); }
    Q_INVOKABLE void ClickOnBuild2() { EndTurn(ChangeTurnMode::Build2); }

protected:
    void Update() override;

private:
    struct Offer {
        bool Discard = false;
        bool Collect = false;
        /// The values of up to two possible builds, or 0.
        int Build = 0;
        int Build2 = 0;

        // Compares all fields, so that a build whose value changes from 8 to 9 also counts as a
        // new offer.
        bool operator==(const Offer&) const = default;
    };

    static Offer CurrentOffer();
    static void EndTurn(ChangeTurnMode mode);

    bool CanDiscard() const { return _offer.Discard; }
    bool CanCollect() const { return _offer.Collect; }
    int Build() const { return _offer.Build; }
    int Build2() const { return _offer.Build2; }
    // An offer with no action equals a default one. A single possible build, such as `Build` = 9,
    // is enough to make this true.
    bool IsOffering() const { return _offer != Offer(); }

    Offer _offer;
};
