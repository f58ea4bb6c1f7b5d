/*
 * Turns battle pass data into maps and texts that the UI can show. Events and quests are looked up
 * in tables of texts in three languages. Rewards take a longer path: `LookOf` chooses the labels
 * and a stock picture by type, `CosmeticPictureOf` looks for the item's own picture, and
 * `DescribeReward` combines them, preferring the item's own. The two functions about time work
 * only with the day or time that the caller passes in.
 */
#include "Features/Progress/BattlePass_V2Feature/BP2Presentation.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"

namespace BP2Presentation {

static QUrl PictureNamed(const QString& name)
{
    return "qrc:/Assets/" + name + ".svg";
}

// The English text decides for all three languages, so a text needs `%1` in each of them or in
// none. Labels such as "Avatar" have no `%1` and stay unchanged, which matters because the number
// of such a reward is an item's id and not an amount.
static Words WithNumber(const Words& words, int number)
{
    return words.English.contains("%1") ? words.Arg(number) : words;
}

QVariantMap DescribeEvent(BP2Event event)
{
    static const QMap<BP2Event, Words> names{
        {BP2Event::GOT, {"فصل پادشاهان", "Season of Kings", "موسم الملوك"}},
        {BP2Event::Christmas, {"فصل کریسمس", "Christmas Season", "موسم الميلاد"}},
        {BP2Event::Chinese, {"فصل فانوس‌ها", "Season of Lanterns", "موسم الفوانيس"}},
        {BP2Event::Nowruz, {"فصل نوروز", "Nowruz Season", "موسم النوروز"}},
        {BP2Event::ChildrensWeek, {"فصل کودکان", "Children's Season", "موسم الأطفال"}},
        {BP2Event::Summer, {"فصل تابستان", "Summer Season", "موسم الصيف"}},
    };
    // An event that isn't in the table gets both the name and the banner of `GOT`, so the two
    // still match.
    const auto shownEvent = names.contains(event) ? event : BP2Event::GOT;
    // The file name comes from the event's name in lower case. A new event needs a picture named
    // in this way as well as an entry in the table.
    const auto banner = "BattlePass/banner-" + BP2Service::NameOf(shownEvent).toLower();
    return {{"name", names[shownEvent].ToVariant()}, {"banner", PictureNamed(banner)}};
}

QVariantMap DescribeQuest(CoreEntity entity)
{
    using enum BP2QuestType;
    // The `%1` stands for the quest's `Cap`, so a quest with a cap of 3 reads "Win 3 games".
    // Quests for one round share the icon of their counterpart over many rounds and differ only in
    // the text.
    static const QMap<BP2QuestType, std::pair<const char*, Words>> kinds{
        {OnlineWin, {"Icons/trophy", {"%1 بازی را برنده شو", "Win %1 games", "فوز %1 العاب اون لاين"}}},
        {OnlinePlay, {"BattlePass/quest-play", {"%1 بار بازی کن", "Play %1 games", "العب %1 العاب اون لاين"}}},
        {Point, {"BattlePass/quest-points", {"%1 امتیاز بگیر", "Get %1 points", "احصل على %1 نقاط"}}},
        {RoundPoint,
            {"BattlePass/quest-points", {"در یک دست %1 امتیاز بگیر", "Get %1 points in one round", "احصل على %1 نقاط في يد واحدة"}}},
        {Soor, {"BattlePass/quest-sweep", {"%1 سور بزن", "Make %1 sweeps", "قم بعمل %1 بصره"}}},
        {RoundSoor, {"BattlePass/quest-sweep", {"در یک دست %1 سور بزن", "Make %1 sweeps in one round", "قم بعمل %1 بصره في يد واحدة"}}},
        {CollectCards, {"BattlePass/quest-cards", {"%1 کارت جمع کن", "Collect %1 cards", "جمع %1 بطاقات"}}},
        {RoundCollectCards,
            {"BattlePass/quest-cards", {"در یک دست %1 کارت جمع کن", "Collect %1 cards in one round", "اجمع %1 بطاقات في جولة واحدة"}}},
        {AceCollect, {"BattlePass/quest-ace", {"%1 آس جمع کن", "Collect %1 Aces", "اجمع %1 بطاقات ايس"}}},
        {RoundAceCollect,
            {"BattlePass/quest-ace", {"در یک دست %1 آس جمع کن", "Collect %1 Aces in one round", "اجمع %1 بطاقات ایس في جولة واحدة"}}},
        {JackCollect, {"BattlePass/quest-jack", {"%1 سرباز جمع کن", "Collect %1 Jacks", "جمع %1 بطاقات شاب"}}},
        {RoundJackCollect,
            {"BattlePass/quest-jack", {"در یک دست %1 سرباز جمع کن", "Collect %1 Jacks in one round", "اجمع %1 بطاقات شاب في جولة واحدة"}}},
        {MMRCollect, {"Leagues/emblem-gold", {"%1 امتیاز لیگ جمع کن", "Collect %1 MMR", "اجمع %1 نقاط الدوري"}}},
        {WeeklyMMRCollect, {"Shop/sign-weekly", {"%1 امتیاز هفتگی جمع کن", "Collect %1 Weekly MMR", "اجمع %1 نقاط أسبوعية"}}},
        {XPCollect, {"Leagues/level", {"%1 تجربه جمع کن", "Collect %1 XP", "جمع %1 خبرة"}}},
        {D10_C2Collect,
            {"BattlePass/quest-cards",
                {"در یک دست دهلو و دولو را جمع کن", "Take the ten of diamonds and the two of clubs in one round",
                    "اجمع عشرة الديناري و2 السباتي في جولة واحدة"}}},
        {LevelUp, {"Leagues/level", {"سطح تجربه خود را ارتقا بده", "Upgrade your experience level", "ترقية مستوى خبرتك"}}},
    };
    const auto& quest = entity.Get<BP2Quest>();
    const auto count = entity.Get<BP2QuestProgress>().value;
    // A type that isn't in the table gets the cards icon and an empty description, which
    // `WithNumber` leaves empty.
    const auto [icon, description] = kinds.value(quest.QuestType, {"BattlePass/quest-cards", {}});
    return {{"id", quest.Id}, {"icon", PictureNamed(icon)}, {"description", WithNumber(description, quest.Cap).ToVariant()},
        {"count", count}, {"cap", quest.Cap}, {"isDone", count >= quest.Cap}, {"xp", quest.XP}};
}

// How a type of reward is presented. `LookOf` fills some of these by position, so the order of the
// members matters there. Members that it leaves out keep their defaults.
struct RewardLook {
    Words Label;
    /// The picture for a reward that has none of its own.
    const char* Picture = "BattlePass/reward-title";
    // How many times larger the picture gets when enlarged, or 0 if it can't be enlarged.
    int EnlargedTimes = 3;
    /// The label below the enlarged picture, or empty if it is the same as `Label`.
    Words EnlargedLabel;
};

// Chooses by type alone, except that coins, gems and plus days have a different picture on each
// track, and a title is labelled with its own name. The `%1` stays in the labels, because
// `DescribeReward` fills it in later.
static RewardLook LookOf(const BP2Reward& reward)
{
    using Type = BP2RewardType;
    constexpr int notEnlarged = 0;
    const Words sameAsLabel;
    const auto isFree = reward.UnlockType == BP2UnlockType::Free;
    // Both kinds of ticket share this short label. Only their pictures and enlarged labels tell
    // them apart.
    const Words tokens{"%1 توکن ", "%1 Tokens", "%1 الرموز"};
    switch (reward.RewardType) {
    case Type::Credit:
        return {{"%1 سکه", "%1 Coins", "%1 عملات معدنية"}, isFree ? "Shop/pack-coins-1" : "Shop/pack-coins-4", notEnlarged};
    case Type::Gem:
        return {{"%1 الماس", "%1 Gems", "%1 جوهرة"}, isFree ? "Shop/pack-gems-1" : "Shop/pack-gems-3", notEnlarged};
    case Type::Avatar:
        return {.Label = {"آواتار", "Avatar", " الصورة الرمزية"}, .EnlargedTimes = 5};
    case Type::CardBack:
        return {.Label = {"پشت کارت", "BackCard", "ظهر البطاقة"}, .EnlargedLabel = {"پشت کارت", "Card-Back", "ظهر البطاقة"}};
    case Type::Border:
        return {{"قاب", "Border", "إطار"}};
    case Type::Title:
        return {Looks::TitleName(reward.IdOrAmount)};
    case Type::Sticker:
        return {{"شکلک چت", "Sticker", " ملصق"}};
    case Type::Gif:
        return {{"شکلک متحرک", "Animated Sticker", " ملصق الرسوم المتحركة"}};
    case Type::ShieldTicket:
        return {.Label = tokens,
            .Picture = "Leagues/bonus-shield",
            .EnlargedLabel = {"%1  توکن سپر امتیاز لیگ", "%1 Rank Shield Tokens", "%1 رموز درع المرتبة"}};
    case Type::DoubleTicket:
        return {.Label = tokens,
            .Picture = "Leagues/bonus-double",
            .EnlargedLabel = {"%1  توکن امتیاز 2 برابر لیگ", "%1 Double Rank Tokens", "%1 رموز الرتبة المزدوجة"}};
    case Type::Plus:
        return {{"%1 روز پلاس ", "%1-Day Plus", " اشتراك %1 یوم"}, isFree ? "Shop/pack-plus-0" : "Shop/pack-plus-2", notEnlarged};
    case Type::CC_PictureSet:
        return {.Label = {"ست عکس", "Picture Set", "مجموعة الصور"},
            .EnlargedTimes = 2,
            .EnlargedLabel = {"ست عکس", "Picture Set", " مجموعة الصور"}};
    case Type::CC_Background:
        return {{"زمینه کارت", "Background Image", "صورة الخلفية"}};
    case Type::CC_SuitSet:
        return {{"ست خال", "Suit Set", "مجموعة الرموز"}};
    case Type::CC_NumberSet:
        return {{"ست عدد", "Number Set", "مجموعة الأرقام"}};
    case Type::Boost:
        return {.Label = {"%1روز تقویتی", "%1-Day Boost", "حزمة تعزيزية ليوم%1"},
            .Picture = "Leagues/boost-7",
            .EnlargedLabel = {" روز تقویتی%1", "%1-Day Boost", " حزمة تعزيزية ليوم%1"}};
    // The amount is a percentage, so 20 gives "20% More Rating". The second percent sign is plain
    // text. While a `BP2Boost` is active, the enlarged label has its own text. Otherwise it is
    // empty, and `DescribeReward` uses the normal label.
    case Type::BP2Boost:
        return {.Label = {"%1% امتیاز لیگ ", "%1% More Rating", "زيادة %1٪ في نقاط الدوري"},
            .Picture = "BattlePass/reward-league",
            .EnlargedLabel = core.Has<BP2Boost>() ? Words{" امتیاز لیگ %1%", "%1% More Rating", "زيادة %1٪ في نقاط الدوري"} : sameAsLabel};
    }
    // A type without a case gets an empty label and the default picture.
    return {};
}

// Shows one part of a card by asking for the face of a sample card and taking only that part from
// it. All four parts of the sample get the same id, because the other three are thrown away. The
// rank must suit the part: a king has a court picture, for example, while a nine doesn't.
static QUrl CardPartPicture(CosmeticCardType part, int id)
{
    constexpr int nine = 9, king = 13, spades = 0, hearts = 2;
    const auto sampleCard = [id](int rank, int suit) { return CosmeticCardsService::FaceOf({id, id, id, id}, rank, suit); };
    switch (part) {
    case CosmeticCardType::Background:
        return sampleCard(king, spades).Background;
    case CosmeticCardType::NumberSet:
        return sampleCard(nine, spades).Number;
    case CosmeticCardType::PictureSet:
        return sampleCard(king, spades).Picture;
    case CosmeticCardType::SuitSet:
        return sampleCard(king, hearts).Suit;
    }
    return {};
}

/// Returns the picture of a cosmetic item. The URL is empty if the reward has no picture of its own.
static QUrl CosmeticPictureOf(const BP2Reward& reward)
{
    const auto id = reward.IdOrAmount;
    // No type is both a catalogue item and a card part, so returning early here can't hide a card
    // part.
    if (const auto kind = BP2Rewards::ItemKindOf(reward.RewardType)) {
        const auto* item = Catalogue::Find(*kind, id);
        return item ? item->MyImage : QUrl();
    }
    const auto part = BP2Rewards::CardPartOf(reward.RewardType);
    // An id without an entity ends in an empty URL, so no face is requested for it and the caller
    // falls back to the stock picture.
    const auto isKnownPart = part && CosmeticCardsService::EntityOf(*part, id);
    return isKnownPart ? CardPartPicture(*part, id) : QUrl();
}

// Builds the tile from the look and the item's own picture. The number is put into the labels
// last, after the enlarged label has been chosen, so a label that is used twice gets the number in
// both places.
QVariantMap DescribeReward(const BP2Reward& reward)
{
    const auto look = LookOf(reward);
    const auto cosmeticPicture = CosmeticPictureOf(reward);
    const auto enlargedLabel = look.EnlargedLabel == Words{} ? look.Label : look.EnlargedLabel;
    const auto cardPart = BP2Rewards::CardPartOf(reward.RewardType);
    // The first test is needed because an empty optional also differs from `Background`. Without
    // it, coins and avatars would get a blank card too.
    const auto needsBlankCardBehind = cardPart && cardPart != CosmeticCardType::Background;
    constexpr int levelsPerMilestone = 5;
    // Levels 5, 10, 15 and so on are milestones. Level 0 is excluded explicitly, because 0 % 5 is
    // 0 as well.
    const auto isMilestone = reward.AvailableAtLevel > 0 && reward.AvailableAtLevel % levelsPerMilestone == 0;
    return {
        {"picture", cosmeticPicture.isEmpty() ? PictureNamed(look.Picture) : cosmeticPicture},
        {"label", WithNumber(look.Label, reward.IdOrAmount).ToVariant()},
        {"enlargedLabel", WithNumber(enlargedLabel, reward.IdOrAmount).ToVariant()},
        {"zoom", look.EnlargedTimes},
        {"needsBlankCardBehind", needsBlankCardBehind},
        {"isMilestone", isMilestone},
    };
}

// Call it only for an event that hasn't ended. With `endDay` 100 and `today` 100, the last day
// looks like one in the next year, and the result is 364 days.
Words DaysLeftText(int endDay, int today)
{
    constexpr int daysInYear = 365;
    const auto lastDay = endDay - 1;
    // The remainder keeps the sign of the difference, so a negative value means that the last
    // day's number is lower than today's. With `endDay` 11 and `today` 360 it is 10 - 360 = -350,
    // and adding 365 gives 15 days. An `endDay` that is counted on past the year's end, here 376,
    // gives 15 directly.
    const auto daysToLastDay = (lastDay - today) % daysInYear;
    const auto endsNextYear = daysToLastDay < 0;
    const auto days = endsNextYear ? daysToLastDay + daysInYear : daysToLastDay;
    // Today isn't counted: with `endDay` 101 and `today` 99, the result is "1 day". On day 100 it
    // is the text for the last day. Only the English text has a separate singular.
    return days == 0 ? Words{"آخرین روز", "last day of BattlePass", "اليوم الأخير من المهرجان"}
                     : Words{"%1 روز", days == 1 ? "%1 day" : "%1 days", "%1أيام"}.Arg(days);
}

// Expects a 24-hour clock and counts to 23:59, so 21:15 gives "2h 44m". A part that is zero is
// left out: 22:59 gives "1h", and 23:59 gives "-".
QString TimeToMidnight(int hour, int minute)
{
    const auto hoursLeft = 23 - hour;
    const auto minutesLeft = 59 - minute;
    QStringList parts;
    if (hoursLeft > 0)
        parts << QString::number(hoursLeft) + 'h';
    if (minutesLeft > 0)
        parts << QString::number(minutesLeft) + 'm';
    return parts.isEmpty() ? "-" : parts.join(' ');
}

} // namespace BP2Presentation
