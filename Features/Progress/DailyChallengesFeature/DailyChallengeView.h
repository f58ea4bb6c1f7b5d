#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"

/// Today's challenge: on the menu, in its window and at the table.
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
    /// Members get another one while any is left; the others learn that members do.
    static bool OffersNext();
    static Words Text();
    static int Cap();
    static int Gems();

    Q_INVOKABLE void OnOpenChallengePanelClicked() { _opening = OpenOnceKnown(); }
    Q_INVOKABLE static void OnChangeByVideoClicked();
    Q_INVOKABLE static void Remind();

    // For the test panel.
    Q_INVOKABLE static void TestRequest();
    Q_INVOKABLE static void TestComplete();
    Q_INVOKABLE static void TestReset();
    Q_INVOKABLE void TestShowOnMenu();

    bool IsLoading = false;
    /// The completions that are shown; they follow the count one by one.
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
