#pragma once

#include "Engine/Routine.h"
#include "Features/Common/MyCustomScripts/MyCustomPanel.h"

/// The score screen after a round or a match. After a rated match, it also shows how the weekly rating has changed.
class ScoreScreenView : public SceneObject, public Singleton<ScoreScreenView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MyCustomPanel* scoreScreenPanel MEMBER ScoreScreenPanel)
    Q_PROPERTY(int winningTotal READ WinningTotal NOTIFY changed)
    Q_PROPERTY(bool isGameFinish MEMBER _isGameFinish NOTIFY changed)
    Q_PROPERTY(bool hasNextRound MEMBER _hasNextRoundButton NOTIFY changed)
    Q_PROPERTY(bool hasWeeklyRating MEMBER _hasWeeklyRating NOTIFY changed)
    Q_PROPERTY(int before MEMBER before NOTIFY changed)
    Q_PROPERTY(int after MEMBER after NOTIFY changed)
    Q_PROPERTY(Part shown MEMBER _shown NOTIFY changed)
    Q_PROPERTY(bool offersRating MEMBER Vid_mmr NOTIFY changed)
    Q_PROPERTY(bool offersGems MEMBER Vid_gem NOTIFY changed)

public:
    /// The parts of the screen, in the order in which they appear. The buttons appear last, so that a tap meant for a card doesn't press
    /// one of them.
    enum Part { Score, Rewards, Buttons };
    Q_ENUM(Part)

    static bool IsOnScoreScreenPanel() { return Exists() && instance().ScoreScreenPanel && instance().ScoreScreenPanel->IsUp(); }
    int WinningTotal() const;

    Q_INVOKABLE void OnMenuClicked();
    /// Shows a video ad. Then restores half of the weekly rating points that the player lost in this match, and also increases the season
    /// rating.
    Q_INVOKABLE void OnVidMMR();
    /// Shows a video ad, and then gives the player gems.
    Q_INVOKABLE void OnVidGem();

    MyCustomPanel* ScoreScreenPanel = nullptr;

protected:
    void Start() override;

private:
    void OnRoundFinish();
    void OnGameFinish();
    void ShowWeeklyRating();
    void HideWeeklyRating();
    void OfferVideo(bool hasLossToHalve);
    void GiveHalfOfWeeklyLossBack();
    Routine OpenSoon();
    void ShowPartsUpTo(Part part);

    Part _shown = Score;
    bool _isGameFinish = false;
    bool _hasNextRoundButton = false;

    bool _hasWeeklyRating = false;
    int before = 0;
    int after = 0;
    bool Vid_mmr = false;
    bool Vid_gem = false;
    int mmrValueForVid = 0;
    bool watchedMMRVideo = false;

    Routine _opening;
};
