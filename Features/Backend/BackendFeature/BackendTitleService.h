#pragma once

#include <functional>
#include <optional>
#include <QHash>
#include <QString>
#include <QStringList>

/// The settings that the studio writes for all players. Those of the last login lie on the back-end entity, as `TitleData`.
namespace BackendTitleService {

using Data = QHash<QString, QString>;

/// The value that the last login has brought for this key, if there was one.
std::optional<QString> Setting(const QString& key);

/// Asks the current back end anew. No keys mean all; more may come than were asked for.
void GetTitleData(const QStringList& keys, std::function<void(const Data&)> onResult, std::function<void(const QString&)> onError = {});

} // namespace BackendTitleService
