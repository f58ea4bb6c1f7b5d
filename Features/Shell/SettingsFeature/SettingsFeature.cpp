#include "Features/Shell/SettingsFeature/SettingsFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Shell/SettingsFeature/Components.h"

static const AllFeature::Place<SettingsFeature> place;

namespace {

/// How a switch is stored.
template <class Flag>
struct Switch {
    const char* Key;
    bool IsOnAtFirst = true;

    /// What can't be read counts as not stored.
    bool IsStoredOn() const
    {
        const auto stored = Preferences::Text(Key).toLower();
        return IsOnAtFirst ? stored != "false" : stored == "true";
    }
    /// It is on for a moment, so that listeners hear of one that is off.
    void Load() const
    {
        core.Set<Flag>();
        core.Set<Flag>(IsStoredOn());
    }
    /// Nothing is stored until the player touches the switch.
    void Save() const
    {
        if (core.Is<Flag>() != IsStoredOn())
            Preferences::Set(Key, core.Is<Flag>() ? "True" : "False");
    }
};

constexpr Switch<SettingMusic> music{PrefsKeys::GetSettingsMusicKey};
constexpr Switch<SettingNotificationAllowed> notifications{PrefsKeys::GetSettingsNotificationKey};
constexpr Switch<SettingSound> sound{PrefsKeys::GetSettingsSoundKey};
constexpr Switch<SettingBadWords> badWords{PrefsKeys::GetSettingsBadWordsKey, false};
constexpr Switch<SettingCanReceiveFriendRequest> friendRequests{PrefsKeys::GetSettingsCanReceiveFriendRequestKey};
constexpr Switch<SettingTextChat> textChat{PrefsKeys::GetSettingsTextChatKey};
constexpr Switch<SettingAcceptsGameInvitationsFromChatRoom> invitations{PrefsKeys::GetSettingReceivesGameInvitationKey};
constexpr Switch<SettingSpecialParticles> specialEffects{PrefsKeys::GetSettingSpecialParticlesKey};

} // namespace

static void LoadSettingsStatesOnInitializeSystem()
{
    music.Load();
    notifications.Load();
    sound.Load();
    badWords.Load();
    friendRequests.Load();
    textChat.Load();
    invitations.Load();
    specialEffects.Load();
}

// clang-format off
static void SaveSettingMusicSystem() { music.Save(); }
static void SaveSettingNotificationAllowedSystem() { notifications.Save(); }
static void SaveSettingSoundSystem() { sound.Save(); }
static void SaveSettingBadWordsSystem() { badWords.Save(); }
static void SaveSettingCanReceiveFriendRequestSystem() { friendRequests.Save(); }
static void SaveSettingTextChatSystem() { textChat.Save(); }
static void SaveSettingReceivesGameInvitationSystem() { invitations.Save(); }
static void SaveSettingSpecialParticlesSystem() { specialEffects.Save(); }
// clang-format on

SettingsFeature::SettingsFeature() : Feature("SettingsFeature")
{
    React<Added<OnSettingGiftCodeClaimClicked>, ConsumeGiftCodeSystem>();
    AtStart<LoadSettingsStatesOnInitializeSystem>();
    React<Changed<SettingMusic>, SaveSettingMusicSystem>();
    React<Changed<SettingNotificationAllowed>, SaveSettingNotificationAllowedSystem>();
    React<Changed<SettingSound>, SaveSettingSoundSystem>();
    React<Changed<SettingBadWords>, SaveSettingBadWordsSystem>();
    React<Changed<SettingCanReceiveFriendRequest>, SaveSettingCanReceiveFriendRequestSystem>();
    React<Changed<SettingTextChat>, SaveSettingTextChatSystem>();
    React<Changed<SettingAcceptsGameInvitationsFromChatRoom>, SaveSettingReceivesGameInvitationSystem>();
    React<Changed<SettingSpecialParticles>, SaveSettingSpecialParticlesSystem>();
}
