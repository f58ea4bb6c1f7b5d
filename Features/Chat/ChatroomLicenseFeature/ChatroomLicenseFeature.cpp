/*
 * Passes each added `ChatLicense` to the account's user data until an accepted one is stored on
 * the device.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

static void SaveChatLicenseSystem()
{
    // An accepted answer is final: once it is on the device, later answers change nothing. A
    // refusal goes to the account only, so a later answer can still replace it.
    const auto wasAcceptedBefore = Preferences::Has(PrefsKeys::ChatLicenseKey);
    if (wasAcceptedBefore)
        return;
    const auto& license = core.Get<ChatLicense>();
    BackendUserDataService::UpdateUserData({{"ChatLicense", license.Write()}});
    if (license.Accept)
        Preferences::Set(PrefsKeys::ChatLicenseKey, license.Write());
}

/// Stores a moderator's answer to the player's request for permission to chat.
struct ChatroomLicenseFeature : Feature {
    ChatroomLicenseFeature() : Feature("ChatroomLicenseFeature") { React<Added<ChatLicense>, SaveChatLicenseSystem>(); }
};

static const AllFeature::Registration<ChatroomLicenseFeature> registration;
