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

/// A Jack would waste itself on an empty table, so it must wait until the hand holds nothing else.
static void AddPossibleToDropToMyCardsWithTurnSystem()
{
    if (GameModes::CurrentGame() == TypeOfGame::Cassino || !GameModes::IsOfflineOrBot())
        return;
    RemovePossibleToDrop(game.All<PossibleToDrop>());
    const auto hand = Cards::InHandOf(Seats::IdInTurn());
    const auto hasOtherCards = Cards::CountRank(hand, Cards::Jack) < static_cast<int>(hand.size());
    const auto mustKeepJacks = game.Count<AtTableCard>() == 0 && hasOtherCards;
    for (const auto card : hand) {
        card.Set<PossibleToDrop>();
        // A card darkens when it loses its mark, so one that has just been dealt needs it first.
        if (mustKeepJacks && Cards::RankOf(card) == Cards::Jack)
            card.Remove<PossibleToDrop>();
    }
}

/// Who has made a build must take it, or take a face card.
static void AddCassinoPossibleToDropToMyCardsWithTurnSystem(GameEntity seat)
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino || seat.Has<Bot>())
        return;
    RemovePossibleToDrop(game.All<PossibleToDrop>());
    const auto table = Cards::OnTable();
    const auto hand = Cards::InHandOf(Seats::IdInTurn());
    const auto mustUseBuild = !table.empty() && std::ranges::any_of(hand, Cards::BelongsToBuild);
    for (const auto card : hand) {
        const auto takesFaceCard = Cards::IsFaceCard(card) && Cards::CountRank(table, Cards::RankOf(card)) > 0;
        const auto usesBuild = !Cards::IsFaceCard(card) && Cards::BelongsToBuild(card);
        if (!mustUseBuild || takesFaceCard || usesBuild)
            card.Set<PossibleToDrop>();
    }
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
