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

int DeviceNumberIn(const OtherPlayers::Data& data)
{
    if (!data.contains("DeviceModel"))
        return 0;
    if (data.contains("Moderator"))
        return 666;
    if (data.contains("FakeDeviceID"))
        return data["FakeDeviceID"].toInt();
    quint32 sum = 0;
    quint32 place = 0;
    for (const auto letter : data["DeviceModel"])
        sum += (letter.unicode() < 128 ? letter.unicode() : '?') % 100 * 6 * ++place;
    return static_cast<int>(sum);
}

QString RequestIn(const OtherPlayers::Data& data)
{
    const auto license = data.value("ChatLicense").toLower().split('|');
    if (license.value(1) == "true" && license.size() > 2)
        return "accepted";
    return license.size() < 3 || license[2].toInt() == ChatLicense::Waiting ? "open" : "declined";
}

/// Removes what the last profile has shown of tables and games. Only PlayFab lets others see these.
void ForgetTablesAndGames()
{
    core.Destroy<TablesOnProfile>();
    game.Destroy<SelectedUserProfile>();
}

void SayFailure()
{
    Say({"خطا!", "Error!", "خطأ!"}, {.Seconds = 2});
}

Routine LookUp(RoomMessage row, MyCurrentBackend backend)
{
    const LoadingHold loading;
    auto id = row.SenderId();
    co_await PlayerIds::TurnInto(backend, id);
    auto askForData = OtherPlayers::AskForUserData(id);
    const auto wins = co_await OtherPlayers::AskForStatistic(id, winsStatistic);
    const auto data = co_await askForData;
    if (!data || !wins)
        co_return SayFailure();
    auto name = wins->DisplayName;
    if (backend == MyCurrentBackend::Nakama) {
        const auto user = co_await Ask<Nakama::ApiUser, QString>(
            [&](auto succeed, auto fail) { Nakama_V2Service::instance().GetUserProfile(id, succeed, fail); });
        if (!user)
            co_return SayFailure();
        name = user->DisplayName;
        ForgetTablesAndGames();
    } else {
        core.Replace<TablesOnProfile>(data->value("Tables", "0-0-0"));
        game.Replace<SelectedUserProfile>(data->value("UserProfileData", "TotalChatRoomMiniGameWon:0"));
    }
    core.Replace<ShowPublicChatRoomProfile>(row.SenderId(), data->value("Defaults", "1000-0-1000"), name.isEmpty() ? row.name : name,
        wins->StatValue, DeviceNumberIn(*data), data->value("AcceptsGameInvitation", "0"),
        row.type == PublicChatMessageType::ChatLicense ? RequestIn(*data) : QString());
}

} // namespace

void SenderLookup::OpenProfile(const RoomMessage& row)
{
    if (!row.IsFromPlayer())
        return;
    const auto backend = BackendService::CurrentBackend();
    if (!BackendService::IsLoggedIn() && BackendService::IsAlternativeUp())
        Say({"با اتصال به سرور اورژانسی نمی توانید پروفایل چت را باز کنید",
                "you can not open chat profiles while only connected to the emergency server!", "خطأ!"},
            {.Seconds = 2});
    else if (backend == MyCurrentBackend::NotConnection)
        SayFailure();
    else
        LookUp(row, backend).Detach();
}

void SenderLookup::OpenProfileAtOnce(const RoomMessage& row)
{
    if (!core.Is<Moderator>() || row.playfabId.isEmpty())
        return;
    DebugService::LogError("showing pub prof: " + row.SenderId());
    ForgetTablesAndGames();
    const auto looks = QString("%1-%2-%3").arg(ValueOf<MyAvatar>()).arg(ValueOf<MyCardBack>()).arg(ValueOf<MyTitle>());
    const auto* before = core.Find<ShowPublicChatRoomProfile>();
    const auto known = before && before->playfabId == row.SenderId() ? *before : ShowPublicChatRoomProfile();
    core.Replace<ShowPublicChatRoomProfile>(row.SenderId(), looks, row.name, 0, known.Device, known.Invitations);
}
