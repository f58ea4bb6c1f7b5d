/*
 * Ties a view to a card entity. Component changes arrive through the listeners set up in `Link`,
 * which update the displayed properties or start a movement routine. Taps take the opposite way:
 * `OnClicked` filters them, `TapOnceAllowed` waits until taps are permitted, and an accepted tap
 * becomes a `Clicked` component on the entity for the game logic to handle.
 */
#include "Features/Table/CardsFeature/CardView.h"

#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/OpponentMetaDataView.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/TableServices/NewOnlineService.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Features/Table/TurnFeature/Components.h"

bool CardView::AreAllCardsOpen()
{
    return GameModes::CurrentMode() == GameMode::VisibleMatch;
}

void CardView::Start()
{
    // A view without a living card stays hidden until `Link` shows it.
    setVisible(LinkedEntity.IsAlive());
    emit changed();
    connect(&SharedViewService::instance(), &SharedViewService::placesMoved, this, &CardView::FollowPlace);
}

void CardView::Link(GameEntity card)
{
    // The listeners of the former card must go first, or the view would react to two cards at
    // once.
    StopListening();
    LinkedEntity = card;
    ResetToDeck();
    _isDimmed = _isChosen = _isDropped = false;
    // The current state is read here, and the two listeners below follow later changes.
    _isClickable = !game.Is<MakeCardsUnclickableForAutoCollect>();
    _build = 0;
    setVisible(true);
    emit changed();

    // A card's back shows the opponent's design until the local player wins the card. The design isn't read directly in `Link`, but in a
    // listener. Listeners run after the frame's systems, when the design is known.
    ListenTo<Added<Card>>(card, [this] { ShowBack(OpponentMetaDataView::instance().OpponentCardBackSprite); });
    ListenTo<Added<CosmeticCardTheme>>(card, [=, this] { ShowFace(card.Get<Card>(), card.Get<CosmeticCardTheme>()); });
    ListenTo<Added<InDeckCard>>(card, [=, this] { OnInDeckCard(card.Get<InDeckCard>()); });
    ListenTo<Added<InHandCard>>(card, [=, this] { _motion = GoToHand(card.Get<InHandCard>()); });
    ListenTo<Added<AtTableCard>>(card, [=, this] { _motion = GoToTable(card.Get<AtTableCard>()); });
    ListenTo<Added<WonByPlayerCard>>(card, [=, this] { _motion = GoToWinner(card.Get<WonByPlayerCard>()); });
    ListenTo<Added<PossibleToDrop>>(card, [this] { SetAndNotify(_isDimmed, false); });
    ListenTo<Removed<PossibleToDrop>>(card, [this] { OnPossibleToDropRemoved(); });
    ListenTo<Added<ChosenForCollect>>(card, [this] { SetAndNotify(_isChosen, true); });
    ListenTo<Removed<ChosenForCollect>>(card, [this] { SetAndNotify(_isChosen, false); });
    ListenTo<Added<DroppedCard>>(card, [this] { SetAndNotify(_isDropped, true); });
    ListenTo<Removed<DroppedCard>>(card, [this] { SetAndNotify(_isDropped, false); });
    using DroppedAtServersTable = MirrorDroppedCard;
    // The server's mark for a dropped card sets the same flag as the local one, so the view looks
    // alike in both kinds of match.
    ListenTo<Added<DroppedAtServersTable>>(card, [this] { SetAndNotify(_isDropped, true); });
    ListenTo<Removed<DroppedAtServersTable>>(card, [this] { SetAndNotify(_isDropped, false); });
    ListenTo<Added<CassinoBuild>>(card, [this] { OnCassinoBuild(); });
    ListenTo<Removed<CassinoBuild>>(card, [this] { OnCassinoBuild(); });
    ListenTo<Added<ClickCooldown>>(card, [this] { clickCoroutine = EndClickCooldown(); });
    // Removal has its own routine, so that it doesn't replace a movement in `_motion` that is
    // still under way.
    ListenTo<Added<Destroyed>>(card, [this] { _removal = GoAway(); });
    Listen<Added<MakeCardsUnclickableForAutoCollect>>(game, [this] { SetAndNotify(_isClickable, false); });
    Listen<Removed<MakeCardsUnclickableForAutoCollect>>(game, [this] { SetAndNotify(_isClickable, true); });
    Listen<Added<CosmeticCardApplyMode>>(game, [=](GameEntity mode) {
        if (mode.Get<CosmeticCardApplyMode>().Type == CosmeticCardApplyType::ShowOnlyMyCosmeticCard)
            card.Replace<CosmeticCardTheme>(CosmeticCardsService::MyTheme());
    });
}

void CardView::ShowFace(const Card& card, const CosmeticCardTheme& theme)
{
    // These six numbers determine all four images, so an equal array means there is nothing to
    // load. `_face` starts with zeros, which no real card matches, because ranks start at 1.
    const std::array face{card.Rank, static_cast<int>(card.Suit), theme.Background, theme.NumberSet, theme.SuitSet, theme.PictureSet};
    if (_face == face)
        return;
    _face = face;
    const auto images = CosmeticCardsService::FaceOf(theme, card.Rank, static_cast<int>(card.Suit));
    BgImage = images.Background;
    Top_Num_1_Digit = images.Number;
    Top_Suit = images.Suit;
    FaceImage = images.Picture;
    emit faceChanged();
}

void CardView::ShowBack(const QUrl& back)
{
    if (BackSpriteRenderer == back)
        return;
    BackSpriteRenderer = back;
    emit backChanged();
}

// Starts the cooldown before the tap is handled, so that a quick second tap is rejected. The
// listener in `Link` ends the cooldown through `EndClickCooldown`.
void CardView::OnClicked()
{
    if (!LinkedEntity)
        return;
    if (LinkedEntity.Is<ClickCooldown>()) {
        DebugService::LogError("Spam");
        return;
    }
    NewOnlineService::instance().AddClickCooldownToCards();
    _tap = TapOnceAllowed();
}

Routine CardView::TapOnceAllowed()
{
    // A tap made while taps are prohibited is kept and tried again each frame. The reasons to
    // reject it are checked only after the wait, against the state of the game at that moment.
    while (NewOnlineService::instance().Prohibittor)
        co_await NextFrame();
    if (const auto* reason = ReasonToRejectTap())
        DebugService::LogError(QString("the card takes no tap: ") + reason);
    else
        LinkedEntity.Set<Clicked>();
}

// Checks the states that block all cards before the card itself. Accepted are the local player's
// hand cards and the cards on the table; a card in the deck or already won is refused.
const char* CardView::ReasonToRejectTap() const
{
    if (game.Is<OnlineChangeTurnInProgress>())
        return "the turn is changing";
    if (core.Is<BlockObjectInteraction>())
        return "a window is open";
    if (const auto* hand = LinkedEntity.Find<InHandCard>())
        return hand->PlayerId == Seats::LocalId() ? nullptr : "it is not the player's";
    return LinkedEntity.Has<AtTableCard>() ? nullptr : "it does not lie on the table";
}

Routine CardView::EndClickCooldown()
{
    co_await Seconds(0.15f);
    LinkedEntity.Remove<ClickCooldown>();
}

// Only a card still in a hand is dimmed. A card that loses the mark because it was played stays
// bright, and so do all cards in a mode with open cards.
void CardView::OnPossibleToDropRemoved()
{
    const auto isUnplayable = GameModes::IsOfflineOrBot() && LinkedEntity.Has<InHandCard>();
    SetAndNotify(_isDimmed, isUnplayable && !AreAllCardsOpen());
}

// Serves both the adding and the removal of a build, since `BuildOf` returns 0 once the component
// is gone. An opponent's hand card shows 0 as well, because its label would give away what it is
// reserved for.
void CardView::OnCassinoBuild()
{
    const auto* hand = LinkedEntity.Find<InHandCard>();
    const auto isOpponents = hand && hand->PlayerId != Seats::LocalId();
    SetAndNotify(_build, isOpponents ? 0 : Cards::BuildOf(LinkedEntity));
}
