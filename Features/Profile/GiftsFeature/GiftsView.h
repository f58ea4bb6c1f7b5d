#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

/// The buttons and windows for giving gifts to other players and receiving gifts from them.
class GiftsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stock MEMBER _stock NOTIFY changed)
    Q_PROPERTY(int given MEMBER _given NOTIFY changed)
    Q_PROPERTY(int received MEMBER _received NOTIFY changed)
    /// The rewards for giving gifts. In each entry, "picture" is the image of a badge, and "color" is the colour of the player's name in
    /// the chat room.
    Q_PROPERTY(QVariantList tiers MEMBER _tiers NOTIFY tiersChanged)
    // Other players' names. The player offers `receiver` a gift, gets an offer from `requester`, and gets a gift from `giver`. A name can
    // be empty while it is loading.
    Q_PROPERTY(QString receiver MEMBER _receiver NOTIFY changed)
    Q_PROPERTY(QString requester MEMBER _requester NOTIFY changed)
    Q_PROPERTY(QString giver MEMBER _giver NOTIFY changed)
    /// The player's choice when they accept a gift: true for a Plus membership, false for gems.
    Q_PROPERTY(bool takesPlus MEMBER _isPlusChosen NOTIFY changed)
    /// True if the last received gift was Plus, false if it was gems.
    Q_PROPERTY(bool gotPlus MEMBER _gotPlus NOTIFY changed)
    Q_PROPERTY(bool hasMatchButton MEMBER _hasMatchButton NOTIFY changed)
    Q_PROPERTY(Button waitingButton MEMBER _waitingButton NOTIFY changed)

public:
    /// The buttons that can be disabled while the player waits for the answer to their offer.
    enum Button { NoButton, MatchButton, ProfileButton };
    Q_ENUM(Button)

    Q_INVOKABLE void OnGiftsClicked();
    Q_INVOKABLE static void OnShopClicked();
    Q_INVOKABLE static void OfferToOpponent() { Gifts::OfferTo(Gifts::RoomOpponent()); }
    /// Offers a gift to the player whose profile is open in the chat room.
    Q_INVOKABLE static void OfferToOpenProfile();
    Q_INVOKABLE void Accept() const { Gifts::Accept(_isPlusChosen ? GiftType::Plus : GiftType::Gem); }
    Q_INVOKABLE static void Decline() { Gifts::Decline(); }

signals:
    void tiersChanged();

protected:
    void Start() override;

private:
    /// Calls `handler` whenever one of the `Changes` occurs, then emits `changed`.
    template <class... Changes, class Handler>
    void ListenAndRefresh(const Handler& handler);

    void ListenToSentOffers();
    void ListenToReceivedOffers();
    void ShowCounters();
    Routine OpenGifts();
    void ShowTiers();
    void ResetMatchButton();
    void OnRequestSent();
    void OnRequestReceived();
    void ShowAnswer(const QString& window);
    Routine ShowName(const QString& playerId, QString& name);

    int _stock = 0;
    int _given = 0;
    int _received = 0;
    QVariantList _tiers;
    QString _receiver;
    QString _requester;
    QString _giver;
    bool _isPlusChosen = true;
    bool _gotPlus = true;
    bool _hasMatchButton = false;
    Button _waitingButton = NoButton;
    Routine _opening;
    Routine _receiverLookup;
    Routine _requesterLookup;
    Routine _giverLookup;
};
