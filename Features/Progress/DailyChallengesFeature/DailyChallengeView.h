#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"

/// Shows the daily challenge in its window, and controls its buttons on the menu and at the table.
class DailyChallengeView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpen READ IsOpen NOTIFY changed)
    Q_PROPERTY(bool isLoading MEMBER IsLoading NOTIFY changed)
    Q_PROPERTY(bool offersNext READ OffersNext NOTIFY changed)
    Q_PROPERTY(Words text READ Text NOTIFY changed)
    Q_PROPERTY(int checkMarks MEMBER CheckMarks NOTIFY changed)
    Q_PROPERTY(int cap READ Cap NOTIFY changed)
    Q_PROPERTY(int gems READ Gems CONSTANT)

public:
    static bool IsOpen() { return DailyChallenges::HasOpenChallenge(); }
    /// Returns whether to show the "Next challenge" button.
    ///
    /// - Plus members see the button while a challenge is open, and can use it to replace the challenge.
    /// - Other players see the button after completing today's challenge. For them, the button only shows a message that Plus membership
    ///   is required.
    static bool OffersNext();
    static Words Text();
    static int Cap();
    static int Gems();

    Q_INVOKABLE void OnOpenChallengePanelClicked() { _opening = OpenOnceKnown(); }
    Q_INVOKABLE static void OnChangeByVideoClicked();
    Q_INVOKABLE static void Remind();

    // Used by the developer tools to complete, reset or show the challenge.
    Q_INVOKABLE static void TestRequest();
    Q_INVOKABLE static void TestComplete();
    Q_INVOKABLE static void TestReset();
    Q_INVOKABLE void TestShowOnMenu();

    bool IsLoading = false;
    /// The number of check marks on the screen, one for each challenge that the player has completed today. When the menu shows a newly
    /// completed challenge, the check marks appear one by one.
    int CheckMarks = 0;

signals:
    void completed();

protected:
    void Start() override;

private:
    Routine OpenOnceKnown();
    Routine ShowCompletionsOnMenu();
    void ShowCheckMarks(int checkMarks);

    Routine _opening;
    Routine _showing;
};
