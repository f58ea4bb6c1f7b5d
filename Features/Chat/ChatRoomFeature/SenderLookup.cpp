/*
 * Collects what the profile window needs about the sender of a message and publishes it as
 * `ShowPublicChatRoomProfile`, which `SenderProfileView` listens for. `OpenProfile` checks the
 * connection and starts `LoadProfile`, which fetches user data and wins, and on Nakama also the
 * name, before it calls `ShowProfile`. `OpenProfileAtOnce` skips the requests and fills the
 * component from the message and from values that are already at hand.
 */
#include "Features/Chat/ChatRoomFeature/SenderLookup.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Backend/NakamaFeature/Nakama_V2Service.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Profile/ProfileFeature/Components.h"
#include "Features/Table/GameModesFeature/Components.h"

namespace {

constexpr auto winsStatistic = "Online_GameWon";

// Sums the last two decimal digits of each character code, weighted by 6 times its position from
// 1. "An" gives 65 * 6 + 10 * 12 = 510, because the code of "n" is 110. Characters outside ASCII
// count as "?". The sum is unsigned, so a very long name wraps around instead of overflowing a
// signed int.
int ChecksumOf(const QString& model)
{
    quint32 sum = 0, position = 0;
    for (const auto character : model) {
        ++position;
        const auto asciiCode = character.unicode() < 128 ? character.unicode() : '?';
        const auto lastTwoDigits = asciiCode % 100;
        const auto weight = 6 * position;
        sum += lastTwoDigits * weight;
    }
    return static_cast<int>(sum);
}

// The order of the checks matters. Without a device model the result is 0 even for a moderator,
// and a moderator's number takes precedence over "FakeDeviceID", which in turn replaces the
// checksum.
int DeviceNumberIn(const OtherPlayers::Data& data)
{
    constexpr int administratorsDevice = 666, unknownDevice = 0;
    if (!data.contains("DeviceModel"))
        return unknownDevice;
    if (data.contains("Moderator"))
        return administratorsDevice;
    if (data.contains("FakeDeviceID"))
        return data["FakeDeviceID"].toInt();
    return ChecksumOf(data["DeviceModel"]);
}

QString RequestStateIn(const OtherPlayers::Data& data)
{
    // The licence has the form "moderator|answer|level". An empty one has a single part and counts
    // as an open request, "x|True|7" is accepted, and "x|false|7" is declined unless the number
    // equals `ChatLicense::Waiting`.
    const auto license = data.value("ChatLicense").toLower().split('|');
    const auto isFirstRequest = license.size() < 3;
    if (isFirstRequest)
        return "open";
    const auto isAccepted = license[1] == "true";
    if (isAccepted)
        return "accepted";
    const auto awaitsNewAnswer = license[2].toInt() == ChatLicense::Waiting;
    return awaitsNewAnswer ? "open" : "declined";
}

/// Removes the table progress and the mini-game wins of the previously opened profile, so that they don't appear on the next profile.
/// `LoadProfile` doesn't need this function when it uses PlayFab, because it then replaces both values.
void ClearPreviousProfilesRecords()
{
    core.Destroy<TablesOnProfile>();
    game.Destroy<SelectedUserProfile>();
}

void SayError()
{
    Say({"خطا!", "Error!", "خطأ!"}, {.Seconds = 2});
}

void ShowProfile(const RoomMessage& row, const QString& name, int wins, const OtherPlayers::Data& data)
{
    constexpr auto defaultAvatarCardBackAndTitle = "1000-0-1000";
    // The state of a request is filled in just for messages that ask for a licence; for others it
    // stays empty.
    const auto asksForLicense = row.type == PublicChatMessageType::ChatLicense;
    core.Replace<ShowPublicChatRoomProfile>(ShowPublicChatRoomProfile{
        .playfabId = row.SenderId(),
        .defaults = data.value("Defaults", defaultAvatarCardBackAndTitle),
        ._name = name.isEmpty() ? row.name : name,
        .wins = wins,
        .Device = DeviceNumberIn(data),
        .Invitations = data.value("AcceptsGameInvitation", ShowPublicChatRoomProfile::DeclinesInvitations),
        .Request = asksForLicense ? RequestStateIn(data) : QString(),
    });
}

// Both parameters are taken by value because the routine is detached and continues after the
// caller's message may be gone.
Routine LoadProfile(RoomMessage row, MyCurrentBackend backend)
{
    const LoadingHold loading;
    auto id = row.SenderId();
    co_await PlayerIds::ConvertTo(backend, id);
    // Asked for before the wait for the statistic, so that the two requests can overlap. Both
    // results are needed; if either is missing, the player sees an error and the previous profile
    // stays.
    auto pendingData = OtherPlayers::AskForUserData(id);
    const auto wins = co_await OtherPlayers::AskForStatistic(id, winsStatistic);
    const auto data = co_await pendingData;
    if (!data || !wins)
        co_return SayError();
    auto name = wins->DisplayName;
    // On Nakama the name comes from the user's account instead of the statistic. If the name turns
    // out empty, `ShowProfile` uses the one in the message.
    const auto mustLoadName = backend == MyCurrentBackend::Nakama;
    if (mustLoadName) {
        const auto loadUser = [&](auto succeed, auto fail) { Nakama_V2Service::instance().GetUserProfile(id, succeed, fail); };
        const auto user = co_await Ask<Nakama::ApiUser, QString>(loadUser);
        if (!user)
            co_return SayError();
        name = user->DisplayName;
        ClearPreviousProfilesRecords();
    } else {
        core.Replace<TablesOnProfile>(data->value("Tables", "0-0-0"));
        game.Replace<SelectedUserProfile>(data->value("UserProfileData", "TotalChatRoomMiniGameWon:0"));
    }
    // This must come last: the window reads `TablesOnProfile` and `SelectedUserProfile` when the
    // profile component is added, so both must already belong to this player.
    ShowProfile(row, name, wins->StatValue, *data);
}

} // namespace

void SenderLookup::OpenProfile(const RoomMessage& row)
{
    if (!row.IsFromPlayer())
        return;
    const auto backend = BackendService::CurrentBackend();
    // Checked before the test for a missing connection, so that a player on the emergency server
    // learns the specific reason.
    if (!BackendService::IsLoggedIn() && BackendService::IsAlternativeUp())
        Say({"با اتصال به سرور اورژانسی نمی توانید پروفایل چت را باز کنید",
                "you can not open chat profiles while only connected to the emergency server!", "خطأ!"},
            {.Seconds = 2});
    else if (backend == MyCurrentBackend::NotConnection)
        SayError();
    else
        LoadProfile(row, backend).Detach();
}

void SenderLookup::OpenProfileAtOnce(const RoomMessage& row)
{
    if (!core.Is<Moderator>() || row.playfabId.isEmpty())
        return;
    const auto id = row.SenderId();
    DebugService::LogError("showing pub prof: " + id);
    ClearPreviousProfilesRecords();
    const auto ownLooksAsPlaceholder = QString("%1-%2-%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyCardBack>()).arg(ValueOf<MyTitle>());
    ShowPublicChatRoomProfile profile{.playfabId = id, .defaults = ownLooksAsPlaceholder, ._name = row.name};
    const auto* loaded = core.Find<ShowPublicChatRoomProfile>();
    // If this player's profile is already shown, its device number and invitation setting are
    // kept. They have to be copied before `Replace` overwrites the component that `loaded` points
    // to.
    const auto isAlreadyLoaded = loaded && loaded->playfabId == id;
    if (isAlreadyLoaded) {
        profile.Device = loaded->Device;
        profile.Invitations = loaded->Invitations;
    }
    core.Replace<ShowPublicChatRoomProfile>(profile);
}
