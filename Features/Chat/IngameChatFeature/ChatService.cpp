/*
 * Feeds QML from the components in `core`. `Start` registers listeners that emit `changed`, mark
 * the message list as stale, or start a timed display, and `Update` rebuilds the list when it is
 * stale. Most properties read `core` at the moment they are asked, so a component they depend on
 * needs a listener that emits `changed`, or the window keeps showing the old value.
 */
#include "Features/Chat/IngameChatFeature/ChatService.h"

#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/IngameChatFeature/IngameChatFeature.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"

static constexpr int longestLine = 100;

void ChatService::Start()
{
    Listen<Added<CurrentTable>, Added<GotNewIngameChatMessage>, Removed<GotNewIngameChatMessage>, Removed<SelfIngameChatMute>,
        Removed<OpponentIngameChatMute>, Added<OpponentForceMuted>, Removed<OpponentForceMuted>, Added<ForceMute>,
        Added<ChatReportAvailable>, Added<SettingTextChat>, Removed<SettingTextChat>, Added<SettingBadWords>, Removed<SettingBadWords>>(
        core, [this] { emit changed(); });
    // Only sets a flag, so several messages added or removed before the next `Update` cost one
    // rebuild.
    Listen<Added<IngameChatMessage>, Removed<IngameChatMessage>>(core, [this] { _areLinesStale = true; });
    Listen<Added<IngameChatMessage>>(core, [this](CoreEntity line) {
        // With the panel open the message is already visible in the list. The cut to 100
        // characters affects only the table; the list keeps the full text.
        if (IsReceivedLine(line) && !core.Is<OnIngameChatPanel>())
            _lineShowing = ShowLine(line.Get<IngameChatMessage>().Msg.left(longestLine));
    });
    // The opponent's sticker replaces their last message on the table.
    Listen<Added<RecievedEmoji>>(core, [this] { HideLine(); });
    Listen<Added<SelfIngameChatMute>>(core, [this] { _noticeShowing = ShowNotice(SelfMuted); });
    Listen<Added<OpponentIngameChatMute>>(core, [this] { _noticeShowing = ShowNotice(OpponentMuted); });
    Listen<Added<OnReportPlayerForChatClicked>>(core, [this] { SetReport(ReportUnderWay); });
    Listen<Added<OpponentReportedForChatSuccessfuly>>(core, [this] {
        // A confirmation that arrives after the return to the main menu finds `NoReport` and is
        // ignored, so it can't leak into the next match.
        if (_report == ReportUnderWay)
            SetReport(ReportConfirmed);
    });
    Listen<Added<OnMainMenu>>(core, [this] {
        SetReport(NoReport);
        HideLine();
        emit matchLeft();
    });
}

void ChatService::Update()
{
    if (!_areLinesStale)
        return;
    _areLinesStale = false;
    QList<QVariantMap> rows;
    for (const auto line : core.All<IngameChatMessage, MessageOrder>()) {
        const auto order = line.Get<MessageOrder>().order;
        // Prepending turns the oldest-first query into the newest-first order that `Lines`
        // promises.
        rows.prepend({{"id", order}, {"text", line.Get<IngameChatMessage>().Msg}, {"isMine", !IsReceivedLine(line)}});
    }
    _lines.Show(rows);
}

QVariantMap ChatService::Ban() const
{
    if (!ChatBan::IsActive())
        return {};
    const auto& ban = core.Get<ForceMute>();
    return {{"reason", ban.Reason}, {"days", ChatBan::DaysLeft()},
        {"lastHours", ChatBan::TimeLeftIfUnderADay(ban).value_or(Words()).ToVariant()}};
}

/// Called when the chat window opens or closes. `HideLine` hides the opponent's message on the table. It always emits `changed`, so the
/// window also stops showing a ban that has expired.
void ChatService::SetPanelOpen(bool isOpen)
{
    core.Set<OnIngameChatPanel>(isOpen);
    HideLine();
}

void ChatService::SetReport(Report report)
{
    // While `ChatReportAvailable` is set, `CurrentReport` returns `ReportOffered` whatever is
    // stored here.
    _report = report;
    emit changed();
}

Routine ChatService::ShowNotice(Notice notice, float seconds)
{
    _notice = notice;
    emit changed();
    co_await Seconds(seconds);
    _notice = NoNotice;
    emit changed();
}

Routine ChatService::ShowLine(QString line)
{
    _receivedLine = line;
    emit changed();
    // A sticker, the main menu or the panel may have hidden the line earlier; clearing it again
    // does no harm.
    co_await Seconds(4);
    HideLine();
}

void ChatService::HideLine()
{
    _receivedLine.clear();
    emit changed();
}
