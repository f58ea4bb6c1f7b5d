/*
 * Feeds the room's profile window. When `ShowPublicChatRoomProfile` is added, `UpdateProfile`
 * copies it into the map that QML reads, starts two routines for team and user name, and opens the
 * window without waiting for them. Each routine emits `changed` again when its result arrives. The
 * invite and block actions are static and read the component afresh, so they act on the profile
 * that is open at that moment.
 */
#include "Features/Chat/ChatRoomFeature/SenderProfileView.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Profile/ProfileFeature/Components.h"
#include "Features/Table/GameModesFeature/Components.h"

static constexpr auto profileWindow = "room-profile";

// The records look like "name:value|name:value", so "TotalChatRoomMiniGameWon:12|Other:3" gives
// "12". The result is "0" if the records lack this entry, but empty if there are no records at
// all, as after loading a profile from Nakama.
static QString MiniGameWinsOfOpenedProfile()
{
    const auto* records = game.Find<SelectedUserProfile>();
    if (!records)
        return {};
    for (const auto& record : records->value.split('|')) {
        const auto name = record.section(':', 0, 0);
        const auto value = record.section(':', 1, 1);
        if (name == "TotalChatRoomMiniGameWon")
            return QString::number(value.toInt());
    }
    return "0";
}

void SenderProfileView::Start()
{
    Listen<Added<ShowPublicChatRoomProfile>>(core, [this] { UpdateProfile(); });
    // The profile belongs to the room, so its window closes when the player leaves the room's
    // panel.
    Listen<Removed<OnPublicChatRoomPanel>>(core, [] { Windows::Close(profileWindow); });
}

void SenderProfileView::UpdateProfile()
{
    const auto shown = core.Get<ShowPublicChatRoomProfile>();
    // Holds avatar, card back and title in this order. `value` returns an empty string for a
    // missing part, which then counts as number 0.
    const auto looks = shown.defaults.split('-');
    const auto mayAnswer = IsAnyModerator();
    // An unanswered request is visible just to those who may answer it. The states "accepted" and
    // "declined" are shown to everyone.
    const auto hidesRequest = shown.Request == "open" && !mayAnswer;
    Profile = {
        {"id", shown.playfabId},
        {"isMine", shown.playfabId == BackendService::LocalId()},
        {"name", shown._name},
        {"device", shown.Device},
        {"wins", shown.wins},
        {"miniGameWins", MiniGameWinsOfOpenedProfile()},
        {"avatar", Looks::AvatarImage(looks.value(0).toInt())},
        {"cardBack", Looks::CardBackImage(looks.value(1).toInt())},
        {"title", Looks::TitleName(looks.value(2).toInt()).ToVariant()},
        {"hasTables", core.Has<TablesOnProfile>()},
        {"request", hidesRequest ? QString() : shown.Request},
        {"mayAnswer", mayAnswer},
    };
    // The id is passed by value because both routines still use it after this function has
    // returned and `shown` is gone.
    _teamLoading = LoadTeam(shown.playfabId);
    _userNameLoading = LoadUserName(shown.playfabId);
    emit changed();
    Windows::Open(profileWindow);
}

Routine SenderProfileView::LoadTeam(QString id)
{
    const auto showTeam = [this](const Words& team) {
        _team = team.ToVariant();
        emit changed();
    };
    const Words noTeam{"بدون تیم", "Not In a Team", "ليس في فريق"};
    // Team membership is asked for through PlayFab, so on Nakama the routine ends here without a
    // request.
    if (GameController::instance().CurrentBackend == GameController::Backend::Nakama)
        co_return showTeam(noTeam);
    showTeam({"در حال دریافت اطلاعات تیم...", "Loading Team Info...", "جارٍ تحميل معلومات الفريق..."});
    // An account without a key, a failed membership request and an empty list of groups all end in
    // "Not In a Team", so the window doesn't tell an error from a player without a team.
    const auto player = Groups::KeyOf(co_await OtherPlayers::AskForAccount(id));
    if (!player)
        co_return showTeam(noTeam);
    const auto loadTeams = [&](auto succeed, auto fail) { PlayFabClientAPI::Client().ListMembership(*player, succeed, fail); };
    const auto teams = co_await Ask<PlayFab::ListMembershipResponse, PlayFabError>(loadTeams);
    const auto hasTeam = teams && !teams->Groups.isEmpty();
    // If the player is in several groups, the first one in the response is shown.
    showTeam(hasTeam ? Words::Untranslated("<%1>").Arg(teams->Groups.first().GroupName) : noTeam);
}

/// Loads the player's user name from Nakama. The result is empty for a PlayFab id, which Nakama doesn't know.
Routine SenderProfileView::LoadUserName(QString id)
{
    // No signal is emitted for this text here, because `UpdateProfile` emits `changed` after it
    // has called this function.
    UserName = Words{"در حال بارگذاری...", "Loading...", "جارٍ التحميل..."}.InCurrentLanguage();
    const auto loadUser = [&](auto succeed, auto fail) { Nakama_V2Service::instance().GetUserProfile(id, succeed, fail); };
    const auto user = co_await Ask<Nakama::ApiUser, QString>(loadUser);
    // A failed request gives an empty name too, which also removes the loading text.
    UserName = user ? user->Username : QString();
    emit changed();
}

void SenderProfileView::OnInviteOpenedProfileToGame(bool quickMatch)
{
    const auto* opened = core.Find<ShowPublicChatRoomProfile>();
    // The profile is tested first, so `MayInviteOrSayWhy` shows no message when there is nobody to
    // invite.
    if (!opened || !FriendsService::MayInviteOrSayWhy())
        return;
    const auto id = opened->playfabId;
    // Must precede the tests of `Invitations`, or players who accept invitations could invite
    // themselves. A value that matches none of the cases is treated as a refusal, like the default
    // for players who haven't set one.
    if (id == BackendService::LocalId())
        Say({"نمی توانید برای خودتان درخواست ارسال کنید.", "You cannot submit a request to yourself.", "لا يمكنك تقديم طلب لنفسك."});
    else if (opened->Invitations == ShowPublicChatRoomProfile::AcceptsInvitations)
        core.Replace<SentGameRequestFromFriend>(id, quickMatch ? FriendMatchMode::Quick : FriendMatchMode::Standard);
    else if (opened->Invitations == ShowPublicChatRoomProfile::OutsideRoom)
        Say({"بازیکن در چت روم حضور ندارد!.", "The player is not present in the chat room!", "اللاعب غير موجود في غرفة الدردشة!."});
    else if (opened->Invitations == ShowPublicChatRoomProfile::InMatch)
        Say({"بازیکن مشغول بازی است.", "The player is playing.", "اللاعب يلعب."});
    else
        Say({"این بازیکن درخواست بازی نمی پذیرد.", "This player does not accept game requests.", "هذا اللاعب لا يقبل طلبات اللعبة."});
}

void SenderProfileView::OnBlockOpenedProfile()
{
    // Nothing is blocked yet at this point; the id is just handed on in `BlockedAreYouSure`.
    if (const auto* opened = core.Find<ShowPublicChatRoomProfile>())
        core.Replace<BlockedAreYouSure>(opened->playfabId);
}
