#include "Features/Progress/BounsFeature/BounsFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static const AllFeature::Place<BounsFeature> place;

template <class Token>
static constexpr auto tokenKey = "DoubleMMRBounsToken";
template <>
constexpr auto tokenKey<ShieldMMRBounsToken> = "ShieldMMRBounsToken";

template <class Bonus>
static constexpr auto activeKey = "DoubleMMRBounsTokenIsActive";
template <>
constexpr auto activeKey<ShieldMMRBouns> = "ShieldMMRBounsTokenIsActive";
template <>
constexpr auto activeKey<HalfFeeBouns> = "HalfFeeBounsTokenIsActive";

static void initializeMMRBounsTokenSystem()
{
    core.Replace<DoubleMMRBounsToken>(Preferences::Int(tokenKey<DoubleMMRBounsToken>));
    core.Replace<ShieldMMRBounsToken>(Preferences::Int(tokenKey<ShieldMMRBounsToken>));
    core.Set<DoubleMMRBouns>(Preferences::Has(activeKey<DoubleMMRBouns>));
    core.Set<ShieldMMRBouns>(Preferences::Has(activeKey<ShieldMMRBouns>));
    core.Set<HalfFeeBouns>(Preferences::Has(activeKey<HalfFeeBouns>));
}

/// Who closes the application during a match does not get back the bonuses that count there.
static void RemoveMMRBounsPrefsWhenStartGameSystem()
{
    if (GameModes::IsRatedTable())
        for (const auto* key : {activeKey<DoubleMMRBouns>, activeKey<ShieldMMRBouns>})
            Preferences::Delete(key);
    if (MatchFees::Current().Coins > 0)
        Preferences::Delete(activeKey<HalfFeeBouns>);
}

/// Also what a match has left for the next one.
template <class Bonus>
static void SaveBounsSystem()
{
    if (core.Is<Bonus>())
        Preferences::Set(activeKey<Bonus>, 1);
}

template <class Token>
static void SaveTokensSystem()
{
    Preferences::Set(tokenKey<Token>, core.Get<Token>().value);
}

BounsFeature::BounsFeature() : Feature("BounsFeature")
{
    AtStart<initializeMMRBounsTokenSystem>();
    React<Added<DoubleMMRBouns, OnMainMenu>, SaveBounsSystem<DoubleMMRBouns>>();
    React<Added<ShieldMMRBouns, OnMainMenu>, SaveBounsSystem<ShieldMMRBouns>>();
    React<Added<HalfFeeBouns, OnMainMenu>, SaveBounsSystem<HalfFeeBouns>>();
    React<Added<StartGame>, RemoveMMRBounsPrefsWhenStartGameSystem>();
    React<Added<DoubleMMRBounsToken>, SaveTokensSystem<DoubleMMRBounsToken>>();
    React<Added<ShieldMMRBounsToken>, SaveTokensSystem<ShieldMMRBounsToken>>();
}
