#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/LootboxFeature/Components.h"

/// The player's loot boxes on the menu, and the window in which they are opened.
class LootBoxView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count MEMBER Count NOTIFY changed)
    Q_PROPERTY(QString countText READ CountText NOTIFY changed)
    Q_PROPERTY(int price READ Price CONSTANT)
    Q_PROPERTY(Phases phase MEMBER Phase NOTIFY phaseChanged)
    Q_PROPERTY(bool isClosed READ IsClosed NOTIFY phaseChanged)
    Q_PROPERTY(QVariantMap prize MEMBER Prize NOTIFY changed)
    Q_PROPERTY(Words prizeText MEMBER PrizeText NOTIFY changed)
    Q_PROPERTY(Frames frame MEMBER Frame NOTIFY changed)
    Q_PROPERTY(Words duplicateText MEMBER DuplicateText NOTIFY changed)
    Q_PROPERTY(bool offersVideo MEMBER OffersVideo NOTIFY changed)

public:
    enum class Phases { Closed, Swelling, Revealing, Opened, Closing };
    Q_ENUM(Phases)
    enum class Frames { Plain, Rare, Legendary };
    Q_ENUM(Frames)

    QString CountText() const { return Count < 10 ? QString::number(Count) : "+10"; }
    bool IsClosed() const { return Phase == Phases::Closed; }
    static int Price();

    Q_INVOKABLE void BuyMoreLootBox();
    Q_INVOKABLE static void OnVideoClicked();

    int Count = 0;
    Phases Phase = Phases::Closed;
    /// The prize in the format that `ItemPicture.qml` expects.
    QVariantMap Prize;
    Words PrizeText;
    Frames Frame = Frames::Plain;
    /// If the player already owned the prize, says how many coins they get instead. Otherwise empty.
    Words DuplicateText;
    bool OffersVideo = false;

signals:
    void phaseChanged();
    void sparkled();

protected:
    void Start() override;

private:
    void ShowPrize(LootType loot);
    void ShowCoinsForDuplicate(int coins);
    void ClearPrize();
    void CelebratePrize();
    Routine OpenBox();
    Routine CloseBox();
    void EnterPhase(Phases phase);

    /// True if the prize includes coins. The player gets them at once, but the coin animation starts when the prize is revealed.
    bool _hasCoins = false;
    Routine _animation;
};
