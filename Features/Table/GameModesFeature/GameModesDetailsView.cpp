#include "Features/Table/GameModesFeature/GameModesDetailsView.h"

#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/StartGameFeature/Components.h"

void GameModesDetailsView::Start()
{
    Listen<Added<OnStartOfflineGameClicked>>(core, [this] {
        if (ChoseOfflineOrOnlinePanel)
            ChoseOfflineOrOnlinePanel->ClosePanel();
        MenuClass::instance().setVisible(false);
    });
    if (ChoseOfflineOrOnlinePanel)
        connect(ChoseOfflineOrOnlinePanel, &MyCustomPanel::actionAfterOpen, this, &GameModesDetailsView::ShowNewWins);
}

/// Shows new wins on the tile of the current table. A tile is normally updated when the player selects it, but this one is already
/// selected.
void GameModesDetailsView::ShowNewWins()
{
    for (auto* tile : TablesSevice::instance().table)
        if (tile->IsCurrent())
            tile->ChoseMe();
}

void GameModesDetailsView::TurnOnLoading()
{
    if (GameModesLoading)
        _loading = ShowLoading();
}

Routine GameModesDetailsView::ShowLoading()
{
    GameModesLoading->setVisible(true);
    co_await Seconds(2);
    GameModesLoading->setVisible(false);
}
