/*
 * Keeps the player's name and e-mail address in step between the core context and the stored
 * preferences. Both are loaded at the start, and each has a system that writes it back when its
 * component is added. Text typed into the e-mail field arrives as EmailInputFieldValue and becomes
 * MyEmail only if it passes IsEmail.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"

namespace {

// Without a stored name the player gets a new guest name, but without a stored address this sets
// no MyEmail.
void LoadProfileSystem()
{
    const auto hasName = Preferences::Has(PrefsKeys::GetMyNameKey);
    core.Replace<MyName>(hasName ? Preferences::Text(PrefsKeys::GetMyNameKey) : NameService::NewGuestName());
    if (Preferences::Has(PrefsKeys::GetMyEmailKey))
        core.Replace<MyEmail>(Preferences::Text(PrefsKeys::GetMyEmailKey));
}

bool IsEmail(const QString& text)
{
    const auto isWebPage = text.contains("WWW.") || text.contains("www.") || text.contains("Www.");
    return text.contains('@') && text.contains('.') && !isWebPage && !PersianLanguage::IsPersianWord(text);
}

void CreateMyEmailWithEmailInputFieldValueSystem(CoreEntity input)
{
    const auto& text = input.Get<EmailInputFieldValue>().Value;
    // Empty text causes neither a change nor a message, so clearing the field keeps the earlier
    // address.
    if (IsEmail(text))
        core.Replace<MyEmail>(text);
    else if (!text.isEmpty())
        Say({"لطفا یک ایمیل درست وارد کنید", "Please enter a valid e-mail address", "يرجى إدخال بريد إلكتروني صحيح"});
}

void SaveMyEmailSystem()
{
    Preferences::Set(PrefsKeys::GetMyEmailKey, core.Get<MyEmail>().Value);
}

void SaveMyNameSystem()
{
    Preferences::Set(PrefsKeys::GetMyNameKey, core.Get<MyName>().Value);
}

struct ProfileFeature : Feature {
    ProfileFeature() : Feature("ProfileFeature")
    {
        AtStart<LoadProfileSystem>();
        React<Added<EmailInputFieldValue>, CreateMyEmailWithEmailInputFieldValueSystem>();
        React<Added<MyEmail>, SaveMyEmailSystem>();
        React<Added<MyName>, SaveMyNameSystem>();
    }
};

const AllFeature::Registration<ProfileFeature> registration;

} // namespace
