/*
 * Keeps the active bonuses and the token counts in the preferences, so that they outlast a run of
 * the application. At start, the stored values become components, and later changes to those
 * components are written back under their `Key`. When a match starts, the keys of the bonuses it
 * can use up are deleted while the components stay. A winner or the main menu then stores whatever
 * is still active.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

template <class... Tokens>
static void LoadTokensSystem()
{
    (core.Replace<Tokens>(Preferences::Int(Tokens::Key)), ...);
}

template <class... Tokens>
static void SaveTokensSystem()
{
    (Preferences::Set(Tokens::Key, core.Get<Tokens>().value), ...);
}

// Only the presence of the key counts, not its value. That is why `SaveBonusSystem` deletes the
// key of an inactive bonus instead of storing 0.
template <class... Bonuses>
static void LoadBonusesSystem()
{
    (core.Set<Bonuses>(Preferences::Has(Bonuses::Key)), ...);
}

template <class Bonus>
static void SaveBonusSystem()
{
    if (core.Is<Bonus>())
        Preferences::Set(Bonus::Key, 1);
    else
        Preferences::Delete(Bonus::Key);
}

static void SaveUnusedBonusesSystem()
{
    SaveBonusSystem<DoubleMMRBouns>();
    SaveBonusSystem<ShieldMMRBouns>();
    SaveBonusSystem<HalfFeeBouns>();
}

// Leaves the components alone, so the bonuses still work in this match. They are lost only if the
// application closes before `SaveUnusedBonusesSystem` stores them again.
template <class... Bonuses>
static void LoseIfApplicationCloses()
{
    (Preferences::Delete(Bonuses::Key), ...);
}

static void RemoveMMRBounsPrefsWhenStartGameSystem()
{
    if (GameModes::IsRatedTable())
        LoseIfApplicationCloses<DoubleMMRBouns, ShieldMMRBouns>();
    // Checked separately from the rating, because a match can be rated, have a fee, or both.
    const auto hasFee = MatchFees::CurrentFee().Coins > 0;
    if (hasFee)
        LoseIfApplicationCloses<HalfFeeBouns>();
}

/// Loads and saves the active bonuses for online matches, and the tokens that the player can exchange for bonuses.
struct BounsFeature : Feature {
    BounsFeature() : Feature("BounsFeature")
    {
        AtStart<LoadTokensSystem<DoubleMMRBounsToken, ShieldMMRBounsToken>>();
        AtStart<LoadBonusesSystem<DoubleMMRBouns, ShieldMMRBouns, HalfFeeBouns>>();
        React<Added<DoubleMMRBounsToken, ShieldMMRBounsToken>, SaveTokensSystem<DoubleMMRBounsToken, ShieldMMRBounsToken>>();
        React<Changed<DoubleMMRBouns>, SaveBonusSystem<DoubleMMRBouns>>();
        React<Changed<ShieldMMRBouns>, SaveBonusSystem<ShieldMMRBouns>>();
        React<Changed<HalfFeeBouns>, SaveBonusSystem<HalfFeeBouns>>();
        React<Added<Winner>, SaveUnusedBonusesSystem>();
        React<Added<OnMainMenu>, SaveUnusedBonusesSystem>();
        React<Added<StartGame>, RemoveMMRBounsPrefsWhenStartGameSystem>();
    }
};

static const AllFeature::Registration<BounsFeature> registration;
