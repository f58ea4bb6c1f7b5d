#include "Features/Table/PossibleToDropFeature/PossibleToDropFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

static const AllFeature::Registration<PossibleToDropFeature> registration;

static void RemovePossibleToDrop(const std::vector<GameEntity>& cards)
{
    for (const auto card : cards)
        card.Remove<PossibleToDrop>();
}

/// Dims the card and prevents it from being dropped. Removing `PossibleToDrop` dims a card. A new card doesn't have this component yet, so
/// the component is added first.
static void Disable(GameEntity card)
{
    card.Set<PossibleToDrop>();
    card.Remove<PossibleToDrop>();
}

/// Marks the cards that the current player may drop in Charbarg and Ridad. A Jack can't be dropped on an empty table, where it would be
/// wasted, unless the player has only Jacks.
static void AddPossibleToDropToMyCardsWithTurnSystem()
{
    if (GameModes::CurrentGame() == TypeOfGame::Cassino || !GameModes::IsOfflineOrBot())
        return;
    RemovePossibleToDrop(game.All<PossibleToDrop>());
    const auto hand = Cards::InHandOf(Seats::IdInTurn());
    const auto isTableEmpty = game.Count<AtTableCard>() == 0;
    const auto hasOnlyJacks = Cards::CountRank(hand, Cards::Jack) == static_cast<int>(hand.size());
    const auto mustKeepJacks = isTableEmpty && !hasOnlyJacks;
    for (const auto card : hand) {
        if (mustKeepJacks && Cards::RankOf(card) == Cards::Jack)
            Disable(card);
        else
            card.Set<PossibleToDrop>();
    }
}

static bool UsesBuildOrCapturesFaceCard(GameEntity card)
{
    if (Cards::IsFaceCard(card))
        return Cards::CountRank(Cards::OnTable(), Cards::RankOf(card)) > 0;
    return Cards::BelongsToBuild(card);
}

/// Marks the cards that the local player may drop in Cassino. A player with a build on the table may only drop cards that capture the
/// build, and face cards that match a table card.
static void AddCassinoPossibleToDropToMyCardsWithTurnSystem(GameEntity seat)
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino || seat.Has<Bot>())
        return;
    RemovePossibleToDrop(game.All<PossibleToDrop>());
    const auto hand = Cards::InHandOf(Seats::IdInTurn());
    const auto keepsCardToCaptureBuild = std::ranges::any_of(hand, Cards::BelongsToBuild);
    const auto mustUseBuild = keepsCardToCaptureBuild && !Cards::OnTable().empty();
    for (const auto card : hand)
        if (!mustUseBuild || UsesBuildOrCapturesFaceCard(card))
            card.Set<PossibleToDrop>();
}

static void RemovePossibleToDropFromMyCardsWithDroppedCardSystem(GameEntity dropped)
{
    if (dropped.Get<DroppedCard>().WhoDroppedMe == Seats::LocalId())
        RemovePossibleToDrop(Cards::InHandOf(Seats::LocalId()));
}

PossibleToDropFeature::PossibleToDropFeature() : Feature("PossibleToDropFeature")
{
    React<Added<Turn>, AddPossibleToDropToMyCardsWithTurnSystem>();
    React<Added<Turn>, AddCassinoPossibleToDropToMyCardsWithTurnSystem>();
    React<Added<DroppedCard>, RemovePossibleToDropFromMyCardsWithDroppedCardSystem>();
}
