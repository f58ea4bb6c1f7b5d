#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Economy/CosmeticCardsFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"

#include <QPointer>
#include <QUrl>

/// Displays a card and handles the player's taps on it. The game logic isn't notified when the card's animations end.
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
    /// Makes this view display `card`, and moves the view to the deck.
    void Link(GameEntity card);

    /// The position of the card in a pile. `Place` is the place on the table that all cards of the pile share. Each card is drawn slightly
    /// further down and to the right than the card beneath it. A `Size` of 1 means that the card isn't in a pile.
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
    /// The drawing order of the cards, from bottom to top.
    enum Layer { InDeck = 0, OnTable = 100, InHand = 200, FlyingToTable = 250, FlyingToWinner = 300 };

    struct Spot {
        QPointF Position;
        qreal Scale = 1;

        bool operator==(const Spot&) const = default;
    };

    void ShowBack(const QUrl& back);
    void SetAndNotify(auto& property, auto value)
    {
        if (property == value)
            return;
        property = value;
        emit changed();
    }
    void OnCassinoBuild();
    void OnPossibleToDropRemoved();
    /// Returns the reason why the card can't be tapped, as a string for the log, or null if it can be tapped.
    const char* ReasonToRejectTap() const;
    Routine TapOnceAllowed();
    Routine EndClickCooldown();
    static bool AreAllCardsOpen();

    // Defined in CardMotion.cpp:

    void ResetToDeck();
    void OnInDeckCard(const InDeckCard& place);
    void LeavePlaceFor(Layer layer);
    void MarkAsPlayedLast();
    Routine GoToHand(InHandCard place);
    Routine GoToTable(AtTableCard place);
    Routine GoToWinner(WonByPlayerCard won);
    Routine GoToWonPile(bool isMine, bool raisesDust);
    Routine GoAway();

    /// Returns the visible width of the card while it turns over, as a fraction of its full width.
    qreal VisibleWidth() const;
    struct Durations {
        float Moving = 0;
        float Scaling = 0;
    };
    void MoveTo(const QQuickItem* place, Durations seconds);
    /// Moves the card if its place on the screen has changed, for example because the window was resized.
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
    /// The rotation about the card's vertical axis, in degrees. A captured card turns over on its way to the pile of won cards.
    qreal _turnedBy = 0;
    bool _isDimmed = false;
    bool _isChosen = false;
    bool _isDropped = false;
    bool _isClickable = true;
    /// The build value shown on the card's label in Cassino, or 0 for no label. Covered cards hide their label.
    int _build = 0;

    /// The routine that moves the card to its place. A new movement replaces the current one.
    Routine _motion;
    Routine _removal;
    Routine _tap;
    Routine clickCoroutine;
};
