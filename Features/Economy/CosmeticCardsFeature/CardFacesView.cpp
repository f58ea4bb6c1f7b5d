/*
 * Shows a carousel for each type of piece, and sample cards made from the centered pieces. The
 * click handlers never edit the lists for QML. They change components, and the listeners in
 * `Start` rebuild the lists. A purchase begins in `OnLockClicked`, which marks a piece, and
 * continues in `OnPurchaseYesClicked`, which hands the price and an unlock callback to
 * `MarketsService`.
 */
#include "Features/Economy/CosmeticCardsFeature/CardFacesView.h"

#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Table/CardsFeature/Components.h"

static const CosmeticCardElementView& PieceOf(CoreEntity entity)
{
    const auto& [type, id] = entity.Get<CosmeticCardPiece>();
    return CosmeticCardsService::FindOrDefault(type, id);
}

// Returns the first centered piece of this type, so each type should have only one. Piece 0 stands
// in while none is centered.
static const CosmeticCardElementView& PieceInCarousel(CosmeticCardType type)
{
    for (const auto entity : core.All<CenteredElement>())
        if (const auto& piece = PieceOf(entity); piece.Type == type)
            return piece;
    return CosmeticCardsService::FindOrDefault(type, 0);
}

// Relies on ids that count up from 0 without gaps. If pieces 0, 1 and 3 existed, piece 1 would be
// reported as the last.
static QVariantMap CarouselStateFor(const CosmeticCardElementView& piece)
{
    return {
        {"name", piece.Name.ToVariant()},
        {"isLocked", !CosmeticCardsService::EntityOf(piece.Type, piece.id).Is<Unlocked>()},
        {"isInBattlePass", piece.UnlockMethod == CosmeticCardUnlockType::Bp},
        {"gems", piece.GemPrice},
        {"isFirst", piece.id == 0},
        {"isLast", !CosmeticCardsService::EntityOf(piece.Type, piece.id + 1)},
    };
}

void CardFacesView::Start()
{
    Listen<Added<CenteredElement>, Added<Unlocked>>(core, [this] { ShowPieces(); });
    Listen<Added<CosmeticCardApplyMode>>(game, [this] { ShowPieces(); });
    Listen<Added<ChosenCosmeticCardElementToPurchase>>(
        core, [this](CoreEntity chosen) { emit purchaseAsked(static_cast<int>(PieceOf(chosen).Type)); });
    Listen<Removed<ChosenCosmeticCardElementToPurchase>>(core, [this] { emit purchaseAnswered(); });
}

void CardFacesView::ShowPieces()
{
    _pieces.clear();
    for (const auto type : CosmeticCardsService::AllTypes)
        _pieces.append(CarouselStateFor(PieceInCarousel(type)));
    ShowPreviews();
    _showsOpponentsDesign = CosmeticCardsService::ShowsOpponentsDesign();
    // Comes last, because one signal announces the pieces, the previews and the mode together.
    emit changed();
}

void CardFacesView::ShowPreviews()
{
    using enum CosmeticCardType;
    using enum CardSuit;
    constexpr Card samples[] = {{7, Clubs}, {12, Hearts}, {10, Diamonds}, {13, Spades}};
    // Locked pieces are included, so players can see a piece on the sample cards before they buy
    // it.
    const CosmeticCardTheme theme{
        PieceInCarousel(Background).id, PieceInCarousel(NumberSet).id, PieceInCarousel(PictureSet).id, PieceInCarousel(SuitSet).id};
    _previews.clear();
    for (const auto& [rank, suit] : samples) {
        const auto face = CosmeticCardsService::FaceOf(theme, rank, static_cast<int>(suit));
        _previews.append(
            QVariantMap{{"background", face.Background}, {"number", face.Number}, {"suit", face.Suit}, {"picture", face.Picture}});
    }
}

void CardFacesView::MoveCarousel(int type, int step)
{
    const auto& piece = PieceInCarousel(static_cast<CosmeticCardType>(type));
    // At piece 0 a step of -1 looks for id -1. No such piece exists, so the carousel stays where
    // it is.
    const auto neighbour = CosmeticCardsService::EntityOf(piece.Type, piece.id + step);
    if (!neighbour)
        return;
    // The old mark has to go first. Adding the new one triggers `ShowPieces`, which could
    // otherwise still find the old piece.
    CosmeticCardsService::EntityOf(piece.Type, piece.id).Remove<CenteredElement>();
    neighbour.Set<CenteredElement>();
}

void CardFacesView::OnLockClicked(int type)
{
    const auto& piece = PieceInCarousel(static_cast<CosmeticCardType>(type));
    if (piece.UnlockMethod == CosmeticCardUnlockType::Bp)
        return Say({"موجود در بتل پس!", "Exists in BattlePass!", "موجود في BattlePass"}, {.Seconds = 5});
    // Withdraws an earlier choice, so that only one piece is marked when the player confirms.
    OnPurchaseNoClicked();
    CosmeticCardsService::EntityOf(piece.Type, piece.id).Set<ChosenCosmeticCardElementToPurchase>();
}

void CardFacesView::OnPurchaseYesClicked()
{
    // Does nothing if no piece is chosen or an earlier unlock is still waiting.
    if (!core.Is<ChosenCosmeticCardElementToPurchase>() || core.Count<UnlockCosmeticCardPiece>() > 0)
        return;
    const auto& piece = PieceOf(core.Holder<ChosenCosmeticCardElementToPurchase>());
    // The callback keeps a reference to the piece's entry, which has to outlive it. The id comes
    // before the type here, unlike in `FindOrDefault`.
    const auto unlock = [&piece] { core.Create<UnlockCosmeticCardPiece>(piece.id, piece.Type); };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(unlock, piece.GemPrice);
}

void CardFacesView::OnPurchaseNoClicked()
{
    core.Holder<ChosenCosmeticCardElementToPurchase>().Remove<ChosenCosmeticCardElementToPurchase>();
}

void CardFacesView::OnApplyModeClicked()
{
    using enum CosmeticCardApplyType;
    const auto otherMode = CosmeticCardsService::ShowsOpponentsDesign() ? ShowOnlyMyCosmeticCard : ShowMixed;
    game.Replace<CosmeticCardApplyMode>(otherMode);
}

void CardFacesView::TestCosmetic()
{
    if (!GameController::instance().IsDebugMode)
        return;
    // The new `Unlocked` marks reach the listener in `Start`, so the tab needs no separate
    // refresh.
    for (const auto piece : core.All<CosmeticCardPiece>())
        piece.Set<Unlocked>();
    DebugService::Log("CosmeticCardLockedState Unlocked for every piece");
}
