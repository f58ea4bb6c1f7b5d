/*
 * Keeps one entity per card face piece in step with the preferences and the user data from the
 * back end, and gives cards their design. At start, the pieces are created from the table in
 * `CosmeticCardsService` and unlocked from the saved list. Later unlocks come from user data or
 * from an `UnlockCosmeticCardPiece` request, and a new `Unlocked` on a piece saves the list again.
 * The chosen ids live in the preferences, while `CenteredElement` marks what a carousel shows, so
 * the two can differ while the player previews a locked piece.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"

namespace {

using CosmeticCardsService::ShowsOpponentsDesign;

constexpr auto unlockedKey = PrefsKeys::UnlockedCosmeticCardPiecesKey;
constexpr auto modeKey = "CosmeticCardApplyMode";

// Builds an entry such as `NumberSet:2`. Saving and unlocking share this format, so a change here
// makes stored lists unreadable.
QString StoredEntryOf(CoreEntity entity)
{
    const auto& piece = entity.Get<CosmeticCardPiece>();
    return CosmeticCardsService::NameOf(piece.Type) + ':' + QString::number(piece.id);
}

// Compares whole entries, so `Background:1` doesn't match `Background:10`. Entries without a
// matching piece are ignored, and pieces that are missing from the list aren't locked.
void UnlockPiecesIn(const QString& list)
{
    const auto entries = list.split('-');
    for (const auto piece : core.All<CosmeticCardPiece>())
        if (entries.contains(StoredEntryOf(piece)))
            piece.Set<Unlocked>();
}

void UnlockCosmeticCardSystem(CoreEntity request)
{
    // Copied before the request is destroyed. The names bind by position, so they must follow the
    // field order `Id`, `Type`.
    const auto [id, type] = request.Get<UnlockCosmeticCardPiece>();
    request.Destroy();
    if (const auto piece = CosmeticCardsService::EntityOf(type, id)) {
        piece.Set<Unlocked>().Remove<ChosenCosmeticCardElementToPurchase>();
        CosmeticCardsService::Choose(type, id);
    }
}

void AddUnlockedToCosmeticCardsWithPlayfabUserDataSystem(CoreEntity backend)
{
    UnlockPiecesIn(backend.Get<UserData>().value.value(unlockedKey));
}

void LoadCosmeticCardApplyModeSystem()
{
    using enum CosmeticCardApplyType;
    // Any other text, or none on a first start, gives `ShowMixed`, although the component itself
    // defaults to the other mode.
    game.Replace<CosmeticCardApplyMode>(Preferences::Text(modeKey) == "ShowOnlyMyCosmeticCard" ? ShowOnlyMyCosmeticCard : ShowMixed);
}

void SaveCosmeticCardApplyModeSystem()
{
    Preferences::Set(modeKey, QString(ShowsOpponentsDesign() ? "ShowMixed" : "ShowOnlyMyCosmeticCard"));
}

void LogTypesWithoutChoice()
{
    for (const auto type : CosmeticCardsService::AllTypes)
        if (!Preferences::Has(CosmeticCardsService::KeyOfChoice(type)))
            DebugService::LogError("adding unlocked: " + CosmeticCardsService::NameOf(type));
}

void CreateCosmeticCardsSystem()
{
    LogTypesWithoutChoice();
    for (const auto& piece : CosmeticCardsService::Views()) {
        // A stored id that isn't in the table resolves to the default piece, so exactly one piece
        // per type is centred.
        const auto& chosen = CosmeticCardsService::FindOrDefault(piece.Type, CosmeticCardsService::ChosenId(piece.Type));
        const auto isChosen = piece.id == chosen.id;
        const auto isDefault = piece.id == 0;
        core.Create<CosmeticCardPiece>(piece.Type, piece.id).Set<Unlocked>(isChosen || isDefault).Set<CenteredElement>(isChosen);
    }
    // Needs the entities from the loop above, because it only marks existing pieces.
    UnlockPiecesIn(Preferences::Text(unlockedKey));
}

void SaveCosmeticCardsPiecesSystem()
{
    // Starts from the stored entries, so that a save can add to the list but not drop from it.
    // Stored `Background:1` plus unlocked `Background:0` and `Background:1` gives
    // `Background:1-Background:0`. Skipping empty parts keeps an empty list from leaving a stray
    // separator at the front.
    auto entries = Preferences::Text(unlockedKey).split('-', Qt::SkipEmptyParts);
    for (const auto piece : core.All<CosmeticCardPiece, Unlocked>())
        entries.append(StoredEntryOf(piece));
    entries.removeDuplicates();
    Preferences::Set(unlockedKey, entries.join('-'));
}

void SaveChosenElementsSystem(CoreEntity centred)
{
    const auto& piece = centred.Get<CosmeticCardPiece>();
    CosmeticCardsService::Choose(piece.Type, piece.id);
}

/// Moves each carousel to the player's chosen piece, such as their card background. User data from the back end may have changed this
/// choice. A carousel that shows a locked piece doesn't move, because the player is previewing that piece.
void CenterChosenElementsSystem()
{
    const auto centredExceptPreviews = core.All<CenteredElement, Unlocked>();
    for (const auto centred : centredExceptPreviews) {
        const auto type = centred.Get<CosmeticCardPiece>().Type;
        const auto& chosen = CosmeticCardsService::FindOrDefault(type, CosmeticCardsService::ChosenId(type));
        centred.Remove<CenteredElement>();
        CosmeticCardsService::EntityOf(type, chosen.id).Set<CenteredElement>();
    }
}

void AddCosmeticCardThemeToCardsDefaultSystem(const std::vector<GameEntity>& cards)
{
    const auto mine = CosmeticCardsService::MyTheme();
    for (const auto card : cards)
        card.Replace<CosmeticCardTheme>(mine);
}

// Replaces the default design once the card's holder is known. Without `Self`, the card keeps the
// design it has. In mixed mode, other players' cards get the last opponent's design or, if none is
// recorded, the pieces with id 0.
void AddCosmeticCardThemeToCardsSystem(GameEntity card)
{
    if (!game.Has<Self>())
        return;
    const auto isMine = card.Get<InHandCard>().PlayerId == game.Get<Self>().SelfId;
    const auto* opponents = game.Find<OpponentCosmeticCardData>();
    if (isMine || !ShowsOpponentsDesign())
        card.Replace<CosmeticCardTheme>(CosmeticCardsService::MyTheme());
    else
        card.Replace<CosmeticCardTheme>(opponents ? opponents->Theme : CosmeticCardTheme());
}

struct CosmeticCardsFeature : Feature {
    CosmeticCardsFeature() : Feature("CosmeticCardsFeature")
    {
        React<Added<UnlockCosmeticCardPiece>, UnlockCosmeticCardSystem>();
        React<Added<UserData>, AddUnlockedToCosmeticCardsWithPlayfabUserDataSystem>(Holding<UserData, Backend>);
        // When user data arrives, save the list of unlocked pieces again. Some of them may be missing from the preferences.
        React<Added<UserData>, SaveCosmeticCardsPiecesSystem>(Holding<UserData, Backend>);
        AtStart<LoadCosmeticCardApplyModeSystem>();
        React<Added<CosmeticCardApplyMode>, SaveCosmeticCardApplyModeSystem>();
        AtStart<CreateCosmeticCardsSystem>();
        React<Added<Unlocked>, SaveCosmeticCardsPiecesSystem>(Holding<Unlocked, CosmeticCardPiece>);
        // Needs both components, so previewing a locked piece leaves the saved choice alone, and
        // unlocking the centred piece saves it.
        React<Added<CenteredElement, Unlocked>, SaveChosenElementsSystem>(Holding<CenteredElement, Unlocked>);
        React<Removed<RecievePlayfabUserData>, CenterChosenElementsSystem>();
        React<Added<Card>, AddCosmeticCardThemeToCardsDefaultSystem>();
        React<Added<InHandCard>, AddCosmeticCardThemeToCardsSystem>();
    }
};

const AllFeature::Registration<CosmeticCardsFeature> registration;

} // namespace
