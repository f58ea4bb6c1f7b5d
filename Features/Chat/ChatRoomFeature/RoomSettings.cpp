/*
 * Turns the title data of the back end into the settings and colours of the public room. Two
 * systems run when `TitleData` is added to the `Backend` entity, and neither depends on the other.
 * The first fills `PublicChatRoomTitleData`, a preference and a switch of `GameController`; the
 * second merges colours into `ChatRoomColors`.
 */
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
    constexpr int settingsCount = 9;
    const auto fields = data.value("ChatRoomData").split('-');
    // The meaning of each number depends on its position. With fewer than nine fields the former
    // settings stay in place; further fields are ignored, and a field that isn't a number counts
    // as 0.
    if (fields.size() >= settingsCount) {
        const auto number = [&](int index) { return fields[index].toInt(); };
        core.Replace<PublicChatRoomTitleData>(PublicChatRoomTitleData{
            .Allowed = number(0),
            .Entry = number(1),
            .StoredMessages = number(2),
            .SpamDelay = number(3),
            .SpamNumberAllowed = number(4),
            .MinumumLevelForChat = number(5),
            .MinumumLevelForEnter = number(6),
            .DelayBeforeInstantitatingChatElements = number(7),
            .MiniGameAllowed = number(8),
        });
    }
    if (const auto videos = WholeNumber(data.value("ChatRoomVideoRequired")))
        Preferences::Set("ChatRoomVideoRequired", *videos);
    if (!data.contains("NewServer"))
        GameController::instance().UseNewNetworkingSystem = false;
}

/// Reads a colour in the form RRGGBB or RRGGBBAA, with or without "#".
static std::optional<QColor> ToColor(QString text)
{
    text.remove('#');
    bool isNumber = false;
    const auto isOpaque = text.size() == 6;
    const auto rgba = (isOpaque ? QString(text + "FF") : text).toUInt(&isNumber, 16);
    // `QColor::fromRgba` expects the alpha byte first, but the text has it last. Rotating by one
    // byte moves it: "FF8000" is read as FF8000FF and becomes FFFF8000, an opaque orange.
    const auto argb = std::rotr(rgba, 8);
    return isNumber ? std::optional(QColor::fromRgba(argb)) : std::nullopt;
}

static void CreateChatRoomColorsWithTitleDataSystem(CoreEntity backend)
{
    const auto& data = backend.Get<TitleData>().value;
    // Starts from the present colours, so keys that the new data lacks keep their colour. Entries
    // whose colour can't be read are skipped.
    auto colors = core.Has<ChatRoomColors>() ? core.Get<ChatRoomColors>() : ChatRoomColors();
    for (const auto& entry : data.value("Colors").split('-')) {
        const auto key = entry.section('|', 0, 0);
        if (const auto color = ToColor(entry.section('|', 1, 1)))
            colors.ByKey[key] = *color;
    }
    for (const auto& person : Json::Read(data.value("SpeicalColor").toUtf8())["users"].Items()) {
        const auto id = person["id"].Int();
        const auto color = ToColor(person["color"].Text());
        // The first colour found for an id wins, even within one list, whereas a colour in `ByKey`
        // is overwritten by a later one.
        const auto keepsColorUntilRestart = colors.SpecialColors.contains(id);
        if (color && !keepsColorUntilRestart)
            colors.SpecialColors[id] = *color;
    }
    core.Replace<ChatRoomColors>(colors);
}

RoomSettingsMiniFeature::RoomSettingsMiniFeature() : Feature("RoomSettingsMiniFeature")
{
    React<Added<TitleData>, CreatePublicChatRoomTitleDataPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    React<Added<TitleData>, CreateChatRoomColorsWithTitleDataSystem>(Holding<TitleData, Backend>);
}
