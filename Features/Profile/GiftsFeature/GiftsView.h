#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Profile/GiftsFeature/Gifts.h"

/// The player's gifts, the windows of giving and taking one, and the buttons that offer one.
class GiftsView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int stock MEMBER _stock NOTIFY changed)
    Q_PROPERTY(int given MEMBER _given NOTIFY changed)
    Q_PROPERTY(int received MEMBER _received NOTIFY changed)
    /// What others see of a giver, one entry for each tier: the "picture" of the badge and the "color" of the name in the chat
    /// room.
    Q_PROPERTY(QVariantList tiers MEMBER _tiers NOTIFY tiersChanged)
    // The names of the other players; empty while they are looked up.
    Q_PROPERTY(QString receiver MEMBER _receiver NOTIFY changed)
    Q_PROPERTY(QString requester MEMBER _requester NOTIFY changed)
    Q_PROPERTY(QString giver MEMBER _giver NOTIFY changed)
    /// What an offered gift is taken as.
    Q_PROPERTY(bool takesPlus MEMBER _isPlusChosen NOTIFY changed)
    /// What the last gift was.
    Q_PROPERTY(bool gotPlus MEMBER _gotPlus NOTIFY changed)
    Q_PROPERTY(bool hasMatchButton MEMBER _hasMatchButton NOTIFY changed)
    Q_PROPERTY(Button waitingButton MEMBER _waitingButton NOTIFY changed)

public:
    /// The buttons that are disabled while their offer waits for its answer.
    enum Button { NoButton, MatchButton, ProfileButton };
    Q_ENUM(Button)

    Q_INVOKABLE void OnGiftsClicked();
    Q_INVOKABLE static void OnShopClicked();
    Q_INVOKABLE static void OfferToOpponent() { Gifts::OfferTo(Gifts::RoomOpponent()); }
    /// To the player whose profile is open in the chat room.
    Q_INVOKABLE static void OfferToOpenProfile();
    Q_INVOKABLE void Accept() const { Gifts::Accept(_isPlusChosen ? GiftType::Plus : GiftType::Gem); }
    Q_INVOKABLE static void Decline() { Gifts::Decline(); }

signals:
    void tiersChanged();

protected:
    void Start() override;

private:
    /// Tells the pictures after each.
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
