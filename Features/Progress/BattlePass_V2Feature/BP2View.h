#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// The current battle pass event, with its rewards and quests, for QML.
class BP2View : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isRunning MEMBER _isRunning NOTIFY changed)
    Q_PROPERTY(bool isPremium MEMBER _isPremium NOTIFY changed)
    Q_PROPERTY(bool hasNotice MEMBER _hasNotice NOTIFY changed)
    Q_PROPERTY(QVariantMap season MEMBER _season NOTIFY changed)
    Q_PROPERTY(Words remainingTime MEMBER _remainingTime NOTIFY changed)
    Q_PROPERTY(QString questTime MEMBER _questTime NOTIFY changed)
    Q_PROPERTY(int openQuests MEMBER _openQuests NOTIFY changed)
    /// The battle pass experience for the result screen: the points "gained" since the match began, the "total" points, the points that
    /// each level requires ("cap"), and "maxLevel".
    Q_PROPERTY(QVariantMap match MEMBER _match NOTIFY changed)
    /// One row for each level, with its "free" and its "premium" reward.
    Q_PROPERTY(Rows* levels READ Levels CONSTANT)
    Q_PROPERTY(Rows* quests READ Quests CONSTANT)
    Q_PROPERTY(bool isPanelUp MEMBER _isPanelUp)
    /// True if the test panel offers `CreateEvent`.
    Q_PROPERTY(bool mayCreateEvent READ MayCreateEvent NOTIFY changed)

public:
    explicit BP2View(QQuickItem* parent = nullptr);

    /// Returns the first level with a claimable reward. If there is none, returns the player's level.
    Q_INVOKABLE static int LevelOfInterest();

    /// Claims the reward, or returns false if it can't be claimed.
    Q_INVOKABLE static bool OnRewardClicked(int level, bool isPremium);
    Q_INVOKABLE void OnQuestsPanelClicked();
    Q_INVOKABLE static void OnPurchasePanelOpenClicked();

    static bool MayCreateEvent();
    /// Test tool: starts the next battle pass event in `BP2Event`.
    Q_INVOKABLE static void CreateEvent();

    Rows* Levels() { return &_levels; }
    Rows* Quests() { return &_quests; }

protected:
    void Start() override;
    void Update() override;

private:
    void ShowState();
    void ShowQuests();
    void ShowLevels();

    bool _isStateStale = false;
    bool _areLevelsStale = false;
    bool _isPanelUp = false;
    bool _isRunning = false;
    bool _isPremium = false;
    bool _hasNotice = false;
    QVariantMap _season;
    Words _remainingTime;
    QString _questTime;
    int _openQuests = 0;
    QVariantMap _match;
    Rows _levels;
    Rows _quests;
};
