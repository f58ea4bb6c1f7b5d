/*
 * Copies the round and hand numbers into properties for QML, and shows the banner for two seconds.
 * Only a new hand opens it; a new round just updates the number.
 */
#include "Features/Table/RoundAndHandFeature/RoundView.h"

#include "Features/Table/RoundAndHandFeature/Components.h"

void RoundView::Start()
{
    Listen<Added<CurrentRound>>(game, [this](GameEntity round) {
        _round = round.Get<CurrentRound>().Value;
        emit changed();
    });
    Listen<Added<CurrentRoundHand>>(game, [this](GameEntity hand) {
        _hand = hand.Get<CurrentRoundHand>().Value;
        emit changed();
        Show();
    });
}

void RoundView::Show()
{
    Panel->OpenPanel();
    Panel->CloseAfterDelay(2);
}
