#include "Features/Table/GameModesFeature/TablesOnProfileView.h"

#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"

QUrl TablesOnProfileItemView::Picture() const
{
    return GameModeVeiw::PictureOf(TableCatalogue::WithId(id).Mode);
}

void TablesOnProfileItemView::ShowLevel(int level)
{
    struct Look {
        QColor Border;
        bool IsLegendary = false;
    };
    static const Look noMedal{QColor(255, 255, 255, 26)};
    static const Look looks[] = {
        {QColor(255, 255, 255, 179)},
        {QColor(255, 255, 255)},
        {QColor(255, 235, 4)},
        {QColor(255, 235, 4, 179), true},
        {QColor(255, 255, 255), true},
    };

    const auto hasMedal = level > 0 && level <= TableMedals::LastLevel;
    const auto& look = hasMedal ? looks[(level - 1) / TableMedals::Count] : noMedal;
    const auto& tables = TablesSevice::instance();
    PictureOpacity = level > 0 ? 1 : 0.2f;
    Border = look.Border;
    Frame = look.IsLegendary ? tables.BGIcon_Legendary : tables.BGIcon_Noramal;
    Stars = TableMedals::AtLevel(level);
    emit changed();
}

/// The profile may be made after its medals have come.
void TablesOnProfileItemView::Start()
{
    ShowLevel(core.Has<TablesOnProfile>() ? TablesSevice::LevelIn(core.Get<TablesOnProfile>().value, id) : 0);
}

void TablesOnProfileView::Start()
{
    Listen<Added<TablesOnProfile>>(core, [this] {
        for (auto* table : tables)
            table->ShowLevel(TablesSevice::LevelIn(core.Get<TablesOnProfile>().value, table->id));
    });
}
