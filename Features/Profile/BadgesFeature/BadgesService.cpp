/*
 * Keeps badges as entities in `core` and turns them into names, pictures and chat text.
 * `GiveBadge` creates them, and each lookup goes through `BadgesOf`, which leaves out replaced
 * ones. One table, indexed by the number of the `BadgeType`, supplies names to `NameOf` and
 * `TypeOf` and looks to `PresentationOf`. `CreateBadgesString` reads only the player's own badges,
 * because its helpers rely on the default owner.
 */
#include "Features/Profile/BadgesFeature/BadgesService.h"

#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <QUrl>

namespace BadgesService {

namespace {

// `Picture` is only the middle of a file name. `PresentationOf` adds the path, the extension and,
// for some types, a level or a suffix.
struct Look {
    QString Name;
    QString Picture;
    Words Description;
};

const Words gaveFew{"دست‌کم %1 هدیه داده است", "Has given at least %1 gifts", "أهدى %1 هدايا على الأقل"};
// Arabic needs another form of the noun after numbers above ten, so only that text differs.
// `gaveFew` must stay above this line to be initialized first.
const Words gaveMany{gaveFew.Persian, gaveFew.English, "أهدى %1 هدية على الأقل"};
const Words seasonLegend{"اسطوره‌ی فصل %1", "Legend of season %1", "أسطورة الموسم %1"};

/// The names, images and descriptions, in the order of `BadgeType`.
const Look badgeLooks[] = {
    {"GiftedPlus1Time", "gifts-1", {"به بازیکنی هدیه داده است", "Has given a player a gift", "قدّم هدية لأحد اللاعبين"}},
    {"GiftedPlus3Times", "gifts-3", gaveFew.Arg(3)},
    {"GiftedPlus5Times", "gifts-5", gaveFew.Arg(5)},
    {"GiftedPlus10Times", "gifts-10", gaveFew.Arg(10)},
    {"GiftedPlus50Times", "gifts-50", gaveMany.Arg(50)},
    {"PlusAccount1Month", "plus-1", {"مشترک پلاس", "Plus member", "مشترك بلس"}},
    {"PlusAccount3Months", "plus-3", {"مشترک بلندمدت پلاس", "Long-term Plus member", "مشترك بلس طويل الأمد"}},
    {"Moderator", "moderator", {"ادمین بازی", "Game administrator", "مدير اللعبة"}},
    {"SpecialPerson", "special", {"بازیکن ویژه", "A special player", "لاعب مميز"}},
    {"WeeklyTop3", "weekly", {"یکی از سه نفر برتر هفته", "One of the week's top three", "من أفضل ثلاثة هذا الأسبوع"}},
    {"Season1Legend", "season-1", seasonLegend.Arg(1)},
    {"GiftedPlus100Times", "gifts-100", gaveMany.Arg(100)},
    {"GiftedPlus1000Times", "gifts-1000", gaveMany.Arg(1000)},
    {"ChatModerator", "chat-moderator", {"نظم‌دهنده‌ی چت روم", "Chat room moderator", "مشرف غرفة الدردشة"}},
    {"Season2Legend", "season-2", seasonLegend.Arg(2)},
    {"SeasonsLegend", "legend-", {}},
    {"LegendaryTester", "tester", {"آزمایشگر افسانه‌ای", "Legendary tester", "مجرب أسطوري"}},
    {"ChatroomMaster", "room-", {"منتخب چتروم سطح%1", "Chosen Chatroom level %1", "غرفة الدردشة المختارة المستوى %1"}},
};
// Relies on `ChatroomMaster` being the last enumerator. A type appended after it has to take its
// place here.
constexpr int typeCount = static_cast<int>(BadgeType::ChatroomMaster) + 1;
// Compares only the counts. Two rows in the wrong order would still compile and swap the names and
// pictures of their types.
static_assert(std::size(badgeLooks) == typeCount);

const Words legendOfSeasons[] = {
    {"اسطوره‌ی یک فصل", "Legend of one season", "أسطورة موسم واحد"},
    {"اسطوره‌ی دو فصل", "Legend of two seasons", "أسطورة موسمين"},
    {"اسطوره‌ی سه فصل", "Legend of three seasons", "أسطورة ثلاثة مواسم"},
};
// Higher levels share the last picture, but their text keeps the real level.
constexpr int roomLevelPictures = 7;

QString OwnedFlag(BadgeType type)
{
    return FindBadge(type) ? "1" : "0";
}

// A badge without extra data counts as "0" too, the same as no badge.
QString ExtraDataOrZero(BadgeType type)
{
    const auto* badge = FindBadge(type).Find<Badge>();
    return badge && !badge->ExtraData.isEmpty() ? badge->ExtraData : "0";
}

// The result is the position in `GiftTiers`, starting at 1, not the number of the `BadgeType`.
// `GiftedPlus100Times` gives "6", although its enum value is 11.
QString GiftTierNumber()
{
    int tierNumber = 0;
    for (const auto& tier : GiftTiers) {
        ++tierNumber;
        if (FindBadge(tier.Type))
            return QString::number(tierNumber);
    }
    return "0";
}

QString PlusTierNumber()
{
    if (FindBadge(BadgeType::PlusAccount1Month))
        return "1";
    return FindBadge(BadgeType::PlusAccount3Months) ? "2" : "0";
}

QString SpecialPersonsStyle()
{
    constexpr auto notSpecial = "0", styleWithOnlyGlow = "00";
    constexpr int defaultStyle = 1;
    const auto* badge = FindBadge(BadgeType::SpecialPerson).Find<Badge>();
    if (!badge)
        return notSpecial;
    const auto& style = badge->ExtraData;
    // Returned as text, because a number would lose the second zero and "0" already means that
    // there is no badge.
    if (style == styleWithOnlyGlow)
        return style;
    // Extra data that `WholeNumber` can't read still has to show that the badge is owned, so it
    // becomes style 1.
    return QString::number(WholeNumber(style).value_or(defaultStyle));
}

} // namespace

std::vector<CoreEntity> BadgesOf(BadgeOwner owner)
{
    auto badges = core.All<Badge>();
    std::erase_if(badges, [=](CoreEntity badge) { return badge.Is<Destroyed>() || badge.Get<Badge>().Owner != owner; });
    return badges;
}

// The result is an empty entity if the owner has no such badge, so test it, or the pointer from
// its `Find`, before use.
CoreEntity FindBadge(BadgeType type, BadgeOwner owner)
{
    for (const auto badge : BadgesOf(owner))
        if (badge.Get<Badge>().Type == type)
            return badge;
    return {};
}

void GiveBadge(BadgeType type, BadgeOwner owner, const QString& extraData)
{
    // The search must come before the creation. Afterwards, with no older badge, it would find the
    // new one and mark that as destroyed.
    if (const auto older = FindBadge(type, owner)) {
        older.Set<Destroyed>();
        DebugService::Log("Destroyed duplicate badge: " + NameOf(type) + ", owner: " + (owner == BadgeOwner::Self ? "Self" : "Opponent"));
    }
    core.Create<Badge>(type, owner, extraData);
}

void Test_CreateAllBadges()
{
    for (int type = 0; type < typeCount; ++type)
        GiveBadge(static_cast<BadgeType>(type));
}

// The values have no labels, so their order is their only meaning. A player with just
// `GiftedPlus5Times` and `Moderator` gets "3,0,0,1,0,0,0,0,0,0".
QString CreateBadgesString()
{
    using enum BadgeType;
    return QStringList{GiftTierNumber(), PlusTierNumber(), SpecialPersonsStyle(), OwnedFlag(Moderator), OwnedFlag(WeeklyTop3),
        OwnedFlag(Season1Legend), OwnedFlag(ChatModerator), ExtraDataOrZero(SeasonsLegend), OwnedFlag(LegendaryTester),
        ExtraDataOrZero(ChatroomMaster)}
        .join(',');
}

QString NameOf(BadgeType type)
{
    return badgeLooks[static_cast<int>(type)].Name;
}

// Both "7" and "moderator" give `Moderator`. Text that matches neither a name nor a number in
// range gives an empty result.
std::optional<BadgeType> TypeOf(const QString& nameOrNumber)
{
    const auto number = WholeNumber(nameOrNumber);
    for (int type = 0; type < typeCount; ++type) {
        const auto isName = nameOrNumber.compare(badgeLooks[type].Name, Qt::CaseInsensitive) == 0;
        const auto isNumber = number == type;
        if (isNumber || isName)
            return static_cast<BadgeType>(type);
    }
    return {};
}

QVariantMap PresentationOf(BadgeType type, const QString& extraData)
{
    const auto* moderator = core.Find<ChatModerator>();
    const auto isLocalPlayerOnTrial = moderator && moderator->Level == ModeratorOnTrial;
    // A copy, so that the changes below don't reach the shared table.
    auto look = badgeLooks[static_cast<int>(type)];
    if (type == BadgeType::SeasonsLegend) {
        // Only these two values are accepted, which keeps the index into `legendOfSeasons` in
        // range. Anything else, including empty text, shows one season.
        const auto hasSeveralSeasons = extraData == "2" || extraData == "3";
        const auto seasons = hasSeveralSeasons ? extraData.toInt() : 1;
        look.Picture += QString::number(seasons);
        look.Description = legendOfSeasons[seasons - 1];
    } else if (type == BadgeType::ChatroomMaster) {
        // `toInt` returns 0 for empty or unreadable text, which becomes level 1. Level "9" gets
        // the picture "room-7" and a text that says 9.
        const auto level = std::max(1, extraData.toInt());
        look.Picture += QString::number(std::min(level, roomLevelPictures));
        look.Description = look.Description.Arg(level);
    } else if (type == BadgeType::ChatModerator && isLocalPlayerOnTrial) {
        look.Picture += "-trial";
    }
    return {{"picture", QUrl("qrc:/Assets/Badges/badge-" + look.Picture + ".svg")}, {"description", look.Description.ToVariant()}};
}

} // namespace BadgesService
