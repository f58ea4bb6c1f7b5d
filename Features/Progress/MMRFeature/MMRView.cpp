/*
 * Provides the player's rating and the look of their league to the interface. The values are
 * computed from the components on each call, and `changed` is emitted whenever one of these
 * components changes.
 */
#include "Features/Progress/MMRFeature/MMRView.h"

#include "Features/Economy/Catalogues/Components.h"

void MMRView::Start()
{
    Listen<Added<MMRS5>, Added<MyPositionOnServer>, Added<MyBorders>, Added<PreviousMMR>, Removed<PreviousMMR>>(
        core, [this] { emit changed(); });
    emit changed();
}

int MMRView::MyRating()
{
    return ValueOf<MMRS5>();
}

bool MMRView::WearsLeagueBorder()
{
    return ValueOf<MyBorders>() == 0;
}

int MMRView::RatingBefore()
{
    // Without a rated match there is no earlier rating, so the current one is returned and no
    // difference shows.
    return IsRated() ? core.Holder<MMRS5>().Get<PreviousMMR>().value : MyRating();
}

QVariantMap MMRView::StandingOf(int rating, int position)
{
    static const QStringList numerals{"I", "II", "III", "IV", "V"};
    static const QStringList colors{"#dc8f52", "#cddbe2", "#efbb50", "#62c8f5", "#a67be8", "#f2707a"};
    // Divisions count from 1, hence the `- 1` for the numerals. In `AllStars` the number is shown
    // as it is, after a "#".
    const auto [league, division, pointsInDivision] = Leagues::StandingOf(rating, position);
    return {
        {"league", Leagues::NameOf(league)},
        {"division", league == RankMode::AllStars ? QString("#%1").arg(division) : numerals[division - 1]},
        {"emblem", QUrl("qrc:/Assets/Leagues/emblem-" + Leagues::NameOf(league).toLower() + ".svg")},
        {"color", colors[static_cast<int>(league)]},
        {"fill", pointsInDivision / static_cast<double>(Leagues::DivisionPoints)},
    };
}

void MMRView::TestChangeMMR(int change)
{
    // Takes the same path as a match result, so the rating can't drop below 0.
    core.Create<MMRUpdater>(change);
}
