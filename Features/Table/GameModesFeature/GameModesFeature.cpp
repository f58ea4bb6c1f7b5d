/*
 * Keeps the current table, the selected game, the disabled modes and the progress at each table as
 * components, and fills them from the preferences and the back end. At the start, each tile gets a
 * `Table` entity, which holds its level and wins; a record that arrives later from the back end
 * overwrites them. When the local player's seat becomes the winner, one reaction adds the win to
 * the current table's entity, and another writes all tables as one record to the preferences and
 * the back end.
 */
#include "Features/Table/GameModesFeature/GameModesFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static const AllFeature::Registration<GameModesFeature> registration;

static void UpdateGameModeForOfflineMatchSystem()
{
    core.Replace<CurrentTable>(TablesSevice::instance().offlineTable);
}

static void CreateDefaultGameModeForOnlineMatchesSystem()
{
    core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
}

static void CreateGameModeWithOnMainMenuSystem()
{
    // Other tables stay selected when the player returns to the menu.
    if (!GameModes::IsFriendsTable())
        return;
    core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
    DebugService::Log("GameMode Q 1");
}

static void CreateNotAllowedGameModesInitializeSystem()
{
    core.Replace<NotAllowedGameModes>("AllAllowed");
}

static void CreateNotAllowedGameModesWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto modes = backend.Get<TitleData>().value.value("NotAllowedModes");
    if (!modes.isEmpty())
        core.Replace<NotAllowedGameModes>(modes);
}

static void CreateTablesSystem()
{
    const auto& tables = TablesSevice::instance();
    // The entities must exist before `LoadProgress` is called, because it only goes through
    // existing `Table` entities.
    for (auto* tile : tables.table)
        tile->Link(core.Create<Table>(tile));
    const auto stored = BackendUserDataService::Stored("Tables");
    // The back end's record comes first, then the local one. The default "0-0-0-0" reads as table
    // 0 with level 0 and 0 wins; its fourth field is ignored, and tables without an entry also
    // start at 0.
    tables.LoadProgress(stored.isEmpty() ? Preferences::Text("Tables", "0-0-0-0") : stored);
}

static void LoadTablesWinsWhenUserDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<UserData>().value;
    // Without this key, the progress stays as it is. With it, every table is overwritten, and a
    // table that the record lacks goes back to level 0.
    if (data.contains("Tables"))
        TablesSevice::instance().LoadProgress(data["Tables"]);
}

static void LoadGameModeSystem()
{
    // `indexOf` returns -1 for a missing or unknown name, and then the build's own game is used.
    // `GameNames` must be in the order of the `TypeOfGame` values, because index and value are
    // converted into each other.
    const auto storedGame = static_cast<int>(GameModes::GameNames.indexOf(Preferences::Text("GameType")));
    const auto builtGame = static_cast<int>(GameController::instance()._BuildType);
    core.Replace<GameType>(static_cast<TypeOfGame>(storedGame >= 0 ? storedGame : builtGame));
}

static void SaveGameModeSystem()
{
    Preferences::Set("GameType", GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())]);
}

GameModesFeature::GameModesFeature() : Feature("GameModesFeature")
{
    React<Added<OnStartOfflineGameClicked>, UpdateGameModeForOfflineMatchSystem>();
    AtStart<CreateDefaultGameModeForOnlineMatchesSystem>();
    React<Added<OnMainMenu>, CreateGameModeWithOnMainMenuSystem>();
    AtStart<CreateNotAllowedGameModesInitializeSystem>();
    React<Added<TitleData>, CreateNotAllowedGameModesWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    AtStart<CreateTablesSystem>();
    React<Added<UserData>, LoadTablesWinsWhenUserDataSystem>(Holding<UserData, Backend>);
    AtStart<LoadGameModeSystem>();
    React<Added<GameType>, SaveGameModeSystem>();
}

static void UpdateTablesWinsWenWinnerSystem()
{
    constexpr int lastLevel = 20;
    const auto currentId = core.Get<CurrentTable>().table->Id;
    for (const auto entity : core.All<Table>()) {
        // Copies the values, since `Replace` below overwrites the component.
        const auto [tile, level, wins] = entity.Get<Table>();
        if (tile->Id != currentId || level >= lastLevel)
            continue;
        const auto newWins = wins + 1;
        // With a cap of 5 and 4 earlier wins, this win makes 5, so the level goes up and the wins
        // restart at 0. At level 20, wins are no longer counted.
        const auto hasCompletedLevel = newWins >= tile->levelUpCaps.value(level);
        if (hasCompletedLevel)
            entity.Replace<Table>(tile, level + 1, 0);
        else
            entity.Replace<Table>(tile, level, newWins);
        return;
    }
}

static void SaveTablesWinsWhenWinnerSystem()
{
    const auto record = TablesSevice::instance().ProgressRecord();
    Preferences::Set("Tables", record);
    BackendUserDataService::UpdateUserData({{"Tables", record}});
}

static bool IsLocalWinner(GameEntity seat)
{
    const auto* player = seat.Find<Player>();
    return seat.Is<Winner>() && player && player->PlayerId == Seats::LocalId() && GameModes::CurrentMode();
}

TablesWinsMiniFeature::TablesWinsMiniFeature() : Feature("TablesWinsMiniFeature")
{
    React<Added<Winner>, UpdateTablesWinsWenWinnerSystem>(IsLocalWinner);
    React<Added<Winner>, SaveTablesWinsWhenWinnerSystem>(IsLocalWinner);
}
