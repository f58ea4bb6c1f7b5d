#pragma once

#include <QString>

/// Who sits on the other side. Empty while nobody does.
namespace Opponent {

QString Name();
QString BackendId();

} // namespace Opponent
