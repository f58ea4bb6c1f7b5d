#pragma once

#include <optional>
#include <QCoreApplication>
#include <QVersionNumber>

/// Parses a version, or returns nothing if the text isn't one. Versions are compared part by part: 2.9.1 is older than 2.10, and 2.3
/// equals 2.3.0.
inline std::optional<QVersionNumber> VersionOf(const QString& text)
{
    qsizetype end = 0;
    const auto version = QVersionNumber::fromString(text, &end);
    return version.isNull() || end < text.size() ? std::nullopt : std::optional(version.normalized());
}

inline QVersionNumber InstalledVersion()
{
    return VersionOf(QCoreApplication::applicationVersion()).value_or(QVersionNumber());
}
