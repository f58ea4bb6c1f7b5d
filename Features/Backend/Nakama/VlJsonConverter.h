#pragma once

#include "Platform/Json.h"

/// What Nakama stores for the game is flat: one object of texts. A dictionary is such an object, in its order.
namespace VlJsonConverter {

QString DictionaryToJson(const Json& dictionary);

/// Nothing if the text is no object, or holds an object or an array. Numbers and bools become texts.
std::optional<Json> JsonToDictionary(const QString& text);

} // namespace VlJsonConverter
