#include "Features/Shell/SettingsFeature/SettingsFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Shell/SettingsFeature/Components.h"

static const AllFeature::Registration<SettingsFeature> registration;

namespace {

/// Loads a setting from the preferences, and saves it there under `Key`.
template <class Flag, const auto& Key, bool IsOnByDefault = true>
struct Switch : Feature {
    Switch() : Feature("Switch")
    {
        AtStart<Load>();
        React<Changed<Flag>, Save>();
    }

    /// Returns the stored value, or the default if the value is missing or can't be read.
    static bool IsStoredOn()
    {
        const auto stored = Preferences::Text(Key).toLower();
        return IsOnByDefault ? stored != "false" : stored == "true";
    }
    /// Sets the flag before applying the stored value. If the setting is off, the flag is then removed again, which notifies the
    /// listeners. Removing a flag that was never set would notify nobody.
    static void Load()
    {
        core.Set<Flag>();
        core.Set<Flag>(IsStoredOn());
    }
    /// Saves the setting if it differs from the stored value. Nothing is stored until the player changes the setting.
    static void Save()
    {
        if (core.Is<Flag>() != IsStoredOn())
            Preferences::Set(Key, core.Is<Flag>() ? "True" : "False");
    }
};

} // namespace

SettingsFeature::SettingsFeature() : Feature("SettingsFeature")
{
    constexpr bool isOnByDefault = false;
    React<Added<OnSettingGiftCodeClaimClicked>, ConsumeGiftCodeSystem>();
    Add(Switch<SettingMusic, PrefsKeys::GetSettingsMusicKey>());
    Add(Switch<SettingNotificationAllowed, PrefsKeys::GetSettingsNotificationKey>());
    Add(Switch<SettingSound, PrefsKeys::GetSettingsSoundKey>());
    Add(Switch<SettingBadWords, PrefsKeys::GetSettingsBadWordsKey, isOnByDefault>());
    Add(Switch<SettingCanReceiveFriendRequest, PrefsKeys::GetSettingsCanReceiveFriendRequestKey>());
    Add(Switch<SettingTextChat, PrefsKeys::GetSettingsTextChatKey>());
    Add(Switch<SettingAcceptsGameInvitationsFromChatRoom, PrefsKeys::GetSettingReceivesGameInvitationKey>());
    Add(Switch<SettingSpecialParticles, PrefsKeys::GetSettingSpecialParticlesKey>());
}
