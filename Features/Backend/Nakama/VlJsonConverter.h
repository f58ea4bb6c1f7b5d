#pragma once

#include "Platform/Json.h"

/// Converts between dictionaries and the JSON strings that Nakama stores. A dictionary is a flat JSON object whose values are all strings.
namespace VlJsonConverter {

QString DictionaryToJson(const Json& dictionary);

/// Returns the dictionary that the text contains. Numbers and booleans are converted to strings. Returns nothing if the text isn't a JSON
/// object, or if it has nested objects or arrays.
std::optional<Json> JsonToDictionary(const QString& text);

} // namespace VlJsonConverter
