#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/ChatRoomFeature.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Platform/Json.h"

#include <bit>

static void CreatePublicChatRoomTitleDataPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    if (const auto fields = data.value("ChatRoomData").split('-'); fields.size() >= 9) {
        const auto at = [&](int place) { return fields[place].toInt(); };
        core.Replace<PublicChatRoomTitleData>(at(0), at(1), at(2), at(3), at(4), at(5), at(6), at(7), at(8));
    }
    if (const auto videos = WholeNumber(data.value("ChatRoomVideoRequired")))
        Preferences::Set("ChatRoomVideoRequired", *videos);
    if (!data.contains("NewServer"))
        GameController::instance().UseNewNetworkingSystem = false;
}

/// RRGGBB or RRGGBBAA, with or without "#".
static std::optional<QColor> ToColor(QString text)
{
    text.remove('#');
    bool isNumber = false;
    const auto bits = (text.size() == 6 ? QString(text + "FF") : text).toUInt(&isNumber, 16);
    return isNumber ? std::optional(QColor::fromRgba(std::rotr(bits, 8))) : std::nullopt;
}

static void CreateChatRoomColorsWithTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    auto colors = core.Has<ChatRoomColors>() ? core.Get<ChatRoomColors>() : ChatRoomColors();
    for (const auto& entry : data.value("Colors").split('-'))
        if (const auto color = ToColor(entry.section('|', 1, 1)))
            colors.ByKey[entry.section('|', 0, 0)] = *color;
    // The first colour that a person was given stays for the run.
    for (const auto& user : Json::Read(data.value("SpeicalColor").toUtf8())["users"].Items())
        if (const auto color = ToColor(user["color"].Text()); color && !colors.SpecialColors.contains(user["id"].Int()))
            colors.SpecialColors[user["id"].Int()] = *color;
    core.Replace<ChatRoomColors>(colors);
}

RoomSettingsMiniFeature::RoomSettingsMiniFeature() : Feature("RoomSettingsMiniFeature")
{
    React<Added<TitleData>, CreatePublicChatRoomTitleDataPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    React<Added<TitleData>, CreateChatRoomColorsWithTitleDataSystem>(Holding<TitleData, Backend>);
}
