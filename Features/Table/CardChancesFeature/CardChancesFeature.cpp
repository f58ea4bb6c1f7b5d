#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardChancesFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

#include <algorithm>
#include <cmath>
#include <QStringList>

/// Counts the cards in the deck and in the opponent's hand. The local player normally can't see these cards.
struct HiddenCards {
    void AddCard(bool isInOpponentsHand)
    {
        ++Total;
        if (isInOpponentsHand)
            ++InOpponentsHand;
    }

    void AddFace(int cardId)
    {
        constexpr int lastClub = 13;
        const auto rank = static_cast<std::size_t>((cardId - 1) % 13);
        ++OfRank[rank];
        if (cardId <= lastClub)
            ++ClubsOfRank[rank];
    }

    std::array<int, 13> OfRank{};
    std::array<int, 13> ClubsOfRank{};
    int Total = 0;
    int InOpponentsHand = 0;
};

/// Returns the chance that at least one of the `wanted` cards is among `drawn` cards taken from `total` cards.
static double ComputeProbabilityAtLeastOne(int total, int drawn, int wanted)
{
    if (drawn < 1 || total < 1 || wanted < 1)
        return 0;
    if (wanted >= total || drawn >= total)
        return 1;
    double chanceOfNone = 1;
    for (auto remaining = total; remaining > total - drawn && chanceOfNone > 0; --remaining)
        chanceOfNone *= std::max(0, remaining - wanted) / static_cast<double>(remaining);
    return std::clamp(1 - chanceOfNone, 0.0, 1.0);
}

static float RoundPercent(double chance)
{
    return std::nearbyint(static_cast<float>(chance) * 100 * 100) / 100;
}

static std::array<float, 13> ChancesOf(const std::array<int, 13>& wanted, const HiddenCards& hidden)
{
    const auto chanceOf
        = [&](int count) { return RoundPercent(ComputeProbabilityAtLeastOne(hidden.Total, hidden.InOpponentsHand, count)); };
    std::array<float, 13> chances{};
    std::ranges::transform(wanted, chances.begin(), chanceOf);
    return chances;
}

static void PublishChances(const HiddenCards& hidden)
{
    game.Replace<AllCardChances>(ChancesOf(hidden.OfRank, hidden));
    game.Replace<ClubsCardChances>(ChancesOf(hidden.ClubsOfRank, hidden));
}

static bool IsSeen(GameEntity card)
{
    const auto* hand = card.Find<InHandCard>();
    return card.Has<WonByPlayerCard>() || card.Has<AtTableCard>() || (hand && hand->PlayerId == Seats::LocalId());
}

static void CreateCardChancesWithCardSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    HiddenCards hidden;
    for (const auto card : game.All<CardId>()) {
        if (IsSeen(card))
            continue;
        const auto isInOpponentsHand = card.Has<InHandCard>();
        hidden.AddCard(isInOpponentsHand);
        hidden.AddFace(Cards::IdOf(card));
    }
    if (hidden.Total > 0)
        PublishChances(hidden);
}

/// Adds a card to `hidden` if it is in the deck or in the opponent's hand. `record` contains the card's id, seat and location, joined by
/// "-", as sent by the room server.
static void AddIfHidden(HiddenCards& hidden, const QString& record)
{
    constexpr int inDeck = 0;
    constexpr int inHand = 2;
    const auto fields = record.split('-');
    const auto id = WholeNumber(fields[0]);
    const auto playerId = fields.value(1);
    const auto place = WholeNumber(fields.value(2));
    const auto isInOpponentsHand = place == inHand && playerId != QString::number(Seats::LocalId());
    const auto isHidden = place == inDeck || isInOpponentsHand;
    if (!id || !isHidden)
        return;
    hidden.AddCard(isInOpponentsHand);
    const auto hasServerHiddenFace = *id < 1;
    if (!hasServerHiddenFace)
        hidden.AddFace(*id);
}

static void CreateCardChancesWithCard_Mirror_System(CoreEntity update)
{
    if (!HasChanged(update, "cardsData") || GameModes::IsOfflineOrBot() || Seats::LocalId() == 0)
        return;
    const auto* room = VelloranMirror::CurrentRoom();
    const auto placement = room ? room->customProperties["cardsData"].toString() : QString();
    if (placement.isEmpty())
        return;
    HiddenCards hidden;
    for (const auto& record : placement.split('|', Qt::SkipEmptyParts))
        AddIfHidden(hidden, record);
    PublishChances(hidden);
}

/// Computes, for each rank, the chance that the opponent holds a card of that rank, and the chance that they hold the club of that rank.
/// Uses only what the local player can know.
struct CardChancesFeature : Feature {
    CardChancesFeature() : Feature("CardChancesFeature")
    {
        React<Added<DroppedCard, InHandCard, AtTableCard, WonByPlayerCard>, CreateCardChancesWithCardSystem>(Unfiltered{});
        React<Added<OnRoomPropertiesUpdated>, CreateCardChancesWithCard_Mirror_System>();
    }
};

static const AllFeature::Registration<CardChancesFeature> registration;
