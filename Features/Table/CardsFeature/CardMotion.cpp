/*
 * Moves a card view between the deck, a hand, the table and the winner's pile. The routines set
 * the layer and the face, wait where needed and call `MoveTo`, which stores the target in `_place`
 * and `_spot`. `FollowPlace` later compares that spot with a fresh one, so a resized window or a
 * changed pile moves the card again. `_layer` also tells `GoToTable` where the card came from.
 */
#include "Features/Table/CardsFeature/CardView.h"

#include "Engine/Placement.h"
#include "Engine/Tween.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/MyCardBackView.h"
#include "Features/Table/CollectFeature/CollectService.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/SharedViewService.h"

#include <QtMath>

// The part of `CardView` that places and moves the card.

void CardView::ResetToDeck()
{
    // Routines and tweens stop first, since one still running for the former card would move or
    // hide the view after the reset.
    _motion.Stop();
    _removal.Stop();
    Tween::Stop(this);
    const auto* deck = SharedViewService::PlaceIn(SharedViewService::instance().DeckTransforms, 0);
    Placement::CenterOver(this, deck);
    setRotation(deck->rotation());
    // The scale is relative to the view's own width: a deck place 50 wide and a card 100 wide give
    // 0.5.
    setScale(deck->width() / width());
    // Writing through the property system emits `turned`, which `visibleWidth` depends on.
    // Assigning `_turnedBy` directly would not.
    setProperty("turnedBy", 0);
    _isFaceDown = true;
    LeavePlaceFor(InDeck);
    if (_playedLast == this)
        _playedLast = nullptr;
}

void CardView::LeavePlaceFor(Layer layer)
{
    // Without a place, `FollowPlace` ignores the card until the next `MoveTo`. The pile must be
    // cleared too, because `SpotAt` prefers the pile's place to the one it is given.
    _layer = layer;
    _place = nullptr;
    _pile = {};
}

void CardView::MarkAsPlayedLast()
{
    // The former card is notified only after the pointer has changed, because `IsPlayedLast`
    // compares against it. The new card is announced later, by `changed` in `GoToTable`.
    const auto formerCard = _playedLast;
    _playedLast = this;
    if (formerCard)
        emit formerCard->changed();
}

void CardView::OnInDeckCard(const InDeckCard& place)
{
    SetAndNotify(_isFaceDown, !AreAllCardsOpen());
    // Position 0 is the top of the deck, with a z of 0. Position 51 lies at -51.
    setZ(InDeck - place.DeckPos);
    MoveTo(SharedViewService::PlaceIn(SharedViewService::instance().DeckTransforms, place.DeckPos), {.Moving = 0.3f, .Scaling = 0.5f});
}

// The place is taken by value, because the routine still uses it after its waits, when the
// component may be gone.
Routine CardView::GoToHand(InHandCard place)
{
    // A local id of 0 means that the seat isn't known yet. Going on too early would treat the
    // player's own cards as the opponent's.
    co_await Until([] { return Seats::LocalId() != 0; });
    const auto isMine = place.PlayerId == Seats::LocalId();
    _layer = InHand;
    setZ(InHand + place.PosInHand);
    SetAndNotify(_isFaceDown, !isMine && !AreAllCardsOpen() && !GameController::instance().ShowOpponentsCards);
    co_await Seconds(place.AnimationDelay);
    const auto& places = SharedViewService::instance();
    const auto& hands = isMine ? places.BottomCardsTransforms : places.TopCardsTransforms;
    MoveTo(SharedViewService::PlaceIn(hands, place.TotalCardsInHand, place.PosInHand), {.Moving = isMine ? 0.5f : 0.3f, .Scaling = 0.5f});
}

Routine CardView::GoToTable(AtTableCard place)
{
    // This must be read before `_layer` is overwritten. Cards dealt straight from the deck don't
    // count as played.
    const auto wasPlayedFromHand = _layer == InHand;
    _layer = OnTable;
    if (wasPlayedFromHand) {
        setZ(FlyingToTable);
        MarkAsPlayedLast();
    }
    co_await Seconds(place.AnimationDelay);
    // Both fields are set directly, so that one signal covers them and also `isPlayedLast`, which
    // depends on the layer.
    _isFaceDown = _isDimmed = false;
    emit changed();
    setZ(FlyingToTable + place.MidPos);
    MoveTo(
        SharedViewService::PlaceIn(SharedViewService::instance().TableCardsTransforms, place.MidPos), {.Moving = 0.35f, .Scaling = 0.3f});
    co_await Seconds(0.3f);
    setZ(OnTable + place.MidPos);
}

Routine CardView::GoToWinner(WonByPlayerCard won)
{
    const auto& places = SharedViewService::instance();
    const auto hasLocalPlayerWonIt = won.PlayerId == Seats::LocalId();
    const auto position = won.PositionOnCollectAnimation;
    const auto isFirst = position == 0;
    _isFaceDown = _isDimmed = false;
    LeavePlaceFor(FlyingToWinner);
    constexpr int noBuild = 0;
    SetAndNotify(_build, noBuild);
    // The card at position 3 waits 0.15 seconds. From position 7 on, the wait stays at 0.35
    // seconds, so large captures don't drag on.
    constexpr float secondsBetweenCards = 0.05f, longestWait = 0.35f;
    const auto secondsAfterFirst = std::min(secondsBetweenCards * static_cast<float>(position), longestWait);
    co_await Seconds(secondsAfterFirst);
    if (isFirst)
        emit CollectService::instance().showCollectBg();
    if (hasLocalPlayerWonIt)
        ShowBack(MyCardBackView::CurrentCardBackSprite());
    emit changed();
    setZ(FlyingToWinner + position);
    MoveTo(SharedViewService::PlaceIn(places.CollectedCardsTransforms, won.TotalCollectedCardsOnThisTry, position),
        {.Moving = 0.5f, .Scaling = 0.5f});
    co_await Seconds(0.5f);
    co_await GoToWonPile(hasLocalPlayerWonIt, isFirst);
}

// Turns the card over in two halves of 0.25 seconds, the duration used by `TurnTo`. The face is
// swapped for the back at 90 degrees, when the card is seen edge-on, so the swap isn't noticeable.
Routine CardView::GoToWonPile(bool isMine, bool raisesDust)
{
    const auto& places = SharedViewService::instance();
    const auto* pileAtBottom = places.BotCollectTransform;
    const auto* pile = isMine ? pileAtBottom : places.TopCollectTransform;
    MoveTo(pile, {.Moving = 0.5f, .Scaling = 0.5f});
    const auto quarterTurn = isMine ? 90 : -90;
    TurnTo(quarterTurn);
    co_await Seconds(0.25f);
    SetAndNotify(_isFaceDown, true);
    TurnTo(2 * quarterTurn);
    co_await Seconds(0.25f);
    setZ(InDeck);
    if (raisesDust && !core.Is<OnScoringSectionState>())
        ParticleService::instance().Play("Dust", pile);
}

Routine CardView::GoAway()
{
    co_await Seconds(1);
    setVisible(false);
}

void CardView::MoveTo(const QQuickItem* place, Durations seconds)
{
    _place = place;
    _spot = SpotAt(place);
    Tween::Move(this, _spot.Position, seconds.Moving);
    Tween::Rotate(this, static_cast<float>(place->rotation()), 0.3f);
    Tween::Scale(this, static_cast<float>(_spot.Scale), seconds.Scaling);
}

void CardView::FollowPlace()
{
    if (_place && SpotAt(_place) != _spot)
        MoveTo(_place, {.Moving = 0.3f, .Scaling = 0.3f});
}

void CardView::SetPlaceInPile(const PlaceInPile& place)
{
    _pile = place;
    emit changed();
}

// Fits the whole pile into one place by shrinking its cards. With three cards, the pile is 1 +
// 0.23 * 2 = 1.46 cards high, so the scale is about 0.685 and about 0.315 of the place remains
// free. The bottom card is shifted by -0.5 of that space, the middle one by 0 and the top one by
// +0.5. `coveredCards` is at least 1 here, so the division is valid.
CardView::Spot CardView::SpotAt(const QQuickItem* place) const
{
    const auto isInPile = _pile.Size > 1;
    if (!isInPile)
        return {Placement::PositionOver(this, place), place->width() / width()};

    constexpr qreal visiblePartOfCovered = 0.23;
    const auto coveredCards = static_cast<qreal>(_pile.Size - 1);
    const auto pileHeightInCards = 1 + visiblePartOfCovered * coveredCards;
    const auto cardScaleInPlace = 1 / pileHeightInCards;
    const auto spaceBesideCard = QPointF(_pile.Place->width(), _pile.Place->height()) * (1 - cardScaleInPlace);
    const auto shareOfSpaceBeforeCard = _pile.CardsBeneath / coveredCards;
    const auto offsetFromMiddle = spaceBesideCard * (shareOfSpaceBeforeCard - 0.5);
    return {Placement::PositionOver(this, _pile.Place) + offsetFromMiddle, cardScaleInPlace * _pile.Place->width() / width()};
}

qreal CardView::VisibleWidth() const
{
    // The minimum keeps a thin edge visible at 90 degrees, where the cosine is 0. At 180 degrees
    // the absolute value gives the full width again.
    constexpr qreal edgeWidth = 0.02;
    return std::max(edgeWidth, std::abs(std::cos(qDegreesToRadians(_turnedBy))));
}

void CardView::TurnTo(float degrees)
{
    Tween::To(this, "turnedBy", degrees, 0.25f, QEasingCurve::Linear);
}
