#include "Features/Table/GameModesFeature/GameModesDetailsView.h"

#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Table/GameModesFeature/GameModeVeiw.h"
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
    const auto& markets = MarketsService::instance();
    QuickMatchRoomEntryText = QString::number(markets.OnlineQuickMatchRoomEntryFee);
    QuickMatchRoomPrizeText = QString::number(markets.OnlineQuickMatchRoomPrizeFee);
    StandardRoomEntryText = QString::number(markets.OnlineStandardRoomEntryFee);
    StandardRoomPrizeText = QString::number(markets.OnlineStandardRoomPrizeFee);
    TurboRoomEntryText = QString::number(markets.OnlineTurboRoomEntryFee);
    TurboRoomPrizeText = QString::number(markets.OnlineTurboRoomPrizeFee);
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
