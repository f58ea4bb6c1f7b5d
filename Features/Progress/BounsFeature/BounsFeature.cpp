#include "Features/Progress/BounsFeature/BounsFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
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

template <class Bonus>
static void SaveBounsSystem()
{
    if (core.Is<Bonus>())
        Preferences::Set(activeKey<Bonus>, 1);
    else
        Preferences::Delete(activeKey<Bonus>);
}

/// What a match has left counts in the next one, also if the application is closed before the menu.
static void SaveBonusesLeftSystem()
{
    SaveBounsSystem<DoubleMMRBouns>();
    SaveBounsSystem<ShieldMMRBouns>();
    SaveBounsSystem<HalfFeeBouns>();
}

template <class Token>
static void SaveTokensSystem()
{
    Preferences::Set(tokenKey<Token>, core.Get<Token>().value);
}

BounsFeature::BounsFeature() : Feature("BounsFeature")
{
    AtStart<initializeMMRBounsTokenSystem>();
    React<Changed<DoubleMMRBouns>, SaveBounsSystem<DoubleMMRBouns>>();
    React<Changed<ShieldMMRBouns>, SaveBounsSystem<ShieldMMRBouns>>();
    React<Changed<HalfFeeBouns>, SaveBounsSystem<HalfFeeBouns>>();
    React<Added<Winner>, SaveBonusesLeftSystem>();
    React<Added<OnMainMenu>, SaveBonusesLeftSystem>();
    React<Added<StartGame>, RemoveMMRBounsPrefsWhenStartGameSystem>();
    React<Added<DoubleMMRBounsToken>, SaveTokensSystem<DoubleMMRBounsToken>>();
    React<Added<ShieldMMRBounsToken>, SaveTokensSystem<ShieldMMRBounsToken>>();
}
