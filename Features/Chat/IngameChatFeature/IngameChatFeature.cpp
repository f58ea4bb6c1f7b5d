/*
 * Carries match chat between the two players. A click or an incoming online message becomes an
 * `IngameChatMessage`; adding one triggers the systems that send it, number it, trim old lines and
 * count unread ones. Muting is the presence of `SelfIngameChatMute`, whose changes are sent to the
 * opponent and mirrored there as `OpponentIngameChatMute`.
 */
#include "Features/Chat/IngameChatFeature/IngameChatFeature.h"

#include "Features/AllFeature.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"

static const AllFeature::Registration<IngameChatFeature> registration;

// Checks `Has` before `Get`, so an entity without a message counts as not received. `ChatService`
// uses this too, to tell the player's own lines from the opponent's.
bool IsReceivedLine(CoreEntity line)
{
    return line.Has<IngameChatMessage>() && line.Get<IngameChatMessage>().Type == IngameChatMessageType::Received;
}

static void KeepNewestLines(std::size_t count)
{
    const auto lines = core.All<IngameChatMessage>();
    // Relies on the query listing the oldest lines first. With 10 lines and a `count` of 9 only
    // index 0 goes; with 5 lines none do. Written as an addition because `lines.size() - count` is
    // unsigned and would wrap around when there are fewer lines than `count`.
    for (std::size_t oldest = 0; oldest + count < lines.size(); ++oldest)
        lines[oldest].Remove<IngameChatMessage>().Set<Destroyed>();
}

static void CreateIngameChatMessageWithOnIngameChatMessageSendClickedSystem(CoreEntity click)
{
    core.Create<IngameChatMessage>(click.Get<OnSendIngameChatMessageClicked>().MessageToSend, IngameChatMessageType::Sent);
}

static void SendIngameChatMessageWithIngameChatMessageSystem(CoreEntity line)
{
    // Received lines are the same component, so without this check each would be sent back to the
    // opponent.
    if (!IsReceivedLine(line))
        core.Create<SendOnlineMessage>(OpCodes::IngameChatMessage, line.Get<IngameChatMessage>().Msg);
}

static void CreateIngameChatMessageWithOnlineMessageReceivedSystem(CoreEntity message)
{
    // An unwanted message is dropped before it becomes a line, so it is neither numbered nor
    // counted, and unmuting later doesn't bring it back.
    const auto wantsText = !core.Is<SelfIngameChatMute>() && core.Is<SettingTextChat>();
    if (wantsText && !PhotonChatService::IsBlocked(Opponent::BackendId()))
        core.Create<IngameChatMessage>(message.Get<OnlineMessageReceived>().Message, IngameChatMessageType::Received);
}

static void AddMessageOrderToIngameChatMessagesSystem(const std::vector<CoreEntity>& lines)
{
    // Numbering continues from the highest order still present: if that is 7, two new lines get 8
    // and 9. Trimming keeps the newest lines, so numbers don't repeat during a match. Once the
    // main menu has cleared the lines, it starts at 1 again.
    int lastOrder = 0;
    for (const auto older : core.All<IngameChatMessage, MessageOrder>())
        lastOrder = std::max(lastOrder, older.Get<MessageOrder>().order);
    for (const auto line : lines)
        line.Replace<MessageOrder>(++lastOrder);
}

static void RemoveOldChatMessagesWithChatMessageSystem()
{
    // Sent and received lines share this limit.
    constexpr std::size_t linesKept = 9;
    KeepNewestLines(linesKept);
}

static void RemoveOldChatMessagesWithOnMenuSystem()
{
    KeepNewestLines(0);
}

static void CreateGotNewIngameChatMessageSystem()
{
    if (!core.Is<OnIngameChatPanel>())
        core.Replace<GotNewIngameChatMessage>(ValueOf<GotNewIngameChatMessage>() + 1);
}

static void RemoveGotNewIngameChatMessageSystem()
{
    core.Destroy<GotNewIngameChatMessage>();
}

/// Unmutes the opponent and notifies them. The notification is only sent when `SelfIngameChatMute` changes, so this function adds the
/// component before it removes it.
static void UnmuteAndTellOpponent()
{
    core.Set<SelfIngameChatMute>();
    core.Set<SelfIngameChatMute>(false);
}

static void RemoveChatMutesWithNewGameSystem()
{
    // The mute came from the previous opponent, so it must not carry over to the next one.
    core.Set<OpponentIngameChatMute>(false);
    UnmuteAndTellOpponent();
}

static void SendIngameChatMuteWithIngameChatMuteSystem()
{
    // The word reflects the state when the system runs. Both words must match those compared in
    // `CreateOpponentIngameChatMuteWithOnlineMessageReceivedSystem`, which ignores other text and
    // leaves the mute as it is.
    core.Create<SendOnlineMessage>(OpCodes::IngameChatMute, core.Is<SelfIngameChatMute>() ? "Mute" : "UnMute");
}

static void CreateOpponentIngameChatMuteWithOnlineMessageReceivedSystem(CoreEntity message)
{
    if (const auto& word = message.Get<OnlineMessageReceived>().Message; word == "Mute" || word == "UnMute")
        core.Set<OpponentIngameChatMute>(word == "Mute");
}

IngameChatFeature::IngameChatFeature() : Feature("IngameChatFeature")
{
    using Received = Added<OnlineMessageReceived>;

    React<Added<OnSendIngameChatMessageClicked>, CreateIngameChatMessageWithOnIngameChatMessageSendClickedSystem>();
    React<Added<IngameChatMessage>, SendIngameChatMessageWithIngameChatMessageSystem>();
    React<Received, CreateIngameChatMessageWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::IngameChatMessage>);
    React<Added<IngameChatMessage>, AddMessageOrderToIngameChatMessagesSystem>();
    React<Added<IngameChatMessage>, RemoveOldChatMessagesWithChatMessageSystem>();
    React<Added<OnMainMenu>, RemoveOldChatMessagesWithOnMenuSystem>();
    // The filter keeps the player's own messages out of the unread count.
    React<Added<IngameChatMessage>, CreateGotNewIngameChatMessageSystem>(IsReceivedLine);
    React<Added<OnIngameChatPanel, OnMainMenu>, RemoveGotNewIngameChatMessageSystem>();
    React<Added<MatchMakingFinalCountdownTimer>, RemoveChatMutesWithNewGameSystem>();
    React<Changed<SelfIngameChatMute>, SendIngameChatMuteWithIngameChatMuteSystem>();
    React<Received, CreateOpponentIngameChatMuteWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::IngameChatMute>);
    Add(ChatReportMiniFeature());
}
