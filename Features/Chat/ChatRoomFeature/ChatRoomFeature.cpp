#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"

#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"

static const AllFeature::Registration<ChatRoomFeature> registration;

/// Removes the public room's messages when its page closes. The player has already seen them, but `KeepNewestRowsSystem` would count them
/// as unread when the next message arrives.
static void DestroyPublicChatRowsSystem()
{
    for (const auto row : core.All<PublicChatMessageReceived>())
        row.Set<Destroyed>();
}

static void KeepNewestRowsSystem()
{
    auto rows = core.All<PublicChatMessageReceived>();
    std::erase_if(rows, [](CoreEntity row) { return row.Is<Destroyed>(); });
    const auto count = static_cast<int>(rows.size());
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const auto keptCount = settings ? std::min(count, settings->StoredMessages) : count;
    for (int oldest = 0; oldest < count - keptCount; ++oldest)
        rows[oldest].Set<Destroyed>();
    const auto areAllUnread = !core.Is<OnPublicChatRoomPanel>();
    if (areAllUnread)
        core.Replace<ChatRoomNotification>(keptCount);
}

static void AddTimerToSpamTimerSystem(CoreEntity spamTimer)
{
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const double seconds = settings ? settings->SpamDelay : 0;
    if (!spamTimer.Has<DecreasingTimerCore>())
        spamTimer.Add<DecreasingTimerCore>(seconds);
}

static void DestroyExpiredTimerSystem(CoreEntity entity)
{
    entity.Destroy();
}

static QString InvitationStatus()
{
    using Profile = ShowPublicChatRoomProfile;
    if (!core.Is<SettingAcceptsGameInvitationsFromChatRoom>())
        return Profile::DeclinesInvitations;
    if (!core.Is<OnPublicChatRoomPanel>())
        return Profile::OutsideRoom;
    return core.Is<OnMainMenu>() ? Profile::AcceptsInvitations : Profile::InMatch;
}

/// Publishes whether the player can be invited to a match from the public room. Also runs after loading the user data, because the
/// published status may be outdated, for example if the application ended while the room was open.
static void SendAcceptsGameInvitationSystem()
{
    if (BackendService::IsLoggedIn())
        BackendUserDataService::UpdateUserData({{"AcceptsGameInvitation", InvitationStatus()}});
}

static Routine SendRandomMessages()
{
    static const std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    for (;;) {
        co_await Seconds(static_cast<float>(Random::Int(0, 2)));
        QString text(Random::Int(3, 14), ' ');
        std::ranges::generate(text, [] { return QChar(Random::Pick(letters)); });
        PublicChatRoomService::SendMessage(text);
    }
}

static void StartLoadTestSystem()
{
    if (GameController::Exists() && GameController::instance().SendRandomMessageForTesting)
        SendRandomMessages().Detach();
}

ChatRoomFeature::ChatRoomFeature() : Feature("ChatRoomFeature")
{
    // Must run before the systems that create rows. Otherwise, it would also remove the messages that arrive in the same frame.
    React<Removed<OnPublicChatRoomPanel>, DestroyPublicChatRowsSystem>();
    Add(RoomSettingsMiniFeature());
    Add(JoinRoomMiniFeature());
    Add(ReceiveRowsMiniFeature());
    React<Added<PublicChatMessageReceived>, KeepNewestRowsSystem>();
    React<Added<SpamTimer>, AddTimerToSpamTimerSystem>();
    React<Added<DecreasingTimerCore>, DestroyExpiredTimerSystem>(Expired<SpamTimer>);
    React<Added<DecreasingTimerCore>, DestroyExpiredTimerSystem>(Expired<UserCodePressedOnce>);
    React<AnyOf<Changed<OnPublicChatRoomPanel, SettingAcceptsGameInvitationsFromChatRoom>, Added<UserData>>,
        SendAcceptsGameInvitationSystem>();
    AtStart<StartLoadTestSystem>();
}
