#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Profile/GiftsFeature/Components.h"

/// The shop page, the payment confirmation, and the windows that show received coins, gems or membership days.
class MarketsView : public SceneObject, public Singleton<MarketsView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* tiles READ Tiles CONSTANT)
    Q_PROPERTY(int currentPanel MEMBER CurrentPanel NOTIFY currentPanelChanged)
    Q_PROPERTY(bool isLoading READ IsLoading NOTIFY changed)
    /// The membership that is sold for coins. Empty if there is none.
    Q_PROPERTY(QVariantMap plusForCoins READ PlusForCoins NOTIFY changed)
    Q_PROPERTY(int giftsInStock READ GiftsInStock NOTIFY changed)
    Q_PROPERTY(Words question MEMBER Question NOTIFY changed)
    /// The amounts shown in the `ReceivedPanel` windows, keyed by window name, such as "coins-received".
    Q_PROPERTY(QVariantMap received MEMBER _received NOTIFY changed)

public:
    enum Tab { Coins, Plus, Gems, Gifts, Boosts, ComingSoon };
    Q_ENUM(Tab)

    Q_INVOKABLE void OnShopClicked();
    Q_INVOKABLE void OnShopPanelsClicked(int panelNo);
    /// Opens the shop at this tab, and closes dismissible windows in front of it. If called during a match, the shop opens when the player
    /// returns to the menu.
    Q_INVOKABLE void OpenTab(int panelNo);

    Q_INVOKABLE static void OnProductClicked(int id) { ZarinpalShop::OnProductClicked(id); }
    Q_INVOKABLE static void OnPaymentConfirmed() { ZarinpalShop::OnPaymentConfirmed(); }
    Q_INVOKABLE static void OnPaymentDeclined() { ZarinpalShop::OnPaymentDeclined(); }

    /// For testing: shows a video reward of `value` coins, without adding them to the balance.
    Q_INVOKABLE void VideoReward(int value);
    /// Shows the amount in the "coins-received", "gems-received" or "plus-received" window.
    void ShowReceived(const QString& window, int amount);

    static QVariantMap TileFor(const ZarinpalShopProduct& product);

    Rows* Tiles() { return &_tiles; }
    /// Returns whether the shop is still waiting for settings from the back end, such as prices.
    bool IsLoading() const;
    static QVariantMap PlusForCoins();
    static int GiftsInStock() { return ValueOf<MyCurrentGiftsStock>(); }

    int CurrentPanel = Coins;
    Words Question;

signals:
    void currentPanelChanged();

protected:
    void Start() override;

private:
    bool OpenShopOrSayWhyNot();
    void OpenTabAfterMatch(int panelNo);
    void OpenRequestedTab();
    void ShowTiles();
    void UpdatePaymentQuestion();
    void OnPurchaseSuccessful(int id);

    Rows _tiles;
    QVariantMap _received;
    std::optional<int> _tabToOpenOnMenu;
    Routine _secondTapBlock;
};
