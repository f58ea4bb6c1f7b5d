#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Progress/MMRFeature/Components.h"

/// The player's rating of the season, and what any rating looks like. Every picture of it has a view of its own.
class MMRView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int myRating READ MyRating NOTIFY changed)
    Q_PROPERTY(int myPosition READ MyPosition NOTIFY changed)
    Q_PROPERTY(bool wearsLeagueBorder READ WearsLeagueBorder NOTIFY changed)
    /// The current match is rated, and was started with `ratingBefore`.
    Q_PROPERTY(bool isRated READ IsRated NOTIFY changed)
    Q_PROPERTY(int ratingBefore READ RatingBefore NOTIFY changed)

public:
    /// The "league" by its name, the "division" as a text, the "emblem", the league's "color" and the "fill" of its bar.
    Q_INVOKABLE static QVariantMap StandingOf(int rating, int position);
    Q_INVOKABLE static void TestChangeMMR(int change);

    static int MyRating();
    static int MyPosition() { return Leagues::MyPosition(); }
    static bool WearsLeagueBorder();
    static bool IsRated() { return core.Holder<MMRS5>().Has<PreviousMMR>(); }
    static int RatingBefore();

protected:
    void Start() override;
};
