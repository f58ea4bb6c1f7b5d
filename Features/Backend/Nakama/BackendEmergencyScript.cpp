/*
 * Picks the settings for the back end and the Nakama server out of a delimited message and stores
 * them in the preferences, and blanks the server setting in text bound for the log.
 */
#include "Features/Backend/Nakama/BackendEmergencyScript.h"

#include "Engine/Preferences.h"
#include "Features/Backend/Nakama/NakamaSettings.h"

namespace BackendEmergencyScript {

static constexpr QChar settingSeparator{0x221E};
static constexpr QChar valueSeparator{0x03A9};

void ReadMirrorEmergencyBackendMessage(const QString& message)
{
    // Each setting is checked and stored on its own, so an unknown name or a bad value is skipped
    // without stopping the others.
    for (const auto& setting : message.split(settingSeparator)) {
        const auto name = setting.section(valueSeparator, 0, 0);
        const auto value = setting.section(valueSeparator, 1, 1);
        const auto isValidServer = name == "NakamaData" && NakamaSettings::Parse(value).has_value();
        const auto isValidBackend = name == "BackendNew" && (value == "Nakama" || value == "Playfab");
        if (isValidServer || isValidBackend)
            Preferences::Set(name, value);
    }
}

QString WithoutSecrets(const QString& message)
{
    auto settings = message.split(settingSeparator);
    for (auto& setting : settings)
        if (setting.section(valueSeparator, 0, 0) == "NakamaData")
            setting = "NakamaData" + QString(valueSeparator);
    return settings.join(settingSeparator);
}

} // namespace BackendEmergencyScript
