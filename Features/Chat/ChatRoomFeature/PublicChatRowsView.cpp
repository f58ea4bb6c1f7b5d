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

static constexpr int longestQueue = 10;

void PublicChatRowsView::Start()
{
    Listen<Added<PublicChatMessageReceived>>(core, [this](CoreEntity row) {
        const auto* wait = row.Find<ViewDelay>();
        _waiting[row] = Clock::Now() + (wait ? wait->delay : 0);
    });
    Listen<Removed<PublicChatMessageReceived>>(core, [this](CoreEntity row) { Forget(row); });
    Listen<Added<GeneralMessage>>(core, [this](CoreEntity message) {
        if (_toAll.size() >= longestQueue)
            return;
        _toAll << message.Get<GeneralMessage>().Text;
        if (!_telling.IsRunning())
            _telling = TellAll();
    });
}

void PublicChatRowsView::Forget(CoreEntity row)
{
    _waiting.erase(row);
    _isStale |= _drawn.erase(row) > 0;
}

void PublicChatRowsView::Update()
{
    std::erase_if(_waiting, [this](const auto& waiting) {
        const auto& [row, due] = waiting;
        if (Clock::Now() < due)
            return false;
        if (row && !row.template Is<Destroyed>())
            Draw(row);
        return true;
    });
    if (!std::exchange(_isStale, false))
        return;
    QList<QVariantMap> rows;
    for (const auto& drawn : _drawn)
        rows << drawn.second;
    _shown.Show(rows);
}

void PublicChatRowsView::Draw(CoreEntity row)
{
    const auto message = row.Get<PublicChatMessageReceived>();
    if (message.type == PublicChatMessageType::ChatRoomGift && (core.Is<OnMainMenu>() || core.Is<OnPublicChatRoomPanel>()))
        ParticleService::Celebrate();
    auto& drawn = _drawn[row];
    drawn = ChatRows::RowOf(static_cast<int>(row.GetId().Serial), message, NameDecoration::InPublicRoom(message.badges));
    drawn["canBeHeld"] = core.Is<Moderator>();
    _isStale = true;
}

Routine PublicChatRowsView::TellAll()
{
    constexpr float seconds = 5;
    while (!_toAll.isEmpty()) {
        Say(Words{"پیام همگانی: \n%1", "General message:\n%1", "رسالة عامة:\n%1"}.Arg(_toAll.takeFirst()),
            {.Seconds = seconds, .Color = NoticeYellow});
        co_await Seconds(seconds);
    }
}

CoreEntity PublicChatRowsView::RowWith(int id) const
{
    const auto found = std::ranges::find_if(_drawn, [id](const auto& drawn) { return drawn.second["id"] == id; });
    return found == _drawn.end() ? CoreEntity() : found->first;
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
