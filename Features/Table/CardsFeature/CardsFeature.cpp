/*
 * Prepares and deals the deck as a chain of reactions. A `CreateDeck` request replaces the old
 * cards, the added `Card` components trigger the shuffle, and the shuffle writes the order into
 * `InDeckCard`. A new `CurrentRoundHand` deals from the front of that order to both hands and, for
 * the first hand, to the table. Dealt cards then lose `InDeckCard`, so the next deal starts behind
 * them. Outside offline and bot matches, the creating, shuffling and dealing steps return early.
 */
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Features/Table/TableServices/SharedViewService.h"

#include <algorithm>
#include <span>

static constexpr int deckSize = 52;
static constexpr int handSize = 4;
static constexpr float delayPerCard = 0.05f;

// Keeps `InDeckCard` on undealt cards only. `DeckInDealingOrder` and `Cards::AreAllPlayed` both
// rely on that.
static void RemoveInDeckSystem(GameEntity card)
{
    card.Remove<InDeckCard>();
}

static void CreateCard(int id, Card face)
{
    const auto card = game.Create();
    card.Add<Card>(face);
    card.Add<CardId>(id);
    InstantiateService::instance().InstantiateCard(card);
}

/// Returns the face of a card in the test deck, which consists of Jacks except for one Ten and one Queen.
static Card TestJackFace(int id)
{
    // This deck starts at id 40 and isn't shuffled, so id 48 has position 8 and id 50 has position
    // 10. Both cards go to the table in the first deal, while the hands receive only Jacks.
    constexpr int idOfTen = 48;
    constexpr int idOfQueen = 50;
    if (id == idOfTen)
        return {10, CardSuit::Spades};
    return {id == idOfQueen ? Cards::Queen : Cards::Jack, CardSuit::Spades};
}

static void CreateCards(int firstId, Card (*faceOf)(int id))
{
    for (int id = firstId; id < firstId + deckSize; ++id)
        CreateCard(id, faceOf(id));
}

static void CreateCardsAndAddListenersWithCreateDeckSystem(const std::vector<GameEntity>& requests)
{
    // The requests are removed in every mode, even when no deck is created here.
    for (const auto request : requests)
        request.Destroy();
    if (!GameModes::IsOfflineOrBot())
        return;
    // The old cards are only marked here and can still be found for a while, which is why the
    // shuffle filters out cards marked as `Destroyed`.
    for (const auto card : game.All<Card>())
        card.Set<Destroyed>();
    constexpr int firstIdInJackTest = 40;
    if (GameController::instance().TestJackSoor)
        CreateCards(firstIdInJackTest, TestJackFace);
    else
        CreateCards(1, Cards::FaceOf);
}

// Draws one remaining card at a time until none is left. The result depends on the random seed and
// on the order of the input.
static std::vector<GameEntity> Shuffled(std::vector<GameEntity> cards)
{
    std::vector<GameEntity> shuffled;
    while (!cards.empty()) {
        const auto drawn = cards.begin() + Random::Int(0, static_cast<int>(cards.size()) - 1);
        shuffled.push_back(*drawn);
        cards.erase(drawn);
    }
    return shuffled;
}

// Looks at positions 8 to 11, which go to the table after two hands of four cards. The deck must
// hold at least 12 cards. A table with a Jack, two Queens or two Kings is refused.
static bool HasFairTable(const std::vector<GameEntity>& deck)
{
    const std::vector table(deck.begin() + 2 * handSize, deck.begin() + 3 * handSize);
    return Cards::CountRank(table, Cards::Jack) == 0 && Cards::CountRank(table, Cards::Queen) <= 1
        && Cards::CountRank(table, Cards::King) <= 1;
}

/// For debugging: puts fixed cards at the start of the deck, from which the two hands and the table are dealt. In Charbarg, player 1 can
/// then sweep the table with an Ace.
static void ArrangeTestyStart(std::vector<GameEntity>& deck)
{
    using enum CardSuit;
    static constexpr Card firstCards[] = {{1, Spades}, {11, Clubs}, {12, Hearts}, {7, Diamonds}, {11, Spades}, {5, Hearts}, {12, Diamonds},
        {10, Diamonds}, {1, Hearts}, {2, Clubs}, {3, Diamonds}, {4, Spades}};
    // Swapping keeps the deck complete and free of duplicates. The wanted cards are all different,
    // so a later swap doesn't disturb a position already filled. The first four go to player 1,
    // the next four to player 2 and the last four to the table. If a card is missing, its position
    // keeps the card it had.
    for (auto position = deck.begin(); const auto& [rank, suit] : firstCards) {
        const auto isWanted = [&](GameEntity card) { return Cards::Is(card, rank, suit); };
        const auto wantedCard = std::ranges::find_if(deck, isWanted);
        if (wantedCard != deck.end())
            std::swap(*position, *wantedCard);
        ++position;
    }
}

// The values are used as numbers: `SeedRandomNumbersOfMatch` adds them to the stored seed.
enum SeedStep : unsigned { SameSeed, NextSeed };

/// Seeds the random number generator, so that the order of the cards depends only on the stored seed. `NextSeed` increases the stored seed
/// by 1 first, so that each shuffle is different. Does nothing in offline matches.
static void SeedRandomNumbersOfMatch(SeedStep step)
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    // The sum is unsigned, because a signed overflow at the largest seed would be undefined
    // behaviour.
    const auto seed = static_cast<int>(static_cast<unsigned>(Preferences::Int(PrefsKeys::RandomSeedKey)) + step);
    Random::Seed(seed);
    Preferences::Set(PrefsKeys::RandomSeedKey, seed);
}

static std::vector<GameEntity> ShuffledFairly(const std::vector<GameEntity>& cards)
{
    auto deck = Shuffled(cards);
    // Repeats until the table is fair. With a deck made almost entirely of Jacks this would never
    // end, so the Jack test must skip this function.
    while (!HasFairTable(deck))
        deck = Shuffled(cards);
    return deck;
}

static void ShuffleCardsAndAddInDeckSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    SeedRandomNumbersOfMatch(NextSeed);
    auto deck = game.All<Card>();
    std::erase_if(deck, [](GameEntity card) { return card.Is<Destroyed>(); });
    if (GameController::instance().TestyStart)
        ArrangeTestyStart(deck);
    else if (!GameController::instance().TestJackSoor)
        deck = ShuffledFairly(deck);
    // The index becomes `DeckPos`, so the card at position 0 is dealt first.
    for (int position = 0; const auto card : deck)
        card.Replace<InDeckCard>(position++);
}

static std::vector<GameEntity> DeckInDealingOrder()
{
    auto cards = game.All<InDeckCard>();
    std::ranges::sort(cards, {}, [](GameEntity card) { return card.Get<InDeckCard>().DeckPos; });
    return cards;
}

// Card and sound share the same delay: slots 0 to 3 start after 0, 0.05, 0.1 and 0.15 seconds.
static void DealTo(int playerId, std::span<const GameEntity> cards)
{
    for (int slot = 0; const auto card : cards) {
        const auto delay = delayPerCard * static_cast<float>(slot);
        card.Replace<InHandCard>(playerId, slot++, handSize, delay);
        AudioService::instance().PlayeSoundAfterDelay(AudioService::Clip::InHand, delay);
    }
}

static void SpreadCardsToPlayersWithCurrentRoundHandSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    SeedRandomNumbersOfMatch(SameSeed);
    constexpr float secondsWithoutTaps = 0.5f;
    SharedViewService::instance().TurnProhibitor(secondsWithoutTaps);
    const auto deck = DeckInDealingOrder();
    // With fewer than eight cards nothing is dealt, so neither player gets a partial hand and
    // `subspan` stays within the deck.
    if (deck.size() < 2 * handSize)
        return;
    DealTo(1, std::span(deck).subspan(0, handSize));
    DealTo(2, std::span(deck).subspan(handSize, handSize));
}

static void SpreadCardsToTableWithCurrentRoundHandSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    SeedRandomNumbersOfMatch(SameSeed);
    const auto deck = DeckInDealingOrder();
    // The cards just dealt to the hands are expected to still have `InDeckCard`, so the table
    // takes positions 8 to 11.
    constexpr auto cardsJustDealtToHands = 2 * handSize, cardsForTable = handSize;
    if (deck.size() < cardsJustDealtToHands + cardsForTable)
        return;
    for (int slot = 0; const auto card : std::span(deck).subspan(cardsJustDealtToHands, cardsForTable)) {
        const auto delay = delayPerCard * static_cast<float>(slot);
        card.Replace<AtTableCard>(slot++, delay);
        AudioService::instance().PlayeSoundAfterDelay(AudioService::Clip::AtTable, delay);
    }
}

// Limits the table deal to the first hand of a round; later hands only refill the players' cards.
static bool IsFirstHand(GameEntity entity)
{
    const auto* hand = entity.Find<CurrentRoundHand>();
    return hand && hand->Value == 1;
}

/// Creates a deck for every round, shuffles it and deals the cards, unless the room server does so.
struct CardsFeature : Feature {
    CardsFeature() : Feature("CardsFeature")
    {
        // If this system ran between the two dealing systems, the table deal would skip eight
        // cards too many.
        React<Added<InHandCard, AtTableCard>, RemoveInDeckSystem>();
        React<Added<CreateDeck>, CreateCardsAndAddListenersWithCreateDeckSystem>();
        React<Added<Card>, ShuffleCardsAndAddInDeckSystem>();
        React<Added<CurrentRoundHand>, SpreadCardsToPlayersWithCurrentRoundHandSystem>();
        React<Added<CurrentRoundHand>, SpreadCardsToTableWithCurrentRoundHandSystem>(IsFirstHand);
    }
};

// Constructing this static object registers the feature when the program starts.
static const AllFeature::Registration<CardsFeature> registration;
