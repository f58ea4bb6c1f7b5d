#include "Features/Chat/ChatRoomFeature/NameDecoration.h"

#include "Engine/Configuration.h"
#include "Features/Chat/ChatRoomFeature/Components.h"

namespace {

enum BadgeField { Gifts, PlusTier, Special, Administrator, WeeklyTop, FirstLegend, RoomModerator, Seasons, Tester, RoomLevel };

struct Tier {
    BadgeType Type;
    const char* ColorKey;
};

constexpr Tier plusTiers[] = {{BadgeType::PlusAccount1Month, "p1"}, {BadgeType::PlusAccount3Months, "p3"}};
constexpr Tier giftTiers[] = {{BadgeType::GiftedPlus1Time, "g1"}, {BadgeType::GiftedPlus3Times, "g1"}, {BadgeType::GiftedPlus5Times, "g1"},
    {BadgeType::GiftedPlus10Times, "g10"}, {BadgeType::GiftedPlus50Times, "g50"}, {BadgeType::GiftedPlus100Times, "g100"},
    {BadgeType::GiftedPlus1000Times, "g100"}};

// Codes of special persons
constexpr auto glowingWithoutColor = "00", glowingWhite = "2", alwaysAnimated = "4", glowingGold = "5";
constexpr int lastIdWithDefaultColor = 13;

constexpr auto administratorColor = "m", roomModeratorColor = "cm", legendColor = "t", sharedSpecialColor = "s";
const QHash<QString, QRgb> defaultColors{{"g1", 0x7fdc9b}, {"g10", 0x4fe0c8}, {"g50", 0xff9fd0}, {"g100", 0xff7aa8}, {"p1", 0x8fd3ff},
    {"p3", 0xb9a6ff}, {administratorColor, 0xff7b6b}, {roomModeratorColor, 0xffa94d}, {legendColor, 0xffd24a},
    {sharedSpecialColor, 0xe39bff}, {"s4", 0x5ef2ff}, {"s5", 0xfff6e3}, {"s6", 0xd98b3a}, {"s7", 0xf5e05a}, {"s8", 0xa6f25e},
    {"s9", 0xff8a5c}, {"s10", 0x7aa8ff}, {"s11", 0xd0d9e0}, {"s12", 0xff6fd8}, {"s13", 0x5effb0}};

int ReadTier(const QString& field, int highest)
{
    const auto digit = field.size() == 1 ? field[0].unicode() - u'0' : 0;
    return digit >= 1 && digit <= highest ? digit : 0;
}

void AddEffectsOfSpecialPerson(NameDecoration& name, const QString& code)
{
    static const QStringList codesWithUsualGlow{glowingWithoutColor, "3", alwaysAnimated, "8", "9", "10", "12", "13"};
    const auto hasPersonalColor = NameDecoration::PersonalColorOf(code.toInt()).isValid();
    if (hasPersonalColor || codesWithUsualGlow.contains(code)) {
        name.SetGlow();
    } else if (code == glowingWhite) {
        name.Glow = Qt::white;
        name.IsAnimated = true;
    } else if (code == glowingGold) {
        constexpr auto gold = "s7", bronze = "s6";
        name.Glow = NameDecoration::ColorOf(gold);
        name.Outline = NameDecoration::ColorOf(bronze);
        name.IsAnimated = true;
        name.IsBold = true;
    }
}

/// The icon depends on the number in `code`, most colours and effects on its exact text: for them, "03" isn't "3".
void DecorateSpecialPerson(NameDecoration& name, const QString& code, bool isInGroup)
{
    static const QList<int> idsWithIcon{-1, 1, 2, 3, 4, 5, 8, 9, 10, 12, 13};
    static const QStringList codesWithSharedColor{"1", "2", "3"};
    static const QStringList codesWithOwnColor{"4", "5", "6", "7", "8", "9", "10", "11", "12", "13"};
    const auto id = code.toInt();
    const auto personalColor = NameDecoration::PersonalColorOf(id);
    const auto hasIconInGroups = id > lastIdWithDefaultColor;
    const auto hasIconEverywhere = personalColor.isValid() || idsWithIcon.contains(id) || code == glowingWithoutColor;
    if (hasIconEverywhere || (isInGroup && hasIconInGroups))
        name.Icons.append({BadgeType::SpecialPerson});

    if (personalColor.isValid())
        name.Color = personalColor;
    else if (codesWithSharedColor.contains(code))
        name.Color = NameDecoration::ColorOf(sharedSpecialColor);
    else if (codesWithOwnColor.contains(code))
        name.Color = NameDecoration::ColorOf("s" + code);
    AddEffectsOfSpecialPerson(name, code);
}

NameDecoration Decorate(const QString& badges, bool isInGroup)
{
    const auto fields = badges.split(',');
    const auto tier = [&](BadgeField field, int highest) { return ReadTier(fields.value(field), highest); };
    const auto has = [&](BadgeField field) { return tier(field, 1) == 1; };
    const auto specialCode = fields.value(Special);
    NameDecoration name;
    const auto addColoredIcon = [&](const Tier& reached) {
        name.Icons.append({reached.Type});
        name.Color = NameDecoration::ColorOf(reached.ColorKey);
    };
    constexpr int firstIdThatKeepsColor = 100;
    const auto keepsSpecialColor = !isInGroup && specialCode.toInt() >= firstIdThatKeepsColor;
    const auto addLegendIcon = [&](const NameDecoration::Icon& icon) {
        name.Icons << icon;
        name.IsAnimated = true;
        if (!keepsSpecialColor)
            name.Color = NameDecoration::ColorOf(legendColor);
    };

    constexpr int highestSeasons = 3, highestRoomLevel = 7;
    const auto highestShownGiftTier = std::ssize(giftTiers) - (isInGroup ? 1 : 0);

    // Each icon's colour replaces that of the icons before it.
    if (const auto plus = tier(PlusTier, std::size(plusTiers)))
        addColoredIcon(plusTiers[plus - 1]);
    if (const auto gifts = tier(Gifts, highestShownGiftTier))
        addColoredIcon(giftTiers[gifts - 1]);
    DecorateSpecialPerson(name, specialCode, isInGroup);
    if (has(Administrator))
        addColoredIcon({BadgeType::Moderator, administratorColor});
    if (has(WeeklyTop))
        addLegendIcon({BadgeType::WeeklyTop3});
    if (has(FirstLegend))
        addLegendIcon({BadgeType::Season1Legend});
    if (has(RoomModerator)) {
        addColoredIcon({BadgeType::ChatModerator, roomModeratorColor});
        name.SetGlow();
    }
    if (tier(Seasons, highestSeasons))
        addLegendIcon({BadgeType::SeasonsLegend, fields[Seasons]});
    if (has(Tester))
        name.Icons.append({BadgeType::LegendaryTester});
    if (tier(RoomLevel, highestRoomLevel))
        name.Icons.append({BadgeType::ChatroomMaster, fields[RoomLevel]});
    if (Configuration::IsOn("Chat/DisableElementsAnimators"))
        name.IsAnimated = specialCode == alwaysAnimated;
    return name;
}

} // namespace

NameDecoration NameDecoration::InPublicRoom(const QString& badges)
{
    return Decorate(badges, false);
}

NameDecoration NameDecoration::InGroupRoom(const QString& badges)
{
    return Decorate(badges, true);
}

QColor NameDecoration::ColorOf(const QString& key)
{
    const auto* serverColors = core.Find<ChatRoomColors>();
    const auto isSetByServer = serverColors && serverColors->ByKey.contains(key);
    return isSetByServer ? serverColors->ByKey[key] : QColor(defaultColors.value(key));
}

QColor NameDecoration::PersonalColorOf(int id)
{
    const auto* serverColors = core.Find<ChatRoomColors>();
    const auto mayHaveOne = serverColors && id > lastIdWithDefaultColor;
    return mayHaveOne ? serverColors->SpecialColors.value(id) : QColor();
}

void NameDecoration::SetGlow()
{
    Glow = ColorOf(sharedSpecialColor);
    Outline = Color;
    IsAnimated = true;
}
