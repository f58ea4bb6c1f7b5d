#include "Features/Backend/Nakama/BackendEmergencyScript.h"

#include "Engine/Preferences.h"
#include "Features/Backend/Nakama/NakamaSettings.h"

namespace BackendEmergencyScript {

static constexpr QChar betweenParts{0x221E};
static constexpr QChar beforeValue{0x03A9};

void ReadMirrorEmergencyBackendMessage(const QString& message)
{
    for (const auto& part : message.split(betweenParts)) {
        const auto name = part.section(beforeValue, 0, 0);
        const auto value = part.section(beforeValue, 1, 1);
        const bool isServer = name == "NakamaData" && NakamaSettings::Parse(value);
        const bool isBackend = name == "BackendNew" && (value == "Nakama" || value == "Playfab");
        if (isServer || isBackend)
            Preferences::Set(name, value);
    }
}

QString WithoutSecrets(const QString& message)
{
    auto parts = message.split(betweenParts);
    for (auto& part : parts)
        if (part.section(beforeValue, 0, 0) == "NakamaData")
            part = "NakamaData" + QString(beforeValue);
    return parts.join(betweenParts);
}

} // namespace BackendEmergencyScript
