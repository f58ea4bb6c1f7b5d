#pragma once

#include "Engine/Answer.h"

#include <QHash>

namespace OtherPlayers {

using Data = QHash<QString, QString>;

/// What another player has made public, on whichever back end is the current one.
Ask<Data, QString> AskForUserData(const QString& id);

} // namespace OtherPlayers
