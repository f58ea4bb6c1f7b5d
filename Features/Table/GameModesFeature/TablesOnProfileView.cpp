/*
 * Works out how one table looks on a profile from its level in the `TablesOnProfile` record.
 * `Start` shows the level once and again whenever the record is set, and `ShowLevel` turns it into
 * border, frame, opacity and medal colours before it emits `changed`. Mode and picture come from
 * the table's terms instead, which are looked up by its id.
 */
#include "Features/Table/GameModesFeature/TablesOnProfileView.h"

#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Common/GameModes/TableMedals.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"

int TablesOnProfileItemView::Mode() const
{
    return static_cast<int>(TableCatalogue::TermsOf(id).Mode);
}

QUrl TablesOnProfileItemView::Picture() const
{
    return GameModeVeiw::PictureOf(TableCatalogue::TermsOf(id).Mode);
}

void TablesOnProfileItemView::ShowLevel(int level)
{
    struct Style {
        QColor Border;
        bool IsLegendary = false;
    };
    static const Style noMedal{QColor(255, 255, 255, 26)};
    static const Style stylesByMedalSet[] = {
        {QColor(255, 255, 255, 179)},
        {QColor(255, 255, 255)},
        {QColor(255, 235, 4)},
        {QColor(255, 235, 4, 179), true},
        {QColor(255, 255, 255), true},
    };

    const auto hasMedal = level > 0 && level <= TableMedals::LastLevel;
    // Levels 1 to `Count` give 0 and `Count` + 1 gives 1, so each full set of medals moves on to
    // the next style. `hasMedal` keeps the index valid, provided that `LastLevel` is at most five
    // times `Count`.
    const auto fullSetsOfMedals = (level - 1) / TableMedals::Count;
    const auto& style = hasMedal ? stylesByMedalSet[fullSetsOfMedals] : noMedal;
    PictureOpacity = level > 0 ? 1 : 0.2f;
    Border = style.Border;
    Frame = QUrl(style.IsLegendary ? "qrc:/Assets/Tables/BGIcon_Legendary.svg" : "qrc:/Assets/Tables/BGIcon_Noramal.svg");
    Stars = TableMedals::ColorsAtLevel(level);
    emit changed();
}

void TablesOnProfileItemView::Start()
{
    const auto show = [this] { ShowLevel(TablesSevice::LevelIn(ValueOf<TablesOnProfile>(), id)); };
    Listen<Added<TablesOnProfile>>(core, show);
    // `TablesOnProfile` may have been set before this view was created.
    show();
}
