#include "Features/Table/TableServices/InstantiateService.h"

#include "Engine/ItemTree.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/PlayerView.h"

void InstantiateService::Awake()
{
    if (CardsParent)
        _cards = ItemsInside<CardView>(CardsParent);
    ShowMyFaces();
}

void InstantiateService::Start()
{
    Listen<Added<CenteredElement>, Added<Unlocked>>(core, [this] { ShowMyFaces(); });
}

/// Loads the images of all card faces in the player's theme, so that they are ready for the next deal. Does nothing during a round,
/// because the cards may then show the opponent's theme.
void InstantiateService::ShowMyFaces()
{
    if (game.Count<Card>() > 0)
        return;
    const auto mine = CosmeticCardsService::MyTheme();
    for (int id = 1; auto* card : _cards)
        card->ShowFace(Cards::FaceOf(id++), mine);
}

void InstantiateService::InstantiateCard(GameEntity card)
{
    if (auto* view = ViewOf(card))
        view->Link(card);
}

/// Returns the view for this card, or null if there are no views. A card with the same id gets the same view in every deck. This way,
/// fewer views have to change their image for a new deck.
CardView* InstantiateService::ViewOf(GameEntity card) const
{
    return _cards.empty() ? nullptr : _cards[static_cast<std::size_t>(Cards::IdOf(card) - 1) % _cards.size()];
}

void InstantiateService::BindPlayerView(GameEntity seat)
{
    const auto index = seat.Get<Player>().PlayerId - 1;
    if (index < PlayerViews.size())
        PlayerViews[index]->Link(seat);
}
