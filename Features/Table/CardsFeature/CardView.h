#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"

#include <QPointer>
#include <QUrl>

/// Shows a card where it lies and takes the player's taps. The rules never wait for it.
class CardView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl bgImage MEMBER BgImage NOTIFY faceChanged)
    Q_PROPERTY(QUrl numberImage MEMBER Top_Num_1_Digit NOTIFY faceChanged)
    Q_PROPERTY(QUrl suitImage MEMBER Top_Suit NOTIFY faceChanged)
    Q_PROPERTY(QUrl faceImage MEMBER FaceImage NOTIFY faceChanged)
    Q_PROPERTY(QUrl backImage MEMBER BackSpriteRenderer NOTIFY backChanged)
    Q_PROPERTY(bool isFaceDown MEMBER _isFaceDown NOTIFY changed)
    Q_PROPERTY(qreal turnedBy MEMBER _turnedBy NOTIFY turned)
    Q_PROPERTY(qreal visibleWidth READ VisibleWidth NOTIFY turned)
    Q_PROPERTY(bool isDimmed MEMBER _isDimmed NOTIFY changed)
    Q_PROPERTY(bool isChosen MEMBER _isChosen NOTIFY changed)
    Q_PROPERTY(bool isDropped MEMBER _isDropped NOTIFY changed)
    Q_PROPERTY(bool isPlayedLast READ IsPlayedLast NOTIFY changed)
    Q_PROPERTY(bool isCovered READ IsCovered NOTIFY changed)
    Q_PROPERTY(bool isClickable MEMBER _isClickable NOTIFY changed)
    Q_PROPERTY(int build MEMBER _build NOTIFY changed)

public:
    void ShowFace(const Card& card, const CosmeticCardTheme& theme);
    /// Becomes the view of this card, at the deck.
    void Link(GameEntity card);

    /// The cards of a pile share a place, each a little lower than the one beneath. With a size of 1 the card lies by itself.
    struct PlaceInPile {
        const QQuickItem* Place = nullptr;
        int CardsBeneath = 0;
        int Size = 1;
    };
    void SetPlaceInPile(const PlaceInPile& place);

    Q_INVOKABLE void OnClicked();

signals:
    void faceChanged();
    void backChanged();
    void turned();

protected:
    void Start() override;

private:
    /// Drawing order: cards on the way to a winner lie above those just played, and so on down to the deck.
    enum Layer { InDeck = 0, OnTable = 100, InHand = 200, FlyingToTable = 250, FlyingToWinner = 300 };

    struct Spot {
        QPointF Position;
        qreal Scale = 1;

        bool operator==(const Spot&) const = default;
    };

    void ShowBack(const QUrl& back);
    /// Changes a property of the picture. It hears of true changes only: a deal reaches all 52 views, and most have nothing new to
    /// show.
    void SetAndNotify(auto& property, auto value)
    {
        if (property == value)
            return;
        property = value;
        emit changed();
    }
    void OnCassinoBuild();
    void OnPossibleToDropRemoved();
    /// What keeps the card from being tapped, for the log; null if nothing does.
    const char* ReasonToRejectTap() const;
    Routine TapOnceAllowed();
    Routine EndClickCooldown();
    static bool AreAllCardsOpen();

    // CardMotion.cpp

    void ResetToDeck();
    void OnInDeckCard(const InDeckCard& place);
    void LeavePlaceFor(Layer layer);
    void MarkAsPlayedLast();
    Routine GoToHand(InHandCard place);
    Routine GoToTable(AtTableCard place);
    Routine GoToWinner(WonByPlayerCard won);
    Routine GoToWonPile(bool isMine, bool raisesDust);
    Routine GoAway();

    /// The share of the width that is seen of a turning card.
    qreal VisibleWidth() const;
    struct Durations {
        float Moving = 0;
        float Scaling = 0;
    };
    void MoveTo(const QQuickItem* place, Durations seconds);
    /// Goes after its place if that is no longer where it was.
    void FollowPlace();
    Spot SpotAt(const QQuickItem* place) const;
    bool IsCovered() const { return _pile.CardsBeneath + 1 < _pile.Size; }
    bool IsPlayedLast() const { return _playedLast == this && _layer == OnTable; }
    void TurnTo(float degrees);

    GameEntity LinkedEntity;
    QUrl BgImage;
    QUrl Top_Num_1_Digit;
    QUrl Top_Suit;
    /// The picture of a Jack, Queen or King; empty for other cards.
    QUrl FaceImage;
    QUrl BackSpriteRenderer;

    std::array<int, 6> _face{};

    Layer _layer = InDeck;
    const QQuickItem* _place = nullptr;
    Spot _spot;
    PlaceInPile _pile;
    static inline QPointer<CardView> _playedLast;

    bool _isFaceDown = true;
    /// Degrees about the upright axis, on the way to the winner.
    qreal _turnedBy = 0;
    bool _isDimmed = false;
    bool _isChosen = false;
    bool _isDropped = false;
    bool _isClickable = true;
    /// The value of the Cassino build that the card is for, or 0.
    int _build = 0;

    /// The card's way to its place. A new place replaces it.
    Routine _motion;
    Routine _removal;
    Routine _tap;
    Routine clickCoroutine;
};
