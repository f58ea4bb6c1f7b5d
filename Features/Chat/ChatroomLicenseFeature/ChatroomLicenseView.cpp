#include "Features/Chat/ChatroomLicenseFeature/ChatroomLicenseView.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Progress/ExperienceFeature/Components.h"

void ChatroomLicenseView::Start()
{
    Listen<Added<OnPublicChatRoomPanel>, Added<ChatLicense>>(core, [this] {
        IsWaiting = false;
        Judge();
    });
    Listen<Added<PublicChatRoomTitleData>, Added<Moderator>, Added<ChatModerator>>(core, [this] { Judge(); });
    Judge();
}

void ChatroomLicenseView::Judge()
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const auto* license = core.Find<ChatLicense>();
    MayWrite = (level && settings && level->value > settings->MinumumLevelForChat) || (license && license->Accept) || IsAnyModerator();
    emit changed();
}

void ChatroomLicenseView::ClickOnSendRequestToJoinChatroom()
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto* answer = core.Find<ChatLicense>();
    if (answer && level && answer->Level >= level->value && answer->Level != ChatLicense::Waiting)
        return Say({"برای درخواست مجدد میبایست سطح تجربه خود را افزایش دهید", "To apply again, you need to increase your level",
                       "للتقدم مرة أخرى ، تحتاج إلى زيادة مستوى خبرتك! "},
            {.Seconds = 5});
    if (!PublicChatRoomService::SendChatLicenseMessage())
        return;
    IsWaiting = true;
    emit changed();
    if (answer)
        BackendUserDataService::UpdateUserData(
            {{"ChatLicense", ChatLicense{answer->UserID, answer->Accept, ChatLicense::Waiting}.Write()}});
}

void ChatLicenseButtonsView::ClickOnChatroomLicenseCheck(bool accept)
{
    if (const auto* asker = core.Find<ShowPublicChatRoomProfile>(); asker && IsAnyModerator())
        PhotonChatService::SendPublicMessage(
            "F%LicenseCheck" + asker->playfabId + (accept ? "%True%" : "%False%") + BackendService::LocalId());
}
