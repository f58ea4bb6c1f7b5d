/*
 * Gives QML the state of the current bundle as properties and takes its clicks as invokable
 * methods. The properties are filled by ShowBundle, the countdown and the payment question, and
 * QML learns of new values through the changed signal. The click handlers are static: they hold no
 * state of the view and pass the decision on to BundlesService.
 */
#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"

/// Shows the bundle on sale: its button on the menu, its window, and the payment confirmation.
class CurrentActiveBundleView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Rows* items READ Items CONSTANT)
    Q_PROPERTY(bool hasBundle MEMBER HasBundle NOTIFY changed)
    Q_PROPERTY(bool isUnlocked MEMBER IsUnlocked NOTIFY changed)
    Q_PROPERTY(Words name MEMBER Name NOTIFY changed)
    Q_PROPERTY(Words expirationText MEMBER ExpirationText NOTIFY changed)
    Q_PROPERTY(Words moneyPrice MEMBER PriceText_RealMoney NOTIFY changed)
    Q_PROPERTY(QString coinPrice MEMBER PriceText_Coin NOTIFY changed)
    Q_PROPERTY(QString gemPrice MEMBER PriceText_Gem NOTIFY changed)
    Q_PROPERTY(Words question MEMBER Question NOTIFY changed)
    Q_PROPERTY(int videosWatched MEMBER VideosWatched NOTIFY changed)
    Q_PROPERTY(int videosNeeded MEMBER VideosNeeded NOTIFY changed)
    Q_PROPERTY(int minutesToNextVideo MEMBER MinutesToNextVideo NOTIFY changed)

public:
    Q_INVOKABLE void ShowBundle();
    Q_INVOKABLE static void OnBundlesClickedFromMenu();
    Q_INVOKABLE static void OnWatchVideoClicked() { BundlesService::OnWatchVideoClicked(); }
    Q_INVOKABLE static void OnUnlockWithCoinClicked() { AskWhetherToPay(BundleUnlockType::Coin); }
    Q_INVOKABLE static void OnUnlockWithGemClicked() { AskWhetherToPay(BundleUnlockType::Gem); }
    Q_INVOKABLE static void OnUnlockWithRealMoneyClicked() { AskWhetherToPay(BundleUnlockType::RealMoney); }
    Q_INVOKABLE static void OnAreYouSureYesClicked() { BundlesService::OnAreYouSureYesClicked(); }
    Q_INVOKABLE static void OnAreYouSureNOClicked() { BundlesService::OnAreYouSureNOClicked(); }

    // The pointer stays the same for the life of the view, hence CONSTANT; new rows are put into
    // the same object, which the view owns.
    Rows* Items() { return &_items; }

    bool HasBundle = false;
    bool IsUnlocked = false;
    Words Name;
    Words ExpirationText;
    // Holds a different currency per language: toman in Persian, dollars in English and Arabic.
    Words PriceText_RealMoney;
    QString PriceText_Coin;
    QString PriceText_Gem;
    Words Question;
    int VideosWatched = 0;
    // Starts at 1, so a progress ratio can be calculated before ShowBundle sets the bundle's real
    // number.
    int VideosNeeded = 1;
    /// 0 if the player may watch a video now.
    int MinutesToNextVideo = 0;

protected:
    void Start() override;

private:
    // Logs the click and forwards it. The confirmation window opens later, when
    // RequestBundleUnlocked is added.
    static void AskWhetherToPay(BundleUnlockType payment);

    void SetTexts(const BundlePackage& package);
    void ShowItems(const BundlePackage& package);
    Routine CountDownToNextVideo();
    void AskToConfirmPayment();
    void OnUnlocked(BundleUnlockType payment);

    Rows _items;
    // Keeps the countdown that was started last; each new BundleVideoProgress assigns another one.
    Routine _countdown;
};
