/*
 * Turns each newly published set of chances into texts for the display. The two sets arrive
 * separately and update separate lists. Returning to the main menu closes the view but keeps both
 * lists.
 */
#include "Features/Table/CardChancesFeature/CardChanceView.h"

#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Table/CardChancesFeature/Components.h"

static QStringList Percents(const std::array<float, 13>& chances)
{
    QStringList texts;
    // The values are percentages already, so 33.33 becomes "33.33%".
    for (const auto chance : chances)
        texts.append(QString::number(chance) + "%");
    return texts;
}

void CardChanceView::Start()
{
    Listen<Added<AllCardChances>>(game, [this](GameEntity chances) {
        NormalChances = Percents(chances.Get<AllCardChances>().Chances);
        emit changed();
    });
    Listen<Added<ClubsCardChances>>(game, [this](GameEntity chances) {
        ClubsChances = Percents(chances.Get<ClubsCardChances>().Chances);
        emit changed();
    });
    Listen<Added<OnMainMenu>>(core, [this] {
        IsOpen = false;
        emit changed();
    });
}
