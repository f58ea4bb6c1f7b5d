#pragma once

#include "Platform/Json.h"

/// Converts between dictionaries and the JSON texts that Nakama stores. A dictionary is a flat JSON object whose values are all texts.
namespace VlJsonConverter {

QString DictionaryToJson(const Json& dictionary);

/// Returns nothing if the text isn't a JSON object, or if it has nested objects or arrays. Numbers and booleans become texts.
std::optional<Json> JsonToDictionary(const QString& text);

} // namespace VlJsonConverter
