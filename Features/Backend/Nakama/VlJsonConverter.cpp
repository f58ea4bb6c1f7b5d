/*
 * Writes dictionaries as JSON text and reads them back, turning plain values into strings.
 */
#include "Features/Backend/Nakama/VlJsonConverter.h"

QString VlJsonConverter::DictionaryToJson(const Json& dictionary)
{
    // Null is written as an empty object, which `JsonToDictionary` can read again.
    return dictionary.IsObject() ? dictionary.WriteText() : "{}";
}

std::optional<Json> VlJsonConverter::JsonToDictionary(const QString& text)
{
    const auto json = Json::Read(text.toUtf8());
    if (!json.IsObject())
        return std::nullopt;
    auto dictionary = Json::Object();
    for (const auto& [name, value] : json.Members()) {
        if (value.IsObject() || value.IsArray())
            return std::nullopt;
        dictionary.Set(name, value.Text());
    }
    return dictionary;
}
