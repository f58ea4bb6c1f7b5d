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

/// Codes of special persons who have effects of their own.
constexpr auto glowingWithoutColor = "00";
constexpr auto glowingWhite = "2";
constexpr auto alwaysAnimated = "4";
constexpr auto glowingGold = "5";

constexpr int highestIdWithColorKey = 13;

/// Returns the field's digit if it is between 1 and `highest`, or 0.
int ReadTier(const QString& field, int highest)
{
    const auto digit = field.size() == 1 ? field[0].unicode() - u'0' : 0;
    return digit >= 1 && digit <= highest ? digit : 0;
}

void AddEffectsOfSpecialPerson(NameDecoration& name, const QString& code)
{
    static const QStringList glowingCodes{glowingWithoutColor, "3", alwaysAnimated, "8", "9", "10", "12", "13"};
    const auto hasSpecialColor = NameDecoration::SpecialColorOf(code.toInt()).isValid();
    if (hasSpecialColor || glowingCodes.contains(code)) {
        name.SetGlow();
    } else if (code == glowingWhite) {
        name.Glow = Qt::white;
        name.IsAnimated = true;
    } else if (code == glowingGold) {
        const auto gold = NameDecoration::ColorOf("s7");
        const auto bronze = NameDecoration::ColorOf("s6");
        name.Glow = gold;
        name.Outline = bronze;
        name.IsAnimated = true;
        name.IsBold = true;
    }
}

/// Adds the icon and the effects of a special person. The icon goes by the number in `code`, most effects by its exact text: "00"
/// and "03" are texts of their own.
void DecorateSpecialPerson(NameDecoration& name, const QString& code, bool isInGroup)
{
    static const QList<int> idsWithIcon{-1, 1, 2, 3, 4, 5, 8, 9, 10, 12, 13};
    const auto id = code.toInt();
    const auto specialColor = NameDecoration::SpecialColorOf(id);
    const auto hasIconInGroups = id > highestIdWithColorKey;
    const auto hasIconEverywhere = specialColor.isValid() || idsWithIcon.contains(id) || code == glowingWithoutColor;
    if (hasIconEverywhere || (isInGroup && hasIconInGroups))
        name.Icons.append({BadgeType::SpecialPerson});

    const auto hasColorKey = id >= 1 && id <= highestIdWithColorKey && code == QString::number(id);
    const auto sharesColor = id <= 3;
    if (specialColor.isValid())
        name.Color = specialColor;
    else if (hasColorKey)
        name.Color = NameDecoration::ColorOf(sharesColor ? QString("s") : QString("s" + code));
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
    const auto hasLegendColor = isInGroup || specialCode.toInt() <= 99;
    const auto addLegendIcon = [&](const NameDecoration::Icon& icon) {
        name.Icons << icon;
        name.IsAnimated = true;
        if (hasLegendColor)
            name.Color = NameDecoration::ColorOf("t");
    };

    constexpr int highestSeasons = 3, highestRoomLevel = 7;
    const auto highestGiftTier = std::ssize(giftTiers) - (isInGroup ? 1 : 0);

    // Each icon's colour replaces that of the icons before it.
    if (const auto plus = tier(PlusTier, std::size(plusTiers)))
        addColoredIcon(plusTiers[plus - 1]);
    if (const auto gifts = tier(Gifts, highestGiftTier))
        addColoredIcon(giftTiers[gifts - 1]);
    DecorateSpecialPerson(name, specialCode, isInGroup);
    if (has(Administrator))
        addColoredIcon({BadgeType::Moderator, "m"});
    if (has(WeeklyTop))
        addLegendIcon({BadgeType::WeeklyTop3});
    if (has(FirstLegend))
        addLegendIcon({BadgeType::Season1Legend});
    if (has(RoomModerator)) {
        addColoredIcon({BadgeType::ChatModerator, "cm"});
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
    static const QHash<QString, QRgb> usual{{"g1", 0x7fdc9b}, {"g10", 0x4fe0c8}, {"g50", 0xff9fd0}, {"g100", 0xff7aa8}, {"p1", 0x8fd3ff},
        {"p3", 0xb9a6ff}, {"m", 0xff7b6b}, {"cm", 0xffa94d}, {"t", 0xffd24a}, {"s", 0xe39bff}, {"s4", 0x5ef2ff}, {"s5", 0xfff6e3},
        {"s6", 0xd98b3a}, {"s7", 0xf5e05a}, {"s8", 0xa6f25e}, {"s9", 0xff8a5c}, {"s10", 0x7aa8ff}, {"s11", 0xd0d9e0}, {"s12", 0xff6fd8},
        {"s13", 0x5effb0}};
    const auto* colors = core.Find<ChatRoomColors>();
    return colors && colors->ByKey.contains(key) ? colors->ByKey[key] : QColor(usual.value(key));
}

QColor NameDecoration::SpecialColorOf(int id)
{
    const auto* colors = core.Find<ChatRoomColors>();
    return colors && id > highestIdWithColorKey ? colors->SpecialColors.value(id) : QColor();
}

void NameDecoration::SetGlow()
{
    Glow = ColorOf("s");
    Outline = Color;
    IsAnimated = true;
}
