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

/// The cards that the local player can't see: the deck and the opponent's hand.
struct Hidden {
    void Add(int cardId)
    {
        const auto rank = static_cast<std::size_t>((cardId - 1) % 13);
        ++OfRank[rank];
        Clubs[rank] += cardId <= 13 ? 1 : 0;
    }

    std::array<int, 13> OfRank{};
    std::array<int, 13> Clubs{};
    int Total = 0;
    int InHand = 0;
};

/// The chance that `drawn` of `total` cards include at least one of `wanted`.
static double ComputeProbabilityAtLeastOne(int total, int drawn, int wanted)
{
    if (drawn < 1 || total < 1 || wanted < 1)
        return 0;
    if (wanted >= total || drawn >= total)
        return 1;
    double none = 1;
    for (int i = 0; i < drawn && none > 0; ++i)
        none *= std::max(0, total - i - wanted) / static_cast<double>(total - i);
    return std::clamp(1 - none, 0.0, 1.0);
}

static float RoundPercent(double chance)
{
    return std::nearbyint(static_cast<float>(chance) * 100 * 100) / 100;
}

static std::array<float, 13> ChancesOf(const std::array<int, 13>& wanted, const Hidden& hidden)
{
    std::array<float, 13> chances{};
    std::ranges::transform(
        wanted, chances.begin(), [&](int count) { return RoundPercent(ComputeProbabilityAtLeastOne(hidden.Total, hidden.InHand, count)); });
    return chances;
}

static void Publish(const Hidden& hidden)
{
    game.Replace<AllCardChances>(ChancesOf(hidden.OfRank, hidden));
    game.Replace<ClubsCardChances>(ChancesOf(hidden.Clubs, hidden));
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
    Hidden hidden;
    for (const auto card : game.All<CardId>()) {
        if (IsSeen(card))
            continue;
        hidden.Add(Cards::IdOf(card));
        ++hidden.Total;
        hidden.InHand += card.Has<InHandCard>() ? 1 : 0;
    }
    if (hidden.Total > 0)
        Publish(hidden);
}

/// The server's record of a card: its id, its seat and its place, joined by "-".
static void CreateCardChancesWithCard_Mirror_System(CoreEntity update)
{
    if (!HasChanged(update, "cardsData") || GameModes::IsOfflineOrBot() || Seats::LocalId() == 0)
        return;
    const auto* room = VelloranMirror::CurrentRoom();
    const auto placement = room ? room->customProperties["cardsData"].toString() : QString();
    if (placement.isEmpty())
        return;
    Hidden hidden;
    for (const auto& record : placement.split('|', Qt::SkipEmptyParts)) {
        const auto fields = record.split('-');
        const auto id = WholeNumber(fields[0]), position = WholeNumber(fields.value(2));
        const auto isInHand = position == 2 && fields.value(1) != QString::number(Seats::LocalId());
        if (!id || !(position == 0 || isInHand))
            continue;
        ++hidden.Total;
        hidden.InHand += isInHand ? 1 : 0;
        if (*id >= 1)
            hidden.Add(*id);
    }
    Publish(hidden);
}

/// Works out what the opponent may hold from what the local player can know.
struct CardChancesFeature : Feature {
    CardChancesFeature() : Feature("CardChancesFeature")
    {
        React<Added<DroppedCard, InHandCard, AtTableCard, WonByPlayerCard>, CreateCardChancesWithCardSystem>(Unfiltered{});
        React<Added<OnRoomPropertiesUpdated>, CreateCardChancesWithCard_Mirror_System>();
    }
};

static const AllFeature::Registration<CardChancesFeature> registration;
