#pragma once

#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"

/// The windows of the running event: its tracks and its quests.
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
    /// For the result of a match: "gained", "total", "cap" and "maxLevel".
    Q_PROPERTY(QVariantMap match MEMBER _match NOTIFY changed)
    /// A row a level, with its "free" and its "premium" reward.
    Q_PROPERTY(Rows* levels READ Levels CONSTANT)
    Q_PROPERTY(Rows* quests READ Quests CONSTANT)
    Q_PROPERTY(bool isPanelUp MEMBER _isPanelUp)
    /// For the test panel.
    Q_PROPERTY(bool mayCreateEvent READ MayCreateEvent NOTIFY changed)

public:
    explicit BP2View(QQuickItem* parent = nullptr);

    /// The first level with something to claim, else the one reached.
    Q_INVOKABLE static int LevelOfInterest();

    /// Says whether the reward is being claimed.
    Q_INVOKABLE static bool OnRewardClicked(int level, bool isPremium);
    Q_INVOKABLE void OnQuestsPanelClicked();
    Q_INVOKABLE static void OnPurchasePanelOpenClicked();

    static bool MayCreateEvent();
    /// Each tap brings the next of the six.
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
