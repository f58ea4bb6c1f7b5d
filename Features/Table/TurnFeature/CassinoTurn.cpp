#include "Features/Table/TurnFeature/CassinoTurn.h"

#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnFeature/TurnFeature.h"

#include <algorithm>

void ForgetChoiceSystem()
{
    game.Destroy<CassionoChangeTurn>();
    game.Destroy<CassinoDiscardable>();
    game.Destroy<CassinoCollectable>();
    game.Destroy<CassinoBuildable>();
    game.Destroy<CassinoBuild2able>();
}

/// Allows the player to leave the dropped card on the table. A player with a card that is reserved for a build must capture or build
/// instead.
void OfferDiscardSystem(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    const auto mustUseBuild = Cards::BelongsToBuild(dropped) || std::ranges::any_of(hand, Cards::BelongsToBuild);
    if (game.Is<PossibleToPick>() && !mustUseBuild)
        game.Set<CassinoDiscardable>();
}

/// Adds the card to the build with this value. If the card was part of another build, that build is dissolved.
static void MoveToBuild(GameEntity card, int value)
{
    const auto* oldBuild = card.Find<CassinoBuild>();
    if (oldBuild && oldBuild->value != value)
        game.Create<CassinoBuildRemover>(oldBuild->value);
    card.Replace<CassinoBuild>(value);
}

static void MarkHandCardsForBuild(int value)
{
    for (const auto card : Cards::InHandOf(Seats::IdInTurn()))
        if (Cards::RankOf(card) == value)
            card.Replace<CassinoBuild>(value);
}

static void MakeBuild(int value)
{
    MarkHandCardsForBuild(value);
    for (const auto card : Cards::Chosen())
        MoveToBuild(card, value);
    MoveToBuild(Cards::Dropped(), value);
    PassTurnSoon();
}

/// Makes the build whose button the player has pressed. If the build is no longer possible, the turn continues.
template <class Offer>
static void BuildIfOffered()
{
    const auto* offer = game.Find<Offer>();
    if (offer && Cards::Dropped())
        MakeBuild(offer->value);
    else
        game.Destroy<CassionoChangeTurn>();
}

void DiscardOrBuildSystem(GameEntity choice)
{
    const auto mode = choice.Get<CassionoChangeTurn>().Mode;
    if (mode == ChangeTurnMode::Discard) {
        PassTurnSoon();
        DebugService::LogError("ChangeTurnHappening_CassionoChangeTur_Discard");
    } else if (mode == ChangeTurnMode::Build) {
        BuildIfOffered<CassinoBuildable>();
    } else if (mode == ChangeTurnMode::Build2) {
        BuildIfOffered<CassinoBuild2able>();
    }
}

void ReleaseCapturedBuildSystem(GameEntity card)
{
    if (const auto* build = card.Find<CassinoBuild>())
        game.Create<CassinoBuildRemover>(build->value);
}

void ReleaseBuildSystem(GameEntity remover)
{
    const auto value = remover.Get<CassinoBuildRemover>().value;
    for (const auto card : game.All<CassinoBuild>())
        if (Cards::BuildOf(card) == value)
            card.Remove<CassinoBuild>();
    remover.Destroy();
}
