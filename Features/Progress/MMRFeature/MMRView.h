#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Progress/MMRFeature/Components.h"

/// Provides the player's seasonal rating, and converts any rating to a league and division. Several QML elements use this class, each with
/// its own instance.
class MMRView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int myRating READ MyRating NOTIFY changed)
    Q_PROPERTY(int myPosition READ MyPosition NOTIFY changed)
    Q_PROPERTY(bool wearsLeagueBorder READ WearsLeagueBorder NOTIFY changed)
    /// Whether the current or last match affects the rating.
    Q_PROPERTY(bool isRated READ IsRated NOTIFY changed)
    /// The rating at the start of the match, or the current rating if the match isn't rated.
    Q_PROPERTY(int ratingBefore READ RatingBefore NOTIFY changed)

public:
    /// Returns a map with the keys "league" (its name), "division" (such as "IV"), "emblem", "color", and "fill" (the filled fraction of
    /// the progress bar).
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
