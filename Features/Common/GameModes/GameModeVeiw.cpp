/*
 * Keeps a table's tile in step with the selected table and the player's stored progress. Selecting
 * a table copies the reached level and progress from `Table` to `TableUi`. The listener set up by
 * `Link` reacts to that change and computes the bar, the medals and the signal to emit.
 */
#include "Features/Common/GameModes/GameModeVeiw.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GameModes/TableCatalogue.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"

void GameModeVeiw::Start()
{
    // Each table listens, so that the previously selected one also updates its `isCurrent`.
    Listen<Added<CurrentTable>>(core, [this] { emit changed(); });
}

void GameModeVeiw::Link(CoreEntity table)
{
    linkEntity = table;
    ListenTo<Added<TableUi>>(table, [this] { ShowProgress(linkEntity.Get<TableUi>()); });
}

void GameModeVeiw::ChoseMe()
{
    // Don't change the table while searching for an opponent. The player may not be able to pay the new table's fee.
    if (Busy::With(Busy::Search))
        return;
    core.Replace<CurrentTable>(this);
    const auto hasProgress = linkEntity.Has<Table>() && linkEntity.Has<TableUi>();
    if (!hasProgress)
        return;
    const auto& reached = linkEntity.Get<Table>();
    const auto& shown = linkEntity.Get<TableUi>();
    // Must be compared before `TableUi` is overwritten below. The result is kept in a member
    // because the listener that calls `ShowProgress` usually runs later, at the end of the frame.
    if (reached.Level > shown.Level)
        levelUp = true;
    linkEntity.Replace<TableUi>(reached.Level, reached.Progress);
}

void GameModeVeiw::ShowProgress(const TableUi& shown)
{
    constexpr int noMedal = -1;
    // Reading the flag also clears it, so the next update doesn't announce the same level again.
    const auto isNewLevel = std::exchange(levelUp, false);
    const auto wins = static_cast<float>(shown.Progress);
    const auto winsNeeded = static_cast<float>(levelUpCaps.value(shown.Level));
    // With 3 wins of 4 needed, this is 0.75. `value` returns 0 for a level beyond the end of
    // `levelUpCaps`, and the check then avoids a division by zero.
    Progress = winsNeeded > 0 ? std::min(1.f, wins / winsNeeded) : 0;
    Medals = TableMedals::ColorsAtLevel(std::min(shown.Level, TableMedals::LastLevel));
    const auto earlierLevels = shown.Level - 1;
    // Medals are won in turn, so level 7 gives 6 % 5 = 1, the second medal. `ColorsAtLevel`
    // upgrades the same one at that level.
    const auto medalOfThisLevel = earlierLevels % TableMedals::Count;
    NewestMedal = isNewLevel ? medalOfThisLevel : noMedal;
    emit changed();
    if (isNewLevel)
        emit levelReached();
    else
        emit progressed();
}

void GameModeVeiw::SetId(int id)
{
    // An unknown id gets free offline terms but is still stored as `Id`.
    const auto terms = TableCatalogue::TermsOf(id);
    Id = id;
    MyMode = terms.Mode;
    EntryCoin = terms.EntryCoin;
    EntryGem = terms.EntryGem;
    WinReward = terms.WinReward;
    ExtraScore = terms.ExtraScore;
    emit changed();
}

QUrl GameModeVeiw::PictureOf(GameMode mode)
{
    return QUrl(QString("qrc:/Assets/Tables/%1.svg").arg(GameModes::TraitsOf(mode).Picture));
}

bool GameModeVeiw::IsCurrent() const
{
    // Compares the objects and not the modes, since several tables can share a mode, such as
    // tables 1 and 5.
    return ValueOf<CurrentTable>() == this;
}
