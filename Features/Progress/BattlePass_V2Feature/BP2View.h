#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

#include <set>

/// The windows of the running event: its tracks, its quests, and where levels and the premium pass are bought.
class BP2View : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isRunning MEMBER _isRunning NOTIFY changed)
    Q_PROPERTY(bool isRestored MEMBER _isRestored NOTIFY changed)
    Q_PROPERTY(bool isPremium MEMBER _isPremium NOTIFY changed)
    Q_PROPERTY(bool hasNotice MEMBER _hasNotice NOTIFY changed)
    Q_PROPERTY(QVariantMap season MEMBER _season NOTIFY changed)
    Q_PROPERTY(Words remainingTime MEMBER _remainingTime NOTIFY changed)
    Q_PROPERTY(QString questTime MEMBER _questTime NOTIFY changed)
    Q_PROPERTY(int openQuests MEMBER _openQuests NOTIFY changed)
    /// For the result of a match: "gained", "total", "cap" and "maxLevel".
    Q_PROPERTY(QVariantMap match MEMBER _match NOTIFY changed)
    /// A row a level, with its "free" and its "premium" reward.
    /// What can be had for a video, and for gems: points, price.
    Q_PROPERTY(QVariantMap pointOffers READ PointOffers CONSTANT)
    Q_PROPERTY(Rows* levels READ Levels CONSTANT)
    Q_PROPERTY(Rows* quests READ Quests CONSTANT)
    /// The normal pass and the plus pass.
    Q_PROPERTY(Rows* offers READ Offers CONSTANT)

    // The bar follows the true values only while the panel is up, so that a player sees what was gained.
    Q_PROPERTY(bool isPanelUp MEMBER _isPanelUp)
    Q_PROPERTY(int shownLevel MEMBER _shownLevel NOTIFY barChanged)
    Q_PROPERTY(QString progressText MEMBER _progressText NOTIFY barChanged)

public:
    explicit BP2View(QQuickItem* parent = nullptr);

    /// The panel opens.
    Q_INVOKABLE void ShowLevelUiWithDelay(float seconds);
    /// The first level with something to claim, else the one reached.
    Q_INVOKABLE static int LevelOfInterest();

    /// Says whether the reward is being claimed.
    Q_INVOKABLE static bool OnRewardClicked(int level, bool isPremium);
    Q_INVOKABLE static void OnLevelClicked();
    Q_INVOKABLE static void OnQuestsPanelClicked();
    Q_INVOKABLE static void OnPurchasePanelOpenClicked();
    Q_INVOKABLE static void OnOfferClicked(int productId);

    static QVariantMap PointOffers();
    Q_INVOKABLE static void LevelUp1();
    Q_INVOKABLE static void LevelUp5();
    Q_INVOKABLE static void VidAdd();

    Rows* Levels() { return &_levels; }
    Rows* Quests() { return &_quests; }
    Rows* Offers() { return &_offers; }

signals:
    void changed();
    void barChanged();
    void fillBar(float share, float seconds);
    void levelGained();
    void passObtained(bool isPlus);

protected:
    void Start() override;
    void Update() override;

private:
    void OnBP2Progress();
    void OnPassObtained();

    void ShowState();
    void ShowLevels();
    void ShowOffers();
    QVariantMap TileOf(CoreEntity reward) const;

    Routine Greet(float delay);
    Routine CatchUp(float delay);
    void ShowBar(float seconds);

    VlDateTime _today;
    bool _isStale = false;
    bool _areLevelsStale = false;
    bool _isRunning = false;
    bool _isRestored = false;
    bool _isPremium = false;
    bool _hasNotice = false;
    QVariantMap _season;
    Words _remainingTime;
    QString _questTime;
    int _openQuests = 0;
    QVariantMap _match;
    Rows _levels;
    Rows _quests;
    Rows _offers;
    /// The rewards whose track was open when their level was reached: these tiles have lost their lock.
    std::set<CoreEntity> _unlocked;

    bool _isPanelUp = false;
    bool _showProgressFirstTime = true;
    int _shownLevel = 0;
    QString _progressText;
    Routine _greeting;
    Routine _catchingUp;
};
