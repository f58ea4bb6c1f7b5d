#pragma once

#include <functional>
#include <optional>
#include <QHash>
#include <QString>
#include <QStringList>

/// Reads title data: settings that the studio publishes for all players. After the login, they are stored as `TitleData` on the `Backend`
/// entity.
namespace BackendTitleService {

using Data = QHash<QString, QString>;

std::optional<QString> Setting(const QString& key);

/// Requests title data from the current back end. An empty list requests all keys. The result may have more keys than requested.
void GetTitleData(const QStringList& keys, std::function<void(const Data&)> onResult, std::function<void(const QString&)> onError = {});

} // namespace BackendTitleService
