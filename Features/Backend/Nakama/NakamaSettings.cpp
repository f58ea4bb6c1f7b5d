/*
 * Picks the Nakama server from two saved preferences and the configuration. A complete saved
 * setting wins. Otherwise the configured values apply, with a saved host in place of the
 * configured one.
 */
#include "Features/Backend/Nakama/NakamaSettings.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

Nakama::Settings NakamaSettings::OfThisStart()
{
    const auto host = Preferences::Text(PrefsKeys::NakamaHostKey, Configuration::Text("Nakama/Host"));
    const Nakama::Settings usual{
        Configuration::Text("Nakama/Scheme"), host, Configuration::Int("Nakama/Port"), Configuration::Text("Nakama/ServerKey")};
    return Parse(Preferences::Text("NakamaData")).value_or(usual);
}

std::optional<Nakama::Settings> NakamaSettings::Parse(const QString& text)
{
    const auto parts = text.split('_');
    // `toUShort` returns 0 for text that isn't a number from 0 to 65535, so the port check below
    // also covers missing and oversized ports.
    const Nakama::Settings settings{parts.value(0), parts.value(1), parts.value(2).toUShort(), parts.value(3)};
    QUrl url;
    // In strict mode, a malformed host leaves the URL's host empty.
    url.setHost(settings.Host, QUrl::StrictMode);
    const bool isKnownScheme = settings.Scheme == "http" || settings.Scheme == "https";
    if (!isKnownScheme || url.host().isEmpty() || settings.Port == 0 || settings.ServerKey.isEmpty())
        return std::nullopt;
    return settings;
}
