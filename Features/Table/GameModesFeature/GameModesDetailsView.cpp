#include "Features/Table/GameModesFeature/GameModesDetailsView.h"

#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Table/GameModesFeature/GameModeVeiw.h"
#include "Features/Table/GameModesFeature/TableCatalogue.h"
#include "Features/Table/StartGameFeature/Components.h"

void GameModesDetailsView::Start()
{
    ShowPrices();
    Listen<Added<CurrentTable>>(core, [this] { ShowCurrentTable(); });
    Listen<Added<OnStartOfflineGameClicked>>(core, [this] {
        if (ChoseOfflineOrOnlinePanel)
            ChoseOfflineOrOnlinePanel->ClosePanel();
        MenuClass::instance().setVisible(false);
    });
}

void GameModesDetailsView::ShowPrices()
{
    QuickMatchRoomEntryText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineQuickMatch).EntryCoin);
    QuickMatchRoomPrizeText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineQuickMatch).WinReward);
    StandardRoomEntryText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineStandardMatch).EntryCoin);
    StandardRoomPrizeText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineStandardMatch).WinReward);
    TurboRoomEntryText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineTurbo).EntryCoin);
    TurboRoomPrizeText = QString::number(TableCatalogue::CheapestOf(GameMode::OnlineTurbo).WinReward);
    emit changed();
}

void GameModesDetailsView::ShowCurrentTable()
{
    const auto* table = core.Get<CurrentTable>().table;
    BgImage = table ? table->MyTableImage() : QUrl();
    emit changed();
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
