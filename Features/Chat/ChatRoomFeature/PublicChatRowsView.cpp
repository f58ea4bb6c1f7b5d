/*
 * Turns `PublicChatMessageReceived` entities into the rows of the public room. A new entity first
 * waits in `_timesToShow`; once its time has come, `Update` moves it to `_shownRows` and marks the
 * list as stale. The list is rebuilt at most once per update, however many rows came or went.
 * General messages take a separate path through a queue that a routine empties one by one.
 */
#include "Features/Chat/ChatRoomFeature/PublicChatRowsView.h"

#include "Engine/Clock.h"
#include "Features/Chat/ChatRoomFeature/ChatRows.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/SenderLookup.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"

static constexpr int maxQueuedMessages = 10;

void PublicChatRowsView::Start()
{
    Listen<Added<PublicChatMessageReceived>>(core, [this](CoreEntity row) {
        const auto* wait = row.Find<ViewDelay>();
        const auto secondsToWait = wait ? wait->delay : 0;
        _timesToShow[row] = Clock::Now() + secondsToWait;
    });
    Listen<Removed<PublicChatMessageReceived>>(core, [this](CoreEntity row) { RemoveRow(row); });
    Listen<Added<GeneralMessage>>(core, [this](CoreEntity message) {
        // Further texts are dropped while ten are waiting. The one on screen has already left the
        // queue and doesn't count.
        if (_queuedGeneralMessages.size() >= maxQueuedMessages)
            return;
        _queuedGeneralMessages << message.Get<GeneralMessage>().Text;
        // A running routine looks at the queue again after each pop-up and picks up the new text
        // itself; a second one would show pop-ups at the same time.
        if (!_generalMessagesShowing.IsRunning())
            _generalMessagesShowing = SayGeneralMessages();
    });
}

void PublicChatRowsView::RemoveRow(CoreEntity row)
{
    // A row removed before its time must not appear later. The list becomes stale just when the
    // row was already shown.
    _timesToShow.erase(row);
    _isStale |= _shownRows.erase(row) > 0;
}

void PublicChatRowsView::ShowDueRows()
{
    const auto now = Clock::Now();
    for (const auto& [row, dueTime] : _timesToShow)
        if (now >= dueTime && row && !row.Is<Destroyed>())
            ShowRow(row);
    // Uses the same `now` as the loop, so a row that falls due in between is kept for the next
    // update. Erasing inside the loop would invalidate its iterator.
    std::erase_if(_timesToShow, [now](const auto& waiting) { return now >= waiting.second; });
}

void PublicChatRowsView::Update()
{
    ShowDueRows();
    if (!_isStale)
        return;
    _isStale = false;
    QList<QVariantMap> rows;
    // The map is sorted in descending order of entity, which puts the newest row first.
    for (const auto& shown : _shownRows)
        rows << shown.second;
    _rows.Show(rows);
}

void PublicChatRowsView::ShowRow(CoreEntity row)
{
    const auto message = row.Get<PublicChatMessageReceived>();
    const auto mayCelebrate = core.Is<OnMainMenu>() || core.Is<OnPublicChatRoomPanel>();
    if (message.type == PublicChatMessageType::ChatRoomGift && mayCelebrate)
        ParticleService::Celebrate();
    // The entity's serial number becomes the row's "id", by which `RowWith` finds the entity again
    // after a click.
    auto shown = ChatRows::RowOf(static_cast<int>(row.GetId().Serial), message, NameDecoration::InPublicRoom(message.badges));
    // Fixed when the row is shown: later changes to `Moderator` don't affect rows that are already
    // in the list.
    shown["canBeHeld"] = core.Is<Moderator>();
    _shownRows[row] = shown;
    _isStale = true;
}

Routine PublicChatRowsView::SayGeneralMessages()
{
    constexpr float seconds = 5;
    while (!_queuedGeneralMessages.isEmpty()) {
        Say(Words{"پیام همگانی: \n%1", "General message:\n%1", "رسالة عامة:\n%1"}.Arg(_queuedGeneralMessages.takeFirst()),
            {.Seconds = seconds, .Color = NoticeYellow});
        co_await Seconds(seconds);
    }
}

// Returns a default `CoreEntity` if no shown row has this id, for example because the row has
// since been removed.
CoreEntity PublicChatRowsView::RowWith(int id) const
{
    const auto found = std::ranges::find_if(_shownRows, [id](const auto& shown) { return shown.second["id"] == id; });
    return found == _shownRows.end() ? CoreEntity() : found->first;
}

void PublicChatRowsView::OnClicked(int id) const
{
    if (const auto* message = RowWith(id).Find<PublicChatMessageReceived>())
        SenderLookup::OpenProfile(*message);
}

void PublicChatRowsView::OnLongPress(int id) const
{
    if (const auto* message = RowWith(id).Find<PublicChatMessageReceived>())
        SenderLookup::OpenProfileAtOnce(*message);
}
