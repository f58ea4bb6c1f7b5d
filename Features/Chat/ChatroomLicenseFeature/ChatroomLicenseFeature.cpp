#include "Features/Chat/ChatroomLicenseFeature/ChatroomLicenseFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

static const AllFeature::Place<ChatroomLicenseFeature> place;

QString ChatroomLicenseFeature::TextOf(const ChatLicense& license)
{
    return license.UserID + (license.Accept ? "|True|" : "|False|") + QString::number(license.Level);
}

/// A stored yes is final on this device.
static void SaveChatLicenseSystem()
{
    if (Preferences::Has(PrefsKeys::ChatLicenseKey))
        return;
    const auto& license = core.Get<ChatLicense>();
    const auto text = ChatroomLicenseFeature::TextOf(license);
    BackendUserDataService::UpdateUserData({{"ChatLicense", text}}, [text, isAccepted = license.Accept] {
        if (isAccepted)
            Preferences::Set(PrefsKeys::ChatLicenseKey, text);
    });
}

ChatroomLicenseFeature::ChatroomLicenseFeature() : Feature("ChatroomLicenseFeature")
{
    React<Added<ChatLicense>, SaveChatLicenseSystem>();
}
