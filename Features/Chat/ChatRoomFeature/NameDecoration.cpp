/*
 * Works out how a player's name looks in a chat room from a comma-separated text of badge fields.
 * `Decorate` checks the fields in a fixed order. Badges add icons and may replace the colour, so a
 * later badge usually wins over an earlier one. Both public functions use this path and differ
 * only in `isInGroup`. Colours are looked up during each call, first in `ChatRoomColors` and then
 * in the defaults, so new server colours affect only names decorated afterwards.
 */
#include "Features/Chat/ChatRoomFeature/NameDecoration.h"

#include "Engine/Configuration.h"
#include "Features/Chat/ChatRoomFeature/Components.h"

namespace {

// The values are positions in the badge text: "2,1" means gift tier 2 and plus tier 1. Inserting
// or moving a name changes how all later fields are read.
enum BadgeField { Gifts, PlusTier, Special, Administrator, WeeklyTop, FirstLegend, RoomModerator, Seasons, Tester, RoomLevel };

struct Tier {
    BadgeType Type;
    const char* ColorKey;
};

constexpr Tier plusTiers[] = {{BadgeType::PlusAccount1Month, "p1"}, {BadgeType::PlusAccount3Months, "p3"}};
// The position is the tier minus one. Field value 4 picks index 3, which is the badge for 10 gifts
// with the colour "g10".
constexpr Tier giftTiers[] = {{BadgeType::GiftedPlus1Time, "g1"}, {BadgeType::GiftedPlus3Times, "g1"}, {BadgeType::GiftedPlus5Times, "g1"},
    {BadgeType::GiftedPlus10Times, "g10"}, {BadgeType::GiftedPlus50Times, "g50"}, {BadgeType::GiftedPlus100Times, "g100"},
    {BadgeType::GiftedPlus1000Times, "g100"}};

constexpr auto administratorColor = "m", roomModeratorColor = "cm", legendColor = "t", sharedSpecialColor = "s";
const QHash<QString, QRgb> defaultColors{{"g1", 0x7fdc9b}, {"g10", 0x4fe0c8}, {"g50", 0xff9fd0}, {"g100", 0xff7aa8}, {"p1", 0x8fd3ff},
    {"p3", 0xb9a6ff}, {administratorColor, 0xff7b6b}, {roomModeratorColor, 0xffa94d}, {legendColor, 0xffd24a},
    {sharedSpecialColor, 0xe39bff}, {"s4", 0x5ef2ff}, {"s5", 0xfff6e3}, {"s6", 0xd98b3a}, {"s7", 0xf5e05a}, {"s8", 0xa6f25e},
    {"s9", 0xff8a5c}, {"s10", 0x7aa8ff}, {"s11", 0xd0d9e0}, {"s12", 0xff6fd8}, {"s13", 0x5effb0}};

enum class SpecialGlow { None, Usual, White, Gold };

/// The icon, colour and glow that the badge `SpecialPerson` adds to a name, depending on the badge's number. Numbers from
/// `firstPersonalStyle` upwards aren't in `specialStyles`, because the back end provides their colours.
struct SpecialStyle {
    int Number;
    bool HasIcon;
    // If null, the name keeps the colour from its plus or gift badge.
    const char* ColorKey;
    SpecialGlow Glow;
};

constexpr SpecialStyle specialStyles[] = {{-1, true, nullptr, SpecialGlow::None}, {1, true, sharedSpecialColor, SpecialGlow::None},
    {2, true, sharedSpecialColor, SpecialGlow::White}, {3, true, sharedSpecialColor, SpecialGlow::Usual},
    {4, true, "s4", SpecialGlow::Usual}, {5, true, "s5", SpecialGlow::Gold}, {6, false, "s6", SpecialGlow::None},
    {7, false, "s7", SpecialGlow::None}, {8, true, "s8", SpecialGlow::Usual}, {9, true, "s9", SpecialGlow::Usual},
    {10, true, "s10", SpecialGlow::Usual}, {11, false, "s11", SpecialGlow::None}, {12, true, "s12", SpecialGlow::Usual},
    {13, true, "s13", SpecialGlow::Usual}};
// Both are compared as text. "00" and "0" are the same number, but only "00" adds an icon and the
// usual glow.
constexpr auto styleWithOnlyGlow = "00", styleThatStaysAnimated = "4";
constexpr int firstPersonalStyle = 14, firstStyleAboveLegends = 100;

// Accepts a single digit from 1 to `highest`. Anything else gives 0, including "12", a letter, and
// an empty or missing field. Callers can therefore use the result as a condition and subtract 1
// for an array index.
int ReadTier(const QString& field, int highest)
{
    const auto digit = field.size() == 1 ? field[0].unicode() - u'0' : 0;
    return digit >= 1 && digit <= highest ? digit : 0;
}

void AddGlow(NameDecoration& name, SpecialGlow glow)
{
    if (glow == SpecialGlow::Usual) {
        name.SetGlow();
    } else if (glow == SpecialGlow::White) {
        name.Glow = Qt::white;
        name.IsAnimated = true;
    } else if (glow == SpecialGlow::Gold) {
        // These are the keys of special styles 7 and 6, so a server colour for either also changes
        // the glow or outline of style 5.
        constexpr auto gold = "s7", bronze = "s6";
        name.Glow = NameDecoration::ColorOf(gold);
        name.Outline = NameDecoration::ColorOf(bronze);
        name.IsAnimated = true;
        name.IsBold = true;
    }
}

void DecorateSpecialPerson(NameDecoration& name, const QString& styleText, bool isInGroup)
{
    const auto number = styleText.toInt();
    // Points past the table's end for an unlisted number, so `style` may only be read after
    // checking `isListed`.
    const auto* style = std::ranges::find(specialStyles, number, &SpecialStyle::Number);
    const auto isListed = style != std::end(specialStyles);
    const auto personalColor = NameDecoration::PersonalColorOf(number);
    const auto hasOnlyGlow = styleText == styleWithOnlyGlow;
    // Style 20 shows the cases: with a server colour it has an icon in both rooms, without one
    // only in the group's room.
    const auto hasIconEverywhere = personalColor.isValid() || hasOnlyGlow || (isListed && style->HasIcon);
    if (hasIconEverywhere || (isInGroup && number >= firstPersonalStyle))
        name.Icons.append({BadgeType::SpecialPerson});

    // If the style number has a leading zero, as in "03", its colour and glow in `specialStyles` aren't used.
    const auto hasColorAndGlow = isListed && styleText == QString::number(number);
    if (personalColor.isValid())
        name.Color = personalColor;
    else if (hasColorAndGlow && style->ColorKey)
        name.Color = NameDecoration::ColorOf(style->ColorKey);
    // Must come after the colour is chosen, because the usual glow copies it into the outline.
    if (personalColor.isValid() || hasOnlyGlow)
        AddGlow(name, SpecialGlow::Usual);
    else if (hasColorAndGlow)
        AddGlow(name, style->Glow);
}

NameDecoration Decorate(const QString& badges, bool isInGroup)
{
    const auto fields = badges.split(',');
    const auto tier = [&](BadgeField field, int highest) { return ReadTier(fields.value(field), highest); };
    const auto has = [&](BadgeField field) { return tier(field, 1) == 1; };
    const auto specialStyle = fields.value(Special);
    NameDecoration name;
    const auto addIconAndReplaceColor = [&](const Tier& reached) {
        name.Icons.append({reached.Type});
        name.Color = NameDecoration::ColorOf(reached.ColorKey);
    };
    // In the public room, styles from 100 upwards keep their colour despite legend badges. The
    // administrator and room moderator badges still replace it.
    const auto isAboveLegends = !isInGroup && specialStyle.toInt() >= firstStyleAboveLegends;
    const auto addLegendIconAndColor = [&](const NameDecoration::Icon& icon) {
        name.Icons << icon;
        name.IsAnimated = true;
        if (!isAboveLegends)
            name.Color = NameDecoration::ColorOf(legendColor);
    };

    constexpr int highestSeasons = 3, highestRoomLevel = 7;
    const auto highestGiftTier = std::ssize(giftTiers);
    // In the group's room, a player with gift tier 7 gets neither gift icon nor gift colour. They
    // don't fall back to tier 6, because `ReadTier` returns 0 above the limit.
    const auto highestTierWithIcon = isInGroup ? highestGiftTier - 1 : highestGiftTier;

    if (const auto plus = tier(PlusTier, std::size(plusTiers)))
        addIconAndReplaceColor(plusTiers[plus - 1]);
    if (const auto gifts = tier(Gifts, highestTierWithIcon))
        addIconAndReplaceColor(giftTiers[gifts - 1]);
    // Runs after the plus and gift badges so that a special colour replaces theirs, and before the
    // badges that may replace the special colour.
    DecorateSpecialPerson(name, specialStyle, isInGroup);
    if (has(Administrator))
        addIconAndReplaceColor({BadgeType::Moderator, administratorColor});
    if (has(WeeklyTop))
        addLegendIconAndColor({BadgeType::WeeklyTop3});
    if (has(FirstLegend))
        addLegendIconAndColor({BadgeType::Season1Legend});
    if (has(RoomModerator)) {
        addIconAndReplaceColor({BadgeType::ChatModerator, roomModeratorColor});
        // Follows the colour change, so the outline has the moderator's colour. A seasons badge
        // below may still change the name's colour, but not this outline.
        name.SetGlow();
    }
    // A tier above 0 also proves that the field exists, so it can be read with `[]`.
    if (tier(Seasons, highestSeasons))
        addLegendIconAndColor({BadgeType::SeasonsLegend, fields[Seasons]});
    if (has(Tester))
        name.Icons.append({BadgeType::LegendaryTester});
    if (tier(RoomLevel, highestRoomLevel))
        name.Icons.append({BadgeType::ChatroomMaster, fields[RoomLevel]});
    // Must stay after all badges, because it overrides the animation that any of them turned on.
    if (Configuration::IsOn("Chat/DisableElementsAnimators"))
        name.IsAnimated = specialStyle == styleThatStaysAnimated;
    return name;
}

} // namespace

NameDecoration NameDecoration::InPublicRoom(const QString& badges)
{
    return Decorate(badges, false);
}

// Unlike in the public room, special styles from 14 upwards always have an icon, and the legend
// colour replaces even styles from 100 upwards.
NameDecoration NameDecoration::InGroupRoom(const QString& badges)
{
    return Decorate(badges, true);
}

QColor NameDecoration::ColorOf(const QString& key)
{
    const auto* serverColors = core.Find<ChatRoomColors>();
    const auto isSetByServer = serverColors && serverColors->ByKey.contains(key);
    // A key in neither table gives opaque black: `value` returns 0, and `QColor` ignores the alpha
    // of a `QRgb`.
    return isSetByServer ? serverColors->ByKey[key] : QColor(defaultColors.value(key));
}

// An invalid colour means that there is no personal one, so callers must check `isValid()`.
QColor NameDecoration::PersonalColorOf(int style)
{
    const auto* serverColors = core.Find<ChatRoomColors>();
    const auto mayHaveOne = serverColors && style >= firstPersonalStyle;
    return mayHaveOne ? serverColors->SpecialColors.value(style) : QColor();
}

// Set `Color` first, because the outline copies it and doesn't follow later changes. An earlier
// glow is replaced, but `IsBold` stays: style 5 with a room moderator badge is still bold.
void NameDecoration::SetGlow()
{
    Glow = ColorOf(sharedSpecialColor);
    Outline = Color;
    IsAnimated = true;
}
