/*
 * Carries out the button actions that need more than one line. The methods keep no state of their
 * own: they check a condition, such as a Plus subscription, a free friend slot or a non-empty
 * message, and then create or replace a component in `core`. Two of them first switch on a loading
 * display, so that the player sees a response before the work begins. Input that fails its check
 * creates no request.
 */
#include "Features/Shell/Input/InputService.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/SharedServices/WebAddress.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsPanelView.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Progress/PlayfabLeaderboardFeature/Components.h"
#include "Features/Promotion/ContactUs/ContactUsService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModesDetailsView.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>

void InputService::OnGameStartClickedSystem()
{
    // Ignore the tap if a match against a friend is already being prepared. The friend may have accepted the player's invitation just
    // before the tap.
    if (Busy::With(Busy::Search))
        return;
    auto& windowWithTimedLoading = GameModesDetailsView::instance();
    windowWithTimedLoading.TurnOnLoading();
    const auto* closedModes = core.Find<NotAllowedGameModes>();
    // The closed modes are one string, separated by "-". Only a whole entry counts, with the same
    // capitals: "Offline-X" closes the offline game, but "OfflineX" doesn't.
    const auto isOfflineClosed = closedModes && closedModes->Modes.split('-').contains("Offline");
    if (isOfflineClosed)
        return Say({"در حال حاضر بازی آفلاین موقتا از سمت سرور بسته شده است",
            "Currently, the offline game is temporarily closed from the server side.",
            "حاليًا ، اللعبة غير المتصلة بالإنترنت مغلقة مؤقتًا من جانب الخادم."});
    CreateAndReport<OnStartOfflineGameClicked>("OfflineMatch_Started");
}

void InputService::OnOnlineGameClickedSystem()
{
    // The request is created at once; only the change of activity is delayed.
    core.Create<OnOnlineMatchStartClicked>();
    // This opens the "tables" page, which closes any other page. Wait until that is done, because a page that closes can set the activity
    // to `MainMenu`, which would overwrite `SearchingForMatch`.
    GameController::DoActionWithDelay(0.2f, [] { core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::SearchingForMatch); });
}

void InputService::OnSettingAutoCollectClickedAction()
{
    // Without Plus, the setting keeps its value and a purchase request is created instead, with an
    // event name of its own.
    if (core.Is<PlusAccount>())
        ToggleAndReport<AutoCollectMode>("Settings_AutoCollect_");
    else
        CreateAndReport<PleaseBuyPlusAccount>("Settings_AutoCollect_NoPlus");
}

/// Returns the address of a social channel, or an empty string if there is none. The title data (the back end's settings for all players)
/// list the channels as "name>address", separated by "_".
static QString ChannelAddress(const QString& channel)
{
    // A missing setting becomes an empty string. Splitting that gives one empty entry without an
    // address, so the loop finds nothing.
    const auto channels = BackendTitleService::Setting("Socials").value_or("");
    for (const auto& entry : channels.split('_')) {
        // For "A>x_B>y" and the channel "B", the second entry splits into "B" and "y", and "y" is
        // returned. An address therefore can't contain "_" or ">" itself, because it would be cut
        // off there. If a name occurs twice, the first entry with an address wins.
        const auto fields = entry.split('>');
        const auto hasAddress = fields.size() > 1;
        const auto& name = fields.first();
        if (hasAddress && name == channel)
            return fields[1];
    }
    return {};
}

QUrl InputService::SocialChannel()
{
    return ContactUsService::IsTelegramAllowed() ? WebAddress(ChannelAddress("Telegram")) : QUrl();
}

void InputService::OnSettingTelegramClicked()
{
    // `SocialChannel` returns an empty URL when there is nothing to open, and the tap then has no
    // effect.
    if (const auto address = SocialChannel(); !address.isEmpty())
        QDesktopServices::openUrl(address);
}

void InputService::OnReffralCodeClicked()
{
    SayComingSoon();
}

void InputService::CopyToClipboard(const QString& s)
{
    QGuiApplication::clipboard()->setText(s);
}

void InputService::OnFriendsPanelRefreshClicked()
{
    FriendsPanelView::instance().ShowLoadingFromNowOn();
    core.Create<OnRefreshFriendListRequestClicked>();
}

void InputService::OnAddFriendClickedAction(const QString& id)
{
    // The slot is checked before the input is converted to an id, so neither the event nor the
    // request is created when there is no room for another friend.
    if (FriendsService::HasFriendSlotOrSayWhy())
        CreateAndReport<AddOnlineFriend>("Friends_Add", PlayerIds::IdFromInput(id));
}

void InputService::OnChatSendClickedAction(const QString& message)
{
    // Only a message of length zero is held back. Spaces aren't trimmed, so a message made of
    // spaces is sent.
    if (!message.isEmpty())
        CreateAndReport<OnChatSendMessageClicked>("TextChatMessage", message);
}

void InputService::OnIngameChatSendClicked(const QString& message)
{
    // Unlike `OnChatSendClickedAction`, this sends no analytics event.
    if (!message.isEmpty())
        core.Create<OnSendIngameChatMessageClicked>(message);
}

void InputService::OnGiveNextChallengeClicked()
{
    if (PlusMembership::IsMemberOrSayWhy())
        core.Create<OnNewDailyChallengeRequestedForPlusUsers>();
}

void InputService::OnLeaderboardClickedAction(int panelNum)
{
    using enum LeaderboardBrowsingPage;
    // The order must match the order of the tabs, because `panelNum` is used directly as the
    // index: 0 selects `Online_GameWon` and 4 selects `WeeklyMMR_V3`.
    constexpr LeaderboardBrowsingPage pages[] = {Online_GameWon, GiftsGiven, CurrentLevel, MMRS5, WeeklyMMR_V3};
    // An index outside the table, such as -1 or 5, leaves the current selection as it is. The size
    // is cast to `int` so that both comparisons are signed.
    if (panelNum >= 0 && panelNum < static_cast<int>(std::size(pages)))
        core.Replace<OnLeaderboardClicked>(pages[panelNum]);
}
