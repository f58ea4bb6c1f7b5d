#include "Engine/Answer.h"
#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Catalogue.h"

static bool IsRoomOpen()
{
    return core.Has<PublicChatRoomTitleData>() && core.Get<PublicChatRoomTitleData>().Allowed == 1;
}

bool IsRoomOpenOrSayWhy(RoomVisit visit)
{
    if (IsRoomOpen())
        return true;
    const auto areSettingsMissing = !core.Has<PublicChatRoomTitleData>();
    const auto codeForSupport = static_cast<int>(visit) + (areSettingsMissing ? 1 : 0);
    Say({"چت روم موقتا از سمت سرور بسته شده است. " + QString::number(codeForSupport),
        "The chat room is temporarily closed from the server side.", "تم إغلاق غرفة الدردشة مؤقتًا من جانب الخادم."});
    return false;
}

static bool HasLevelToEnter()
{
    return GameController::instance().IsDebugMode || IsAnyModerator()
        || Catalogue::PlayersLevel() >= core.Get<PublicChatRoomTitleData>().MinumumLevelForEnter;
}

static void SayRoomIsNotResponding()
{
    Say({"چت روم پاسخ نمی‌دهد. لطفا دوباره تلاش کنید.",
        "The chat room isn't responding. Please try again.", "غرفة الدردشة لا تستجيب. حاول مرة أخرى."});
}

static std::function<bool()> MakeHasLeftPageCheck()
{
    const auto hasLeftPage = [oldPage = ValueOf<WhatIsPlayerDoing>(), wasOnMenu = core.Is<OnMainMenu>()] {
        // `WhatIsPlayerDoing` isn't enough to detect that the player has left the page from which they are entering the chat room. It is
        // updated with a delay after the start of a match, and it doesn't show that the player is searching for a match with a friend.
        const auto hasMatchStartedOrEnded = core.Is<OnMainMenu>() != wasOnMenu;
        const auto isSearchingOpponent = Busy::With(Busy::Search);
        const auto page = ValueOf<WhatIsPlayerDoing>();
        constexpr auto unknownPage = GamePagesToBrows::RefreshingStatus;
        const auto hasPageChanged = page != oldPage && page != unknownPage && oldPage != unknownPage;
        return hasMatchStartedOrEnded || isSearchingOpponent || hasPageChanged;
    };
    return hasLeftPage;
}

static Routine SubscribeAndOpenRoom(std::function<bool()> hasLeftPage)
{
    constexpr double secondsToConnect = 10;
    const auto hasTimedOut = [end = Clock::Now() + secondsToConnect] { return Clock::Now() >= end; };
    PhotonChatService::EnterPublicRoom();
    PhotonChatService::Connect();
    co_await Until([=] { return PhotonChatService::IsInPublicRoom() || hasLeftPage() || hasTimedOut(); });
    if (hasLeftPage())
        co_return;
    if (PhotonChatService::IsInPublicRoom())
        Windows::Open(PhotonChatService::PublicRoomWindow);
    else
        SayRoomIsNotResponding();
}

static bool MayEnterOrSayWhy(RoomVisit visit)
{
    if (!IsRoomOpenOrSayWhy(visit))
        return false;
    if (!core.Is<InternetAvailable>())
        core.Set<NoInternet>();
    else if (!HasLevelToEnter())
        Say(Words{"برای ورود به چت روم به سطح %1 نیاز دارید! سطح فعلی شما: %2",
                "You need level %1 to enter the chat room! Your current level: %2",
                "تحتاج إلى المستوى %1 لدخول غرفة الدردشة! مستواك الحالي: %2"}
                .Arg(core.Get<PublicChatRoomTitleData>().MinumumLevelForEnter)
                .Arg(Catalogue::PlayersLevel()),
            {.Seconds = 5});
    else
        return true;
    return false;
}

static Routine EnterRoom(std::function<bool()> hasLeftPage, RoomVisit visit)
{
    if (MayEnterOrSayWhy(visit))
        co_await SubscribeAndOpenRoom(hasLeftPage);
}

static Routine EnterUnlessBanned(std::function<bool()> hasLeftPage)
{
    co_await Seconds(0.1f);
    const auto pendingTime = ChatBan::LoadServerTime();
    const auto data = co_await ChatBan::RefreshStoredUserData();
    const auto serverTime = co_await pendingTime;
    if (!serverTime || !data)
        co_return SayRoomIsNotResponding();
    const auto hasBanRecord = data->contains("Mute");
    const auto ban = ForceMute::Read(data->value("Mute"));
    const auto isCertainlyOver = ban && PlayfabTimeService::GameTimeOf(serverTime->Time).BiggerThan(ban->ExpirationTime);
    if (hasBanRecord && !isCertainlyOver)
        co_return ChatBan::SayBanned(ban);
    // The account has no active ban. This device may still apply an old ban that support has lifted.
    core.Destroy<ForceMute>();
    co_await EnterRoom(hasLeftPage, hasBanRecord ? RoomVisit::AfterBan : RoomVisit::WithoutBan);
}

static Routine JoinByButton(bool canCheckBan)
{
    core.Set<ChatRoomLoading>();
    const auto hasLeftPage = MakeHasLeftPageCheck();
    auto joining = canCheckBan ? EnterUnlessBanned(hasLeftPage) : EnterRoom(hasLeftPage, RoomVisit::BanUnchecked);
    co_await joining;
    core.Set<ChatRoomLoading>(false);
}

static void SubscribeToPublicChatRoomWithOnPublicChatRoomClickedSystem()
{
    if (!BackendService::HasAnyLogin())
        core.Set<NoInternet>();
    else if (!core.Is<ChatRoomLoading>())
        JoinByButton(BackendService::IsLoggedIn()).Detach();
}

/// Joins the public chat room in the background, to count unread messages and open the page faster. Does nothing until the user data is
/// loaded, because it may contain a ban.
///
/// Runs again in several cases, such as these:
///
/// - When the room's page closes, because the player may have left the room.
/// - When the player returns to the menu, because a ban may have expired.
static void SubscribeToPublicChatRoomIfAllowedSystem()
{
    const auto isBanKnown = core.Holder<Backend>().Has<UserData>() && !core.Is<RecievePlayfabUserData>();
    if (isBanKnown && !ChatBan::IsActive() && IsRoomOpen() && HasLevelToEnter())
        PhotonChatService::EnterPublicRoom();
}

/// Leaves the public chat room if the player is banned. Also shows a message about the ban if the player had joined the room or is on the
/// main menu. Runs again for each new connection to the chat relay, to repeat the message.
static void LeaveRoomWithForceMuteSystem()
{
    if (!ChatBan::IsActive())
        return;
    if (core.Is<OnMainMenu>() || PhotonChatService::IsInPublicRoom())
        ChatBan::SayBanned(core.Get<ForceMute>());
    PhotonChatService::LeavePublicRoom();
}

JoinRoomMiniFeature::JoinRoomMiniFeature() : Feature("JoinRoomMiniFeature")
{
    React<Added<OnPublicChatRoomPanelClicked>, SubscribeToPublicChatRoomWithOnPublicChatRoomClickedSystem>();
    React<AnyOf<Removed<RecievePlayfabUserData, OnPublicChatRoomPanel>, Added<PublicChatRoomTitleData, OnPhotonChatConnected, OnMainMenu>>,
        SubscribeToPublicChatRoomIfAllowedSystem>();
    React<Added<ForceMute, OnPhotonChatConnected>, LeaveRoomWithForceMuteSystem>();
}
