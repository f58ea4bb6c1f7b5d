/*
 * Works out whether the player may write in the public room, and handles both sides of a request
 * for permission. `UpdateMayWrite` derives the result from the level, the license and the
 * moderator roles in `core`, and `Start` runs it again when one of several components is added. A
 * request goes out as a chat message, and a moderator's answer is sent to the room as a public
 * message.
 */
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
    // Both a new answer and opening the room end the wait, so the player can send a request again.
    Listen<Added<OnPublicChatRoomPanel>, Added<ChatLicense>>(core, [this] {
        IsWaiting = false;
        UpdateMayWrite();
    });
    Listen<Added<PublicChatRoomTitleData>, Added<Moderator>, Added<ChatModerator>>(core, [this] { UpdateMayWrite(); });
    UpdateMayWrite();
}

void ChatroomLicenseView::UpdateMayWrite()
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const auto* license = core.Find<ChatLicense>();
    // The level must be above the minimum: with a minimum of 5, writing starts at level 6. While
    // the level or the settings are missing, this is false.
    const auto hasLevel = level && settings && level->value > settings->MinumumLevelForChat;
    const auto hasLicense = license && license->Accept;
    MayWrite = hasLevel || hasLicense || IsAnyModerator();
    emit changed();
}

void ChatroomLicenseView::ClickOnSendRequestToJoinChatroom()
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto* license = core.Find<ChatLicense>();
    // A player without a license is treated like one whose request is unanswered, so the level
    // rule below doesn't stop a first request.
    const auto levelAtAnswer = license ? license->Level : ChatLicense::Waiting;
    const auto isAnswered = levelAtAnswer != ChatLicense::Waiting;
    // After an answer at level 7, a new request is possible from level 8.
    const auto mustReachNextLevel = isAnswered && level && level->value <= levelAtAnswer;
    if (mustReachNextLevel)
        return Say({"برای درخواست مجدد میبایست سطح تجربه خود را افزایش دهید", "To apply again, you need to increase your level",
                       "للتقدم مرة أخرى ، تحتاج إلى زيادة مستوى خبرتك! "},
            {.Seconds = 5});
    // If sending fails, neither `IsWaiting` nor the user data may change.
    if (!PublicChatRoomService::SendChatLicenseMessage())
        return;
    IsWaiting = true;
    emit changed();
    if (!license)
        return;
    // Resets only the level, so that the stored record counts as unanswered. The earlier decision
    // in `Accept` is kept.
    const ChatLicense awaitingNewAnswer{.UserID = license->UserID, .Accept = license->Accept, .Level = ChatLicense::Waiting};
    BackendUserDataService::UpdateUserData({{"ChatLicense", awaitingNewAnswer.Write()}});
}

void ChatLicenseButtonsView::ClickOnChatroomLicenseCheck(bool accept)
{
    // For applicant "A1" and moderator "B2", an acceptance reads "F%LicenseCheckA1%True%B2".
    if (const auto* applicant = core.Find<ShowPublicChatRoomProfile>(); applicant && IsAnyModerator())
        PhotonChatService::SendPublicMessage(
            "F%LicenseCheck" + applicant->playfabId + (accept ? "%True%" : "%False%") + BackendService::LocalId());
}
