#include "Features/Backend/BackendFeature/OldMemory.h"

#include "Engine/Preferences.h"

/// Each value was remembered by itself: [own, what was told, …, heard at PlayFab, heard at Nakama].
Json OldMemory::Translated(Memory::Kind kind)
{
    constexpr const char* keys[] = {"MemoryOfUserData", "MemoryOfStatistics", "none"};
    auto own = Json::Object(), told = Json::Object();
    Json there[2], coming[2];
    for (const auto& [name, entry] : Json::Read(Preferences::Text(keys[int(kind)]).toUtf8()).Members()) {
        const auto fields = entry.Items();
        const auto add = [name](Json& values, const Json& value) { value.IsNull() ? void() : void(values.Set(name, value)); };
        add(own, fields.value(0));
        add(told, fields.value(1).IsArray() ? fields[1].Items().last() : fields.value(1));
        for (int place = 0; place < 2; ++place)
            if (const auto heard = fields.value(3 + place).Items(); !heard.isEmpty()) {
                add(there[place], heard.first());
                add(coming[place], heard.last());
            }
    }
    // Who hasn't spoken yet may know more, but for Nakama, which comes after PlayFab.
    told.Set("Revision", there[0].IsNull() ? 0 : 1);
    const auto state = [&](int place) {
        return Json{{"There", there[place]}, {"Coming", there[place].IsNull() ? Json::Array() : Json::Array({coming[place]})}};
    };
    return {{"Own", own}, {"Base", told}, {"PlayFab", state(0)}, {"Nakama", state(1)}};
}
