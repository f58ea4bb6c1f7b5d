#include "Features/Table/GameModesFeature/GameModesDetailsView.h"

#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Table/StartGameFeature/Components.h"

void GameModesDetailsView::Start()
{
    Listen<Added<OnStartOfflineGameClicked>>(core, [this] {
        if (ChoseOfflineOrOnlinePanel)
            ChoseOfflineOrOnlinePanel->ClosePanel();
        MenuClass::instance().setVisible(false);
    });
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
